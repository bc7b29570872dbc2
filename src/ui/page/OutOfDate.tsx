/*
 * Draws a yellow bar with a warning and a button to load again. The owner makes the attempt and
 * reports it through `isTrying`; meanwhile the button is disabled and changes its label, so a
 * second press can't start another attempt.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { touchSlop } from '../theme/touchSlop';
import { useLiveRegion } from '../useLiveRegion';

/** Over what was loaded earlier and could not be loaded again. */
export const OutOfDate = ({ isTrying, onRetry }: { isTrying: boolean; onRetry: () => void }) => (
  <View style={styles.bar}>
    <Text {...useLiveRegion(t('This may be out of date'))} style={styles.text}>
      {t('This may be out of date')}
    </Text>
    <Touchable
      accessibilityRole="button"
      aria-busy={isTrying}
      disabled={isTrying}
      hitSlop={touchSlop(LINE)}
      onPress={onRetry}
    >
      <Text style={[styles.text, styles.retry]}>{t(isTrying ? 'Trying...' : 'Try again')}</Text>
    </Touchable>
  </View>
);

const LINE = getResponsiveValue(20);

/**
 * `flexShrink` lets a long translation wrap within the bar instead of pushing the button out of
 * it. `LINE` has to be set above, as it is read here while the module loads.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: SIDE_PADDING_IOS,
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    backgroundColor: colorsV2.yellow20,
  },
  text: { flexShrink: 1, fontSize: getResponsiveValue(14), lineHeight: LINE, color: colorsV2.deepYellow100 },
  retry: { fontWeight: '600' },
});
