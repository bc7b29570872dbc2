/*
 * Writes a bold label and a text below it, or emptyText when the text is null, undefined or an
 * empty string. Both lines are returned without a box around them, so the parent lays them out.
 */
import { StyleSheet, Text } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

type Props = { label: string; text?: string | null; emptyText: string };

/** What somebody has written, under what it is. */
export const DetailsText = ({ label, text, emptyText }: Props) => (
  <>
    <Text style={[styles.text, styles.label]}>{label}</Text>
    <Text style={styles.text}>{text || emptyText}</Text>
  </>
);

const styles = StyleSheet.create({
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black },
  label: { marginTop: getResponsiveValue(14), fontWeight: 'bold' },
});
