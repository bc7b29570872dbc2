import { StyleSheet } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/** Of the iOS look's forms, over which a panel with pickers rises. */
export const formStyles = StyleSheet.create({
  page: { flex: 1 },
  subtitle: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginBottom: getResponsiveValue(12),
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.black,
  },
});
