import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

type Props = { children?: ReactNode; style?: StyleProp<TextStyle> };

/** It grows no further than a sheet's header, which can't, has room for two lines. */
export const HeaderText = ({ children, style }: Props) => (
  <Text maxFontSizeMultiplier={1.4} style={[styles.text, style]}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  text: { fontSize: 18, lineHeight: 18, fontWeight: '600', textAlign: 'center' },
});
