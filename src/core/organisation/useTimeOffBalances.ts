/*
 * Collects what a page on time off needs: the current school year, the format for durations and an
 * employee's balances. useTimeOffBalances joins the three queries, of which the balances depend on
 * the id of the school year. Each hook also returns its query, so that a page can deal with
 * waiting and failure in one place.
 */
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import {
  useGetAbsenceReasonBalancesQuery,
  useGetCurrentSchoolYearQuery,
  useGetOrgTimeFormatQuery,
} from './operations.generated';
import { useYearsEnd } from './useYearsEnd';

type Id = string | null | undefined;

export function useCurrentSchoolYear(orgId: Id) {
  const query = useGetCurrentSchoolYearQuery({
    variables: orgId ? { orgId } : skipToken,
    fetchPolicy: 'cache-first',
  });
  const { data, isLoading, isError, refetch } = query;
  const currentSchoolYear = data?.schoolYear?.currentSchoolYear ?? null;
  // The year is read cache first, so without this an answer could outlive the year that it names.
  useYearsEnd(currentSchoolYear, query);
  return {
    currentSchoolYear,
    loading: isLoading,
    isError,
    refetch,
    query,
  };
}

/** How the organisation wants durations written. */
export function useGetOrgTimeFormat({ orgId }: { orgId: Id }) {
  const query = useGetOrgTimeFormatQuery({ variables: orgId ? { orgId } : skipToken });
  const { data, isLoading } = query;
  return { loading: isLoading, defaultDurationFormat: data?.organization?.byId?.config?.defaultDurationFormat, query };
}

/**
 * Skipped until both ids are known. Balances are asked of the network, unlike the school year,
 * which may come from the cache.
 */
export function useGetAbsenceReasonBalances({ employeeId, schoolYearId }: { employeeId: Id; schoolYearId: Id }) {
  const query = useGetAbsenceReasonBalancesQuery({
    variables: employeeId && schoolYearId ? { employeeId, schoolYearId } : skipToken,
    fetchPolicy: 'network-only',
  });
  return {
    absenceReasonBalances: useRows(query.data?.absenceReasonBalance?.byEmployeeId),
    loading: query.isLoading,
    query,
  };
}

/** An employee's balances in the organisation's current school year. */
export function useTimeOffBalances({ orgId, employeeId }: { orgId: Id; employeeId: Id }) {
  const schoolYear = useCurrentSchoolYear(orgId);
  const format = useGetOrgTimeFormat({ orgId });
  // The id is undefined until the school year has been answered, which holds this query back until
  // then.
  const balances = useGetAbsenceReasonBalances({ employeeId, schoolYearId: schoolYear.currentSchoolYear?.id });
  return {
    absenceReasonBalances: balances.absenceReasonBalances,
    defaultDurationFormat: format.defaultDurationFormat,
    loading: schoolYear.loading || format.loading || balances.loading,
    /** Those whose answers a page needs. Without a school year there are no balances, without a format there is a usual one. */
    queries: [schoolYear.query, format.query, balances.query].filter(
      ({ isSkipped, isError }, index) => !isSkipped && !(isError && index === 1),
    ),
  };
}
