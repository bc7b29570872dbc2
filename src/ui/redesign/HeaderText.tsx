import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

type Props = {
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
  /** How far the system's enlarged text enlarges it: a sheet's header, which can't grow, has room for two lines. */
  largest?: number;
};

export const HeaderText = ({ children, style, largest = 1.35 }: Props) => (
  <Text maxFontSizeMultiplier={largest} style={[styles.text, style]}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  text: { fontSize: 18, lineHeight: 20, fontWeight: '600', textAlign: 'center' },
});
