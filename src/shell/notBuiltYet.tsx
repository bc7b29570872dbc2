/*
 * Makes a page that shows its title and one line of text, in the look of the platform. The
 * component is defined here, so lazyPage has nothing to fetch and its loader resolves at once.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { PageHeader } from '#/ui/android/PageHeader';
import { PageTitle } from '#/ui/ios/PageTitle';
import { lazyPage } from '#/ui/page/lazyPage';
import { ScreenWrapper } from '#/ui/page/ScreenWrapper';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

/** Holds the place of a page that is still to come. */
export const notBuiltYet = (title: string) => lazyPage(async () => () => <NotBuiltYet title={title} />);

function NotBuiltYet({ title }: { title: string }) {
  // Shared by both looks, which differ only in the frame and the heading around it.
  const line = (
    <View style={styles.content}>
      <Text style={styles.line}>{t('This page isn’t built yet.')}</Text>
    </View>
  );
  return isIos ? (
    <ScreenWrapper>
      <PageTitle title={title} />
      {line}
    </ScreenWrapper>
  ) : (
    <View style={styles.page}>
      <PageHeader title={title} />
      {line}
    </View>
  );
}

/**
 * The page style serves the Android branch alone; on iOS ScreenWrapper is the frame. The content's
 * flex centres the line in the space below the heading.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  line: { fontSize: getResponsiveValue(17), color: colors.grey1 },
});
