/*
 * Two text styles, a small uppercase caption in red and a large bold one in black, with sizes that
 * pass through getResponsiveValue as the module loads.
 */
import { StyleSheet } from 'react-native';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

export const titleTexts = StyleSheet.create({
  caption: {
    fontSize: getResponsiveValue(12),
    lineHeight: getResponsiveValue(16),
    fontWeight: '600',
    textTransform: 'uppercase',
    color: colorsV2.red100,
  },
  large: {
    fontSize: getResponsiveValue(24),
    lineHeight: getResponsiveValue(30),
    fontWeight: 'bold',
    color: colorsV2.black,
  },
});
