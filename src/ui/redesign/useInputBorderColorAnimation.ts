import { useEffect } from 'react';
import { interpolateColor, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

type Input = { isFocused?: boolean; borderColorFrom: string; borderColorTo: string };

/** A frame's border that takes its other colour while the field in it has the focus. */
export const useInputBorderColorAnimation = ({ isFocused = false, borderColorFrom, borderColorTo }: Input) => {
  const progress = useSharedValue(isFocused ? 1 : 0);
  useEffect(() => {
    progress.set(withTiming(isFocused ? 1 : 0, { duration: 200 }));
  }, [isFocused, progress]);
  const borderColorAnimated = useAnimatedStyle(() => ({
    borderColor: interpolateColor(progress.get(), [0, 1], [borderColorFrom, borderColorTo]),
  }));
  return { borderColorAnimated };
};
