/*
 * Keeps a height between two limits, changed by a drag or in steps. The live height is a shared
 * value, which moves the style without a render. A copy in state, set when a drag ends or a step
 * is made, feeds the value that the screen reader is told.
 */
import { useState } from 'react';
import type { AccessibilityProps } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { clamp, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '#/core/text';

interface Range {
  base: number;
  lowest: number;
  highest: number;
  /** How much a screen reader's press changes. */
  step: number;
  testId?: string;
}

/** The height of what has an edge to drag: it follows the finger. `handle` is for the notch at that edge. */
export const useDraggedHeight = ({ base, lowest, highest, step, testId = '' }: Range) => {
  // Taken at the first render: a later `base` changes nothing.
  const [first] = useState(() => clamp(base, lowest, highest));
  const [settled, setSettled] = useState(first);
  const live = useSharedValue(first);
  const before = useSharedValue(0);

  const drag = Gesture.Pan()
    .withTestId(testId)
    .onStart(() => before.set(live.get()))
    .onUpdate(({ translationY }) => {
      // Moving up counts as negative, so it makes the height grow: from 300, a translation of -40
      // gives 340.
      const height = before.get() - translationY;
      // A height beyond the limits is dropped and the last one within them stays.
      if (height >= lowest && height <= highest) live.set(height);
    })
    .onEnd(() => scheduleOnRN(setSettled, live.get()));

  const resizeBy = (change: number) => {
    // Here the limit itself is taken: 280 plus 50 with a highest of 300 gives 300.
    const height = clamp(live.get() + change, lowest, highest);
    live.set(height);
    setSettled(height);
  };
  const handle: AccessibilityProps = {
    accessible: true,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    accessibilityLabel: t('Height'),
    accessibilityRole: 'adjustable',
    'aria-valuemin': Math.round(lowest),
    'aria-valuemax': Math.round(highest),
    'aria-valuenow': Math.round(settled),
    onAccessibilityAction: ({ nativeEvent }) => resizeBy(nativeEvent.actionName === 'increment' ? step : -step),
  };
  const heightStyle = useAnimatedStyle(() => ({ height: live.get() }));
  return { drag, handle, resizeBy, heightStyle };
};
