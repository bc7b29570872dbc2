/*
 * Draws its children in a rounded box whose background and text colour are picked together by the
 * variant. The caller's style comes last, so it can override the box's own, the height limit
 * included.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { useTextGrowth } from '../useTextGrowth';

/**
 * The keys are the allowed values of `variant`, so an entry added here widens the prop by itself.
 */
const looks = {
  error: { background: colorsV2.red10, text: colorsV2.deepRed100 },
  warning: { background: colorsV2.yellow20, text: colorsV2.deepYellow100 },
  success: { background: colorsV2.green10, text: colorsV2.deepGreen100 },
  disabled: { background: colorsV2.gray10, text: colorsV2.gray90 },
};

type Props = { children?: ReactNode; variant: keyof typeof looks; style?: StyleProp<ViewStyle> };

/** A small label that says how something stands. */
export const AbsenceChip = ({ children, variant, style }: Props) => {
  const { background, text } = looks[variant];
  // Before any scaling, 24 is one line of 16 with the padding of 4 above and below it.
  const maxHeight = getResponsiveValue(24) * useTextGrowth();
  return (
    <View style={[styles.box, { backgroundColor: background, maxHeight }, style]}>
      <Text style={[styles.text, { color: text }]}>{children}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  box: {
    borderRadius: 4,
    paddingHorizontal: 8,
    paddingVertical: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(16) },
});
