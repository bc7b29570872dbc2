/*
 * Lays out a centred, scrollable column of logo, headline, message and the caller's children. A
 * text that isn't given gets no element, so its margin takes no room either. The page always keeps
 * clear of the left, right and bottom insets. It adds the top one when useIsTopmost says so, since
 * undefined edges mean all four.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useIsTopmost } from '#/ui/page/useIsTopmost';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { Logo } from '../Logo';

interface Props {
  headline?: string;
  message?: string;
  /** The way on, if there is one. */
  children?: ReactNode;
}

/** A page that tells people why they can't go on into the app. */
export const NoticePage = ({ headline, message, children }: Props) => (
  <SafeAreaView edges={useIsTopmost() ? undefined : ['left', 'right', 'bottom']} style={styles.page}>
    <ScrollView contentContainerStyle={styles.content}>
      <Logo />
      {headline && (
        <Text accessibilityRole="header" style={styles.headline}>
          {headline}
        </Text>
      )}
      {message && <Text style={styles.message}>{message}</Text>}
      {children}
    </ScrollView>
  </SafeAreaView>
);

/**
 * flexGrow lets short content fill the height, so that justifyContent can centre it, while longer
 * content still grows past the screen and scrolls.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: getResponsiveValue(24),
  },
  headline: {
    marginTop: getResponsiveValue(32),
    color: colors.black,
    fontSize: getResponsiveValue(28),
    fontWeight: 'bold',
    textAlign: 'center',
  },
  message: {
    marginTop: getResponsiveValue(16),
    color: colors.black,
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    textAlign: 'center',
  },
});
