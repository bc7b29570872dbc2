/*
 * Draws one line of a summary, label on the left and value on the right, with no state and nothing
 * to press. The mini form lays a lower minimum height and smaller text over the same styles, so
 * what it doesn't set stays shared.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';

type Props = {
  /**
   * Without one an empty text still holds its place, which keeps the value at the right edge.
   */
  label?: string;
  value?: string;
  /**
   * Without one the row has no fill, and what lies behind shows through.
   */
  backgroundColor?: string;
  /** For the parts of what the row above sums up. */
  isMini?: boolean;
};

/** A line of a summary: what it is, and how much. */
export const Section = ({ label, value, backgroundColor, isMini = false }: Props) => (
  <View style={[styles.row, isMini && styles.miniRow, { backgroundColor }]}>
    <Text style={[styles.text, isMini && styles.miniText, styles.label]}>{label}</Text>
    <Text style={[styles.text, isMini && styles.miniText]}>{value}</Text>
  </View>
);

/**
 * A minimum and not a fixed height, so a label that wraps makes the row taller.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(52),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(6),
    borderBottomWidth: 1,
    borderBottomColor: colors.grey6,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: getResponsiveValue(12),
  },
  miniRow: { minHeight: getResponsiveValue(36) },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black },
  miniText: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18) },
  label: { flexShrink: 1, fontWeight: isIos ? '600' : 'bold' },
});
