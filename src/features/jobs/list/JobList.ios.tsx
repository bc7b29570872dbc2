/*
 * Shows the available jobs on iOS under a dated header, with search and filters. The rows only
 * open or dismiss a job here; accepting is not offered in the list.
 */
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { PageSearch } from '#/ui/forms/PageSearch';
import { ListPageHeader } from '#/ui/ios/ListPageHeader';
import { ListPage, ListTop } from '#/ui/page/ListPage';
import { PageLoading } from '#/ui/page/PageLoading';
import type { Job } from './findJobs';
import { JobListItem } from './JobListItem';
import { JobRows } from './JobRows';
import { useGetList } from './useGetList';

/** The jobs that a substitute can take. */
export const JobList = () => {
  const list = useGetList();
  // Shared by the loading page and the list, so the title stays the same when the rows arrive.
  const header = <ListPageHeader date={list.today} title={t('availAssignments')} />;
  // Without a user there is nothing to list yet. A load with `refetchJobsList` present keeps the
  // rows on screen.
  if (!list.user?.id || (list.loading && !list.refetchJobsList)) {
    return (
      <ListPage top={header}>
        <ListTop />
        <PageLoading />
      </ListPage>
    );
  }
  return (
    <ListPage
      top={
        <>
          {header}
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
    </ListPage>
  );
};

/**
 * Needs nothing from the component, so it stays the same function on each render.
 */
const renderItem = (job: Job) => <JobListItem job={job} />;
