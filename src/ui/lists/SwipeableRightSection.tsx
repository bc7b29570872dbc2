/*
 * Draws one action of a swiped row, which slides in from the right as the row opens. The row's
 * progress drives the slide through an animated style, without a new render. A press runs the
 * action first and then closes the row, either at once or, with staysOpen, when the action's
 * result has arrived.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { Extrapolation, interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { t } from '#/core/text';
import { Spinner } from '../Spinner';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { useTextGrowth } from '../useTextGrowth';

type Props = {
  /** How far the row is open: 0 closed, 1 fully open. */
  progress: SharedValue<number>;
  /**
   * What it returns is awaited if staysOpen is set, so an action that takes time has to return its
   * promise.
   */
  onPressButton: () => unknown;
  buttonColor: string;
  buttonLabel: string;
  onClose: () => void;
  /** Until what the button does has ended. */
  staysOpen?: boolean;
};

/** What a row reveals at its right when it is swiped aside. */
export const SwipeableRightSection = ({
  progress,
  onPressButton,
  buttonColor,
  buttonLabel,
  onClose,
  staysOpen = false,
}: Props) => {
  const [isBusy, setIsBusy] = useState(false);
  // Grows with the text size, so that a label in large type has more room; the panel and the slide
  // must use the same width.
  const width = WIDTH * useTextGrowth();
  // At a width of 100 and a progress of 0.25 the content stands 75 to the right, and the panel
  // cuts off what sticks out. Clamped, it stays in place when the row is pulled further than its
  // actions are wide.
  const slideIn = useAnimatedStyle(() => ({
    transform: [{ translateX: interpolate(progress.get(), [0, 1], [width, 0], Extrapolation.CLAMP) }],
  }));
  return (
    <View style={[styles.panel, { width }]}>
      <Animated.View style={[styles.content, slideIn]}>
        <Touchable
          accessibilityRole="button"
          disabled={isBusy}
          onPress={async () => {
            const end = onPressButton();
            // Otherwise the result is not waited for, and the row closes while the action may
            // still be running.
            if (staysOpen) {
              // Disables the button and shows the spinner, so a second press can't start the
              // action again meanwhile.
              setIsBusy(true);
              await end;
              setIsBusy(false);
            }
            onClose();
          }}
          style={[styles.button, { backgroundColor: buttonColor }]}
        >
          {isBusy ? (
            <View accessible accessibilityLabel={t('Loading')} accessibilityRole="progressbar">
              <Spinner size={getResponsiveValue(20)} color={colors.white} />
            </View>
          ) : (
            <Text style={styles.label}>{buttonLabel}</Text>
          )}
        </Touchable>
      </Animated.View>
    </View>
  );
};

const WIDTH = getResponsiveValue(92);

const styles = StyleSheet.create({
  panel: { overflow: 'hidden' },
  content: { flex: 1 },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { color: colors.white, fontSize: getResponsiveValue(13), textAlign: 'center' },
});
