import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { type GetTimesheetListQuery, useGetTimesheetListQuery } from '../../operations.generated';
import type { AdminTimesheetsFilterValues } from '../filters/adminTimesheetsFilters';

type Page = NonNullable<NonNullable<GetTimesheetListQuery['timeEntry']>['pagedTimesheets']>;
export type ListedTimesheet = NonNullable<NonNullable<Page['results']>[number]>;

/** The timesheets that the filters let through, up to their limit. */
export function useGetTimesheetsList({ orgId, schoolYearId, ...filters }: AdminTimesheetsFilterValues) {
  const query = useGetTimesheetListQuery({
    // Up to a hundred employees with all their entries, of which a row shows the sums.
    fetchPolicy: 'no-cache',
    variables: orgId && schoolYearId ? { ...filters, orgId, schoolYearId } : skipToken,
  });
  return {
    loading: query.isLoading,
    timesheets: useRows(query.data?.timeEntry?.pagedTimesheets?.results),
    query,
  };
}
