import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

/** The browser turns things by itself, and the first page needn't wait for a library that does. */
export const Turning = ({ style, ...props }: ViewProps) => <View {...props} style={[styles.turning, style]} />;

const styles = StyleSheet.create({
  turning: {
    animationKeyframes: { to: { transform: 'rotate(360deg)' } },
    animationDuration: '1.2s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'steps(12)',
  } as ViewStyle,
});
