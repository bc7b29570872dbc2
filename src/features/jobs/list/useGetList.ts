import { NetworkStatus } from '@apollo/client';
import { format, parseISO } from 'date-fns';
import { use, useDeferredValue, useEffect, useMemo, useState } from 'react';
import { AppState } from 'react-native';
import { useGone } from '#/core/api/gone';
import { skipToken } from '#/core/api/queryLayer';
import { AVAIL_JOB_LIST_FILTERS_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { useUserId } from '#/core/session/useUserId';
import { refetchJobsList } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { useToday } from '#/core/time/useToday';
import { countFilters } from '#/ui/page/filterTexts';
import { useSubJobSearchQuery } from '../operations.generated';
import { AVAIL_JOB_PREFERENCES_FILTERS, updateAvailJobRawFiltersAction } from './availJobFilters';
import { findJobs, prepareJobs } from './findJobs';

/** The jobs that the person could take, as they want to see them. */
export function useGetList() {
  const user = use(UserContext);
  const userId = useUserId();
  const today = useToday();
  const navigation = useTypedNavigation();
  const dispatch = useAppDispatch();
  const filters = useAppSelector((state) => state.availJobFilters.filters);
  const dismissedVacancies = useAppSelector((state) => state.availJobFilters.dismissedVacancies);
  const keepsList = useAppSelector((state) => state.ui.refetchJobsList);
  const [jobFilterValue, onJobFilterChange] = useState('');

  const onSettled = () => {
    if (keepsList) dispatch(refetchJobsList(false));
  };
  const { locationIds, orgIds, preferences, showRejectedJobs } = filters;
  const query = useSubJobSearchQuery({
    variables: userId
      ? {
          id: userId,
          limit: 2000,
          offset: 0,
          locationIds,
          orgIds,
          showNonPreferredJobs: preferences === AVAIL_JOB_PREFERENCES_FILTERS.SHOW_ALL,
          showPartialAssignmentJobs: true,
          showRejectedJobs,
        }
      : skipToken,
    // Always fresh. The cache would take apart thousands of records, and give other pages these jobs' open days as all.
    fetchPolicy: 'no-cache',
    onCompleted: onSettled,
    onError: onSettled,
  });
  const refetch = async () => {
    // A failure shows in the list.
    if (userId) await query.refetch().catch(() => {});
  };

  useEffect(() => {
    const subscription = AppState.addEventListener('change', () => onJobFilterChange(''));
    return () => subscription.remove();
  }, []);

  const results = query.data?.vacancy?.subJobSearch?.results;
  const gone = useGone(query.observable);
  // Preparing thousands of jobs for every letter would hold up the typing.
  const jobs = useMemo(
    () => prepareJobs(results?.filter((job) => !gone.has(`Vacancy ${job?.vacancy?.id}`)) ?? []),
    [results, gone],
  );
  const text = useDeferredValue(jobFilterValue);
  return {
    user,
    today: format(parseISO(today), 'PPPP'),
    query,
    /** The first answer is still to come. Another try after a failure shows in the list. */
    loading: query.isLoading && query.networkStatus !== NetworkStatus.refetch,
    refetchJobsList: keepsList,
    refetch,
    filteredJobList: findJobs(jobs, {
      preferences,
      showRejectedJobs,
      hidden: showRejectedJobs ? [] : dismissedVacancies,
      text,
    }),
    /** What `filteredJobList` was searched for: it follows `jobFilterValue` when there is time. */
    text,
    jobFilterValue,
    onJobFilterChange,
    nFiltersAppliedCaption: countFilters(orgIds.length, locationIds.length, preferences, showRejectedJobs),
    onFiltersPress: () => {
      dispatch(updateAvailJobRawFiltersAction(filters));
      navigation.navigate(AVAIL_JOB_LIST_FILTERS_SCREEN);
    },
  };
}
