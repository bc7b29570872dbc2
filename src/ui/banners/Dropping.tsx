import type { ViewProps } from 'react-native';
import Animated, { FadeInUp, FadeOutUp } from 'react-native-reanimated';

/** Comes down from above, and leaves that way. */
export const Dropping = (props: ViewProps) => <Animated.View {...props} entering={FadeInUp} exiting={FadeOutUp} />;
