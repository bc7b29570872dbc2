import type { ViewProps } from 'react-native';
import Animated, { steps } from 'react-native-reanimated';

/** Turns its content round and round, a step for each dot of the spinner. */
export const Turning = ({ style, ...props }: ViewProps) => <Animated.View {...props} style={[turning, style]} />;

const turning = {
  animationName: { to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: '1.2s',
  animationIterationCount: 'infinite',
  animationTimingFunction: steps(12),
} as const;
