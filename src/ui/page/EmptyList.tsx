/*
 * Fills the room that its parent gives and centres a bold title in it; without a title the text is
 * empty, but the room is still taken.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

export const EmptyList = ({ title = '' }: { title?: string }) => (
  <View style={styles.page}>
    <Text style={styles.title}>{title}</Text>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: {
    fontWeight: 'bold',
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(20),
    color: colors.black,
    textAlign: 'center',
  },
});
