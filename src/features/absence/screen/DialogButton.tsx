import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useTextGrowth } from '#/ui/useTextGrowth';

/** One of several buttons that share a row. With enlarged text, those that don't fit stand below each other. */
export const DialogButton = (props: Omit<ComponentProps<typeof UniversalButton>, 'style' | 'textStyle'>) => (
  <UniversalButton {...props} style={[styles.button, useTextGrowth() > 1 ? styles.enlarged : styles.equal]} />
);

const styles = StyleSheet.create({
  button: { paddingHorizontal: getResponsiveValue(6) },
  equal: { flex: 1 },
  enlarged: { flexGrow: 1, flexShrink: 1 },
});
