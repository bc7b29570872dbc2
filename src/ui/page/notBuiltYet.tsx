/*
 * Makes a page from a title alone: a frame with one line of text in the middle. It goes through
 * `lazyPage` to have the same type as other lazy pages, `prepare` included, though there is no
 * code to fetch.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { lazyPage } from './lazyPage';
import { PageFrame } from './PageFrame';

/** Holds the place of a page that is still to come. */
export const notBuiltYet = (title: string) =>
  lazyPage(async () => () => (
    <PageFrame title={title} isFirst>
      <View style={styles.content}>
        <Text style={styles.line}>{t('This page isn’t built yet.')}</Text>
      </View>
    </PageFrame>
  ));

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  line: { fontSize: getResponsiveValue(17), color: colors.grey1 },
});
