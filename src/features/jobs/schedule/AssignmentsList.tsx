import { FlatList, RefreshControl, StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { EmptyList } from '#/ui/EmptyList';
import { LoadFailed } from '#/ui/LoadFailed';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { AssignmentsListItem } from './AssignmentsListItem';
import type { useGetSchedule } from './useGetSchedule';

type Props = {
  schedule: ReturnType<typeof useGetSchedule>;
  /** The days of which the assignments are listed, "yyyy-MM-dd". */
  days: readonly string[];
};

export const AssignmentsList = ({ schedule, days }: Props) => {
  const { groupedByStartDate, hasFailed, isRefreshing, onRefresh, onCancelAlert } = schedule;
  const assignments = days.flatMap((day) => groupedByStartDate.get(day) ?? []);
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        {t('assignments')}
      </Text>
      {assignments.length > 0 ? (
        <FlatList
          data={assignments}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <AssignmentsListItem vacancyDetail={item} onCancelAlert={onCancelAlert} />}
          refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={onRefresh} />}
          contentContainerStyle={isIos && styles.rows}
        />
      ) : hasFailed ? (
        <LoadFailed onRetry={onRefresh} />
      ) : (
        <EmptyList title={t('noAssignmentsFound')} />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  title: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginVertical: getResponsiveValue(12),
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
  rows: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.grey3 },
});
