import { Text } from 'react-native';
import { colors } from './theme/colors';

/** Stands between the facts of one line. */
export const Dot = () => <Text style={grey}>{'\u00a0\u00a0•\u00a0\u00a0'}</Text>;

const grey = { color: colors.grey1 };
