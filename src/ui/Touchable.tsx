import { Pressable, TouchableOpacity, type TouchableOpacityProps } from 'react-native';
import { isIos } from '#/core/platform';
import { getResponsiveValue } from './theme/getResponsiveValue';

export type TouchableProps = TouchableOpacityProps & {
  /** Nothing but an icon: it ripples in a circle. */
  isIcon?: boolean;
};

/** What people press. In the iOS look it pales under the finger, in the Android look it ripples. */
export const Touchable = ({ isIcon = false, ...props }: TouchableProps) =>
  isIos ? <TouchableOpacity {...props} /> : <Pressable android_ripple={isIcon ? circle : ripple} {...props} />;

/** Shows on the light pages and on the dark bands alike. */
const ripple = { color: 'rgba(128, 128, 128, 0.35)' };
const circle = { ...ripple, borderless: true, radius: getResponsiveValue(24) };
