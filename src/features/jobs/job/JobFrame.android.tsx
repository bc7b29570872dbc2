/*
 * Lays a job out as a fixed header over one scrolling column. The footer is the last item inside
 * the scroll view, so it moves with the text and is reached by scrolling down.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PageHeader } from '#/ui/android/PageHeader';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';

type Props = { title: string; children: ReactNode; footer?: ReactNode };

/** The page of a job. */
export const JobFrame = ({ title, children, footer }: Props) => (
  <View style={styles.page}>
    <PageHeader title={title} />
    <ScrollView contentContainerStyle={styles.content}>
      {children}
      {footer && <View style={styles.footer}>{footer}</View>}
    </ScrollView>
  </View>
);

/**
 * `flexGrow` on the content lets a short job fill the height, while a longer one still grows past
 * it and scrolls.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { flexGrow: 1 },
  footer: { paddingHorizontal: SIDE_PADDING_ANDROID, paddingBottom: getResponsiveValue(24) },
});
