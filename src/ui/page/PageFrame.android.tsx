/*
 * Stacks the Android header over `PageBody`. What concerns the header is taken out of the props
 * here, and the rest, `children` among them, goes on to the body as it came.
 */
import { StyleSheet, View } from 'react-native';
import { PageHeader } from '../android/PageHeader';
import { colors } from '../theme/colors';
import { PageBody } from './PageBody';
import type { PageFrameProps } from './pageFrameProps';

/** What every page stands in. */
export const PageFrame = ({ title, hasOwnTitle, isFirst, onBack, headerRight, hidesBell, ...body }: PageFrameProps) => (
  <View style={styles.page}>
    <PageHeader title={title} goBack={onBack} right={headerRight} hideBell={hidesBell} />
    <PageBody {...body} />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
