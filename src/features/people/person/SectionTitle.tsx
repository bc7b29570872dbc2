/*
 * Writes a section's title as a heading for screen readers, cut after as many lines as
 * `useLineLimit` gives for 2.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useLineLimit } from '#/ui/useLineLimit';

/**
 * `style` comes last in the list, so what the caller sets wins over the title's own values.
 */
export const SectionTitle = ({ title = '', style }: { title?: string; style?: StyleProp<TextStyle> }) => (
  <Text role="heading" numberOfLines={useLineLimit(2)} style={[styles.title, style]}>
    {title}
  </Text>
);

const styles = StyleSheet.create({
  title: {
    flexShrink: 1,
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
});
