/*
 * Picks the list's footer from the query's state: nothing, a failure with a retry, or a spinner.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { QueryFailed } from '#/ui/page/LoadFailed';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { usePeople } from './usePeople';

type Props = Pick<ReturnType<typeof usePeople>, 'query' | 'hasMoreData'>;

/** Below the last of the people: more are to come, or could not be loaded. */
export const PeopleEnd = ({ query, hasMoreData }: Props) => {
  if (!query.data) return null;
  // This comes before the platform check, so both looks show a failure. The empty catch only keeps
  // a rejected retry from going unhandled.
  if (query.isError) return <QueryFailed error={query.error} onRetry={() => query.refetch().catch(() => {})} />;
  // On iOS there is no spinner here, even with more to load.
  if (isIos || !hasMoreData) return null;
  return (
    <ActivityIndicator
      accessibilityLabel={t('Loading')}
      accessibilityRole="progressbar"
      size="large"
      color={colors.red}
      style={styles.more}
    />
  );
};

const styles = StyleSheet.create({ more: { paddingVertical: getResponsiveValue(16) } });
