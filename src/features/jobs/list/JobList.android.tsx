/*
 * Shows the available jobs on Android with search and filters, and lets a job be accepted straight
 * from its row. The list's data and the accept are two separate hooks that meet here: the ids
 * being accepted decide which row is busy and whether any row offers to accept. The outcome comes
 * back through one dialog below the rows.
 */
import { StyleSheet, View } from 'react-native';
import type { QueriesToRefetch } from '#/core/api/refetch';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { PageSearch } from '#/ui/forms/PageSearch';
import { ListPage } from '#/ui/page/ListPage';
import { PageLoading } from '#/ui/page/PageLoading';
import { colors } from '#/ui/theme/colors';
import { ResponseModal } from '../job/ResponseModal';
import { useAccept } from '../job/useAccept';
import { findEmployeeId, type Job } from './findJobs';
import { JobListItem } from './JobListItem';
import { JobRows } from './JobRows';
import { useGetList } from './useGetList';

/**
 * Loaded again after an accept, whether it succeeded or not.
 */
const refetchQueries: QueriesToRefetch = ['SubJobSearch'];

/** The jobs that a substitute can take, also at once and as a whole. */
export const JobList = () => {
  const list = useGetList();
  const { onAccept, accepting, response } = useAccept({ refetchQueries });
  const accept = (job: Job) => onAccept({ job: job.vacancy, employeeId: findEmployeeId(list.user, job) ?? '' });
  // Reads the accepts under way, so it is made anew on each render. While job A of A and B is
  // being accepted, A is busy and neither row gets an accept handler.
  const renderItem = (job: Job) => (
    <JobListItem
      job={job}
      isBusy={accepting.includes(job.vacancy.id)}
      // One dialog tells the outcome: a second accept would take its place.
      onAccept={accepting.length > 0 ? undefined : accept}
    />
  );
  // The loading page replaces the whole list only until `refetchJobsList` is there. Later loads
  // keep the search, the rows and the dialog in place.
  if (!list.user?.id || (list.loading && !list.refetchJobsList)) {
    return (
      <View style={styles.page}>
        <PageLoading />
      </View>
    );
  }
  return (
    <ListPage
      top={
        <>
          <PageSearch value={list.jobFilterValue} onSearchChange={list.onJobFilterChange} placeholder={t('search')} />
          <FormOption label={t('filter')} value={list.nFiltersAppliedCaption} onPress={list.onFiltersPress} />
        </>
      }
    >
      <JobRows
        query={list.query}
        filteredJobList={list.filteredJobList}
        text={list.text}
        onRefresh={list.refetch}
        renderItem={renderItem}
      />
      <ResponseModal {...response} withOk />
    </ListPage>
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
