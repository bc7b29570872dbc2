import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useLocations } from '#/core/organisation/useLocations';
import { useGetVacanciesForContextQuery } from '../operations.generated';

type Text = string | null | undefined;

/** What else is asked for at the same schools over the same days. Without days there is no request yet. */
export function useOtherContextData(locationIds: readonly string[], endDate: Text, startDate: Text, orgId: Text) {
  const { locations, query: locationsQuery } = useLocations(orgId);
  const query = useGetVacanciesForContextQuery({
    variables:
      orgId && startDate && endDate
        ? { orgId, locationIds: [...new Set(locationIds)], fromDate: startDate, toDate: endDate }
        : skipToken,
    // Kept by the client, an older answer would replace the days of the request itself.
    fetchPolicy: 'no-cache',
  });
  return {
    vacancies: useRows(query.data?.vacancy?.vacanciesForApprovalContext),
    locations,
    query,
    /** What must be there to be shown. */
    queries: query.isSkipped ? [] : [query, locationsQuery],
  };
}

export type OtherRequest = ReturnType<typeof useOtherContextData>['vacancies'][number];
