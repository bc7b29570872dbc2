/*
 * Sets a small red caption above the page title; the title is told to omit its padding because the
 * view around both already has the side padding.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { PageTitle } from '#/ui/ios/PageTitle';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/** The iOS look's title of a page that belongs to a timesheet. */
export const SheetTitles = ({ title }: { title: string }) => (
  <View style={styles.titles}>
    <Text style={styles.caption}>{t('TIME SHEET')}</Text>
    <PageTitle title={title} omitPadding />
  </View>
);

/**
 * The bottom padding belongs to the pair, not to the title alone.
 */
const styles = StyleSheet.create({
  titles: { paddingHorizontal: SIDE_PADDING_IOS, paddingBottom: getResponsiveValue(8) },
  caption: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), color: colors.red },
});
