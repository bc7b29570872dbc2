/*
 * Shows one labelled value on Android, with the label in bold above the value.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';

/**
 * Label and value form one element for a screen reader. A null or missing value leaves the text
 * empty, but the label stays.
 */
export const NonRecurringItem = ({ label, value }: { label: string; value?: string | null }) => (
  <View accessible style={styles.item}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

const styles = StyleSheet.create({
  item: { paddingHorizontal: SIDE_PADDING_ANDROID, paddingVertical: getResponsiveValue(8) },
  label: {
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(24),
    fontWeight: 'bold',
    color: colors.black,
  },
  value: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(24), color: colors.doveGray },
});
