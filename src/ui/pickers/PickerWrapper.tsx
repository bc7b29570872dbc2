import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedReaction, useAnimatedStyle } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { touchSlop } from '../theme/touchSlop';
import { HIDDEN } from './usePanelOffset';

type Props = {
  /** The panel's offset, from `usePickerAnimation` or its kin. */
  popupRef: SharedValue<number>;
  onDonePress: () => void;
  children?: ReactNode;
};

/** The panel that rises from below the screen with a wheel or another picker in it. */
export const PickerWrapper = ({ popupRef, onDonePress, children }: Props) => {
  const position = useAnimatedStyle(() => ({ transform: [{ translateY: popupRef.get() }] }));

  // Below the screen it still exists, and neither the screen reader nor a keyboard's focus must wander into it.
  const [isAway, setIsAway] = useState(true);
  useAnimatedReaction(
    () => popupRef.get() >= HIDDEN - 1,
    (away, wasAway) => {
      if (away !== wasAway) scheduleOnRN(setIsAway, away);
    },
  );

  return (
    <Animated.View aria-hidden={isAway} style={[styles.panel, position, isAway && styles.away]}>
      <View style={styles.doneRow}>
        <Touchable
          accessibilityRole="button"
          hitSlop={touchSlop(LINE_HEIGHT)}
          onPress={() => onDonePress()}
          style={styles.done}
        >
          <Text style={styles.doneLabel}>{t('done')}</Text>
        </Touchable>
      </View>
      <View style={styles.content}>{children}</View>
    </Animated.View>
  );
};

const LINE_HEIGHT = getResponsiveValue(22);

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    top: 0,
    width: '100%',
    // Down to the lower edge of whatever it covers.
    height: '100%',
    minHeight: getResponsiveValue(300),
    zIndex: 1,
    backgroundColor: 'rgba(239, 239, 244, 1)',
  },
  away: { display: 'none' },
  doneRow: { width: '100%', minHeight: 40, zIndex: 4 },
  done: { position: 'absolute', top: getResponsiveValue(8), right: getResponsiveValue(12) },
  doneLabel: {
    fontSize: getResponsiveValue(17),
    lineHeight: LINE_HEIGHT,
    fontWeight: '600',
    color: colors.deepBlue,
  },
  content: { marginTop: -10 },
});
