import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/** One subject of a person's page, in both looks. It begins with a `SectionTitle`. */
export const SectionWrapper = ({ children }: { children?: ReactNode }) => (
  <View style={styles.section}>
    <View style={styles.content}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  section: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.grey3 },
  content: {
    gap: getResponsiveValue(12),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(16),
  },
});

/** Of a row whose background reaches from edge to edge. */
export const wideRow = { marginHorizontal: -SIDE_PADDING_IOS, paddingHorizontal: SIDE_PADDING_IOS };
