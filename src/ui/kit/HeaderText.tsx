/*
 * Draws centred, semibold 18-point text; a caller's style comes after the built-in one and so wins
 * wherever both set a property.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

type Props = { children?: ReactNode; style?: StyleProp<TextStyle> };

export const HeaderText = ({ children, style }: Props) => <Text style={[styles.text, style]}>{children}</Text>;

const styles = StyleSheet.create({
  text: { fontSize: 18, lineHeight: 18, fontWeight: '600', textAlign: 'center' },
});
