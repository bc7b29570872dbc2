import { TouchableOpacity } from 'react-native';
import type { TouchableProps } from './Touchable';

/** A browser has no ripple of its own. */
export const Touchable = ({ isIcon, ...props }: TouchableProps) => <TouchableOpacity {...props} />;
