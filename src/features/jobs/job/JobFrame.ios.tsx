/*
 * Lays a job out in three layers: a back button, the scrolling content and a footer outside the
 * scroll view, which therefore stays in place.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { HeaderBackButton } from '#/ui/ios/HeaderBackButton';
import { ScreenWrapper } from '#/ui/ScreenWrapper';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/**
 * The props match those of the Android frame, so a caller can pass the same on both platforms. The
 * title is not drawn here.
 */
type Props = { title: string; children: ReactNode; footer?: ReactNode };

/** The page of a job: what there is to press stays in reach below what scrolls. */
export const JobFrame = ({ children, footer }: Props) => (
  <ScreenWrapper>
    <View style={styles.header}>
      <HeaderBackButton />
    </View>
    <ScrollView bounces={false} contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
    {footer && <View style={styles.footer}>{footer}</View>}
  </ScreenWrapper>
);

/**
 * The footer brings its own padding and a hairline on top, which parts it from the content that
 * scrolls behind that edge.
 */
const styles = StyleSheet.create({
  header: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(10) },
  content: { flexGrow: 1 },
  footer: {
    paddingHorizontal: getResponsiveValue(17),
    paddingVertical: getResponsiveValue(12),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
});
