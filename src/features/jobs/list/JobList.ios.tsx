import { format, parseISO } from 'date-fns';
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { useToday } from '#/core/time/useToday';
import { FormOption } from '#/ui/ios/FormOption';
import { ListPageHeader } from '#/ui/ios/ListPageHeader';
import { PageSearch } from '#/ui/ios/PageSearch';
import { PageLoading } from '#/ui/PageLoading';
import { colors } from '#/ui/theme/colors';
import type { Job } from './findJobs';
import { JobListItem } from './JobListItem';
import { JobRows } from './JobRows';
import { useGetList } from './useGetList';

/** The jobs that a substitute can take. */
export const JobList = () => {
  const list = useGetList();
  const today = useToday();
  const { rows, onDismiss, onUndo } = list;
  const renderItem = ({ item }: { item: Job }) => <JobListItem job={item} onDismiss={onDismiss} onUndo={onUndo} />;
  if (list.isPageLoading) {
    return (
      <View style={styles.page}>
        <PageLoading />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <ListPageHeader date={format(parseISO(today), 'PPPP')} title={t('availAssignments')} />
      <PageSearch value={list.jobFilterValue} onSearchChange={list.onJobFilterChange} placeholder={t('search')} />
      <FormOption label={t('filter')} value={list.nFiltersAppliedCaption} onPress={list.onFiltersPress} />
      <JobRows {...rows} renderItem={renderItem} />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
