/*
 * Shows the clock's error state as lines of text, with one way out of it: dispatching
 * acknowledgeError. Whether there is a fallback decides how that way is offered, as a step back to
 * the clock or as another try. The page doesn't navigate itself, since the state that follows
 * decides what shows.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useLiveRegion } from '#/ui/useLiveRegion';
import { ClockPage } from './ClockPage';
import { printClockError } from './clockActions';
import { useClockContext } from './clockContext';
import { ClockAction } from './machine';

export const ClockErrorPage = () => {
  const dispatch = useAppDispatch();
  const { value, fallback } = useClockContext('error');
  // Each line is also its own key below, so the lines must differ. Joined by spaces they form one
  // announcement for the live region.
  const lines = printClockError(t, value);
  // Serves the button and, where there is a fallback, the back action too.
  const acknowledge = () => void dispatch(ClockAction.acknowledgeError());
  return (
    <ClockPage title={t('Clock Error')} goBack={fallback && acknowledge}>
      <View {...useLiveRegion(lines.join(' '))} style={styles.lines}>
        {lines.map((line) => (
          <Text key={line} style={styles.line}>
            {line}
          </Text>
        ))}
      </View>
      <UniversalButton
        variant="confirm"
        title={t(fallback ? 'Back to the clock' : 'Try again')}
        onPress={acknowledge}
        style={styles.button}
      />
    </ClockPage>
  );
};

const styles = StyleSheet.create({
  lines: { margin: SIDE_PADDING_IOS, gap: getResponsiveValue(8) },
  line: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(22), color: colorsV2.deepBlue100 },
  button: { marginHorizontal: SIDE_PADDING_IOS },
});
