/*
 * Shows one labelled value on iOS as a row, with the label on the left and the value aligned
 * right.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/**
 * A screen reader takes the row as one element. The row also stays when the value is null or
 * missing.
 */
export const NonRecurringItem = ({ label, value }: { label: string; value?: string | null }) => (
  <View accessible style={styles.row}>
    <Text style={[styles.text, styles.label]}>{label}</Text>
    <Text style={[styles.text, styles.value]}>{value}</Text>
  </View>
);

/**
 * The column widths add up to 100%, and the row grows past its minimum height when a text wraps.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(56),
    marginHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
  text: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), color: colors.black },
  label: { width: '45%', paddingRight: getResponsiveValue(8), fontWeight: '600' },
  value: { width: '55%', textAlign: 'right' },
});
