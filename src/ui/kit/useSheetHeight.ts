/*
 * Keeps two shared heights: the one on the screen and the one a drag starts from. A drag reads the
 * second, writes the first and copies it over when it ends, while the animated style follows the
 * first. Both start within the same bounds.
 */
import { useState } from 'react';
import { Dimensions } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { getResponsiveValue } from '../theme/getResponsiveValue';

export const MODAL_HEADER_HEIGHT = getResponsiveValue(63);

const clamp = (height: number, [lowest, highest]: readonly [number, number]) =>
  Math.min(highest, Math.max(lowest, height));

/** The height of an open sheet, which follows the finger that drags it. */
export const useSheetHeight = (baseHeight = 300) => {
  const [bounds] = useState(() => [MODAL_HEADER_HEIGHT, 0.9 * Dimensions.get('window').height] as const);
  const [lowest, highest] = bounds;
  const live = useSharedValue(clamp(baseHeight, bounds));
  const committed = useSharedValue(clamp(baseHeight, bounds));

  const drag = Gesture.Pan()
    .withTestId('sheet-header')
    .onUpdate(({ translationY }) => {
      // Up is negative: from 300, a translationY of -50 gives 350. A height outside the bounds is
      // passed over, not clamped, so the sheet stays at the last one within them.
      const height = committed.get() - translationY;
      if (height >= lowest && height <= highest) live.set(height);
    })
    .onFinalize(() => committed.set(live.get()));

  /** For people who don't drag. */
  const resizeBy = (change: number) => {
    live.set(clamp(live.get() + change, bounds));
    committed.set(live.get());
  };

  const heightStyle = useAnimatedStyle(() => ({ height: live.get() }));
  return { drag, resizeBy, heightStyle };
};
