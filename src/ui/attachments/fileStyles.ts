import { StyleSheet } from 'react-native';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

/** Of a file in a list, be it there or on its way. */
export const fileStyles = StyleSheet.create({
  row: { borderBottomWidth: 1, borderBottomColor: colors.mischka },
  line: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: {
    flexShrink: 1,
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    color: colors.black,
  },
});
