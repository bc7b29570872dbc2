/*
 * Keeps a sheet's height in one shared value, `live`, which the pan gesture and `resizeBy` both
 * write and the animated style reads. Both ways hold it between the header's height and nine
 * tenths of the window.
 */
import { useState } from 'react';
import { Dimensions } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { clamp, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { getResponsiveValue } from '../theme/getResponsiveValue';

export const MODAL_HEADER_HEIGHT = getResponsiveValue(63);

/** The height of an open sheet, which follows the finger that drags it. */
export const useSheetHeight = (baseHeight = 300) => {
  const [highest] = useState(() => 0.9 * Dimensions.get('window').height);
  const live = useSharedValue(clamp(baseHeight, MODAL_HEADER_HEIGHT, highest));
  // The height when the drag began. `translationY` counts from that point, so adding it to `live`
  // would count the same movement again and again.
  const before = useSharedValue(0);

  const drag = Gesture.Pan()
    .withTestId('sheet-header')
    .onStart(() => before.set(live.get()))
    .onUpdate(({ translationY }) => {
      // Upward movement is negative: from 400, a `translationY` of -50 gives 450. A height out of
      // range is skipped, and the last one that fitted stays.
      const height = before.get() - translationY;
      if (height >= MODAL_HEADER_HEIGHT && height <= highest) live.set(height);
    });

  /** For people who don't drag. */
  const resizeBy = (change: number) => live.set(clamp(live.get() + change, MODAL_HEADER_HEIGHT, highest));

  const heightStyle = useAnimatedStyle(() => ({ height: live.get() }));
  return { drag, resizeBy, heightStyle };
};
