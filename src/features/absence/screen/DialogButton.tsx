import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

/** One of several buttons that share a row. */
export const DialogButton = (props: Omit<ComponentProps<typeof UniversalButton>, 'style' | 'textStyle'>) => (
  <UniversalButton {...props} style={styles.button} />
);

const styles = StyleSheet.create({ button: { flex: 1, paddingHorizontal: getResponsiveValue(6) } });
