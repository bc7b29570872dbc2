import {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

type Input = {
  startColor: string;
  endColor: string;
  /** Milliseconds before it begins. */
  delay?: number;
  /** Milliseconds to the other colour, and as many back. */
  timing?: number;
  reps?: number;
};

/** For a text that has become another than what was typed: it flashes. */
export function useFontColorFlashAnimation({ startColor, endColor, delay = 300, timing = 200, reps = 4 }: Input) {
  const progress = useSharedValue(0);
  const animatedFontColor = useAnimatedStyle(() => ({
    color: interpolateColor(progress.get(), [0, 1], [startColor, endColor]),
  }));
  const triggerFlash = () =>
    progress.set(withDelay(delay, withRepeat(withTiming(1, { duration: timing }), reps * 2, true)));
  return { animatedFontColor, triggerFlash };
}
