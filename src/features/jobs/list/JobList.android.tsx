import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { FormOption } from '#/ui/android/FormOption';
import { PageSearch } from '#/ui/android/PageSearch';
import { PageLoading } from '#/ui/PageLoading';
import { colors } from '#/ui/theme/colors';
import { ResponseModal } from '../job/ResponseModal';
import { useAccept } from '../job/useAccept';
import { useGetAssignment } from '../job/useGetAssignment';
import { findEmployeeId, type Job } from './findJobs';
import { JobListItem } from './JobListItem';
import { JobRows } from './JobRows';
import { useGetList } from './useGetList';

const refetchQueries = ['SubJobSearch'];

/** The jobs that a substitute can take, also at once and as a whole. */
export const JobList = () => {
  const list = useGetList();
  const { rows, onDismiss, onUndo } = list;
  const user = use(UserContext);
  const { onAccept, accepting, ...response } = useAccept({ refetchQueries });
  useGetAssignment(response.assignmentId);
  const accept = (job: Job) => onAccept({ vacancyId: job.vacancy.id, employeeId: findEmployeeId(user, job) ?? '' });
  const renderItem = ({ item }: { item: Job }) => (
    <JobListItem
      job={item}
      isBusy={accepting.includes(item.vacancy.id)}
      // There is room for one answer at a time.
      onAccept={accepting.length > 0 ? undefined : accept}
      onDismiss={onDismiss}
      onUndo={onUndo}
    />
  );
  if (list.isPageLoading) {
    return (
      <View style={styles.page}>
        <PageLoading />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <PageSearch value={list.jobFilterValue} onSearchChange={list.onJobFilterChange} placeholder={t('search')} />
      <FormOption label={t('filter')} value={list.nFiltersAppliedCaption} onPress={list.onFiltersPress} />
      <JobRows {...rows} renderItem={renderItem} />
      <ResponseModal {...response} withOk />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
