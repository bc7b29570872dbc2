import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

/** The browser moves things by itself, and the first page needn't wait for a library that does. */
export const Dropping = ({ style, ...props }: ViewProps) => <View {...props} style={[styles.dropping, style]} />;

const styles = StyleSheet.create({
  dropping: {
    animationKeyframes: { from: { opacity: 0, transform: 'translateY(-25px)' } },
    animationDuration: '0.3s',
  } as ViewStyle,
});
