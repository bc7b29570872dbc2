/*
 * Builds the shared text styles once, at load: sizes and line heights are already scaled to the
 * screen, so they don't follow a later change of the window.
 */
import { StyleSheet } from 'react-native';
import { getResponsiveValue } from './getResponsiveValue';

export const typographyStyles = StyleSheet.create({
  h1: { fontWeight: '600', fontSize: getResponsiveValue(18), lineHeight: getResponsiveValue(22) },
  bodySemiBold: { fontWeight: '600', fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(18) },
  bodyRegular: { fontWeight: '400', fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(18) },
  captionSemiBold: { fontWeight: '600', fontSize: getResponsiveValue(12), lineHeight: getResponsiveValue(16) },
});
