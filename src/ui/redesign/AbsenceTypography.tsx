/*
 * Draws text in one of four variants, with an optional limit on its lines. The order of the styles
 * matters: the caller's overrides the variant's, and the error colour overrides both.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { useLineLimit } from '../useLineLimit';

type Props = {
  children?: ReactNode;
  variant: 'subheader' | 'bold' | 'mainText' | 'subText';
  /** Wins over every other colour. */
  error?: boolean;
  style?: StyleProp<TextStyle>;
  /** Without it, or at 0, the text is never cut. */
  numberOfLines?: number;
};

/** The text of the redesigned pages. */
export const AbsenceTypography = ({ children, variant, error = false, style, numberOfLines = 0 }: Props) => {
  // Called without a limit too, as a hook must run on every render.
  const lines = useLineLimit(numberOfLines);
  return (
    <Text numberOfLines={lines} style={[styles[variant], style, error && styles.error]}>
      {children}
    </Text>
  );
};

/**
 * The variant is looked up here by its name, so a new one needs an entry both here and in the type
 * of `variant`.
 */
const styles = StyleSheet.create({
  subheader: { fontSize: getResponsiveValue(20), lineHeight: getResponsiveValue(22), fontWeight: '600' },
  bold: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(24), fontWeight: 'bold' },
  mainText: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(24) },
  subText: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(16), color: colorsV2.deepBlue60 },
  error: { color: colorsV2.deepRed100 },
});
