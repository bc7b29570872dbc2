import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import {
  useGetAbsenceReasonBalancesQuery,
  useGetCurrentSchoolYearQuery,
  useGetOrgTimeFormatQuery,
} from './operations.generated';

type Id = string | null | undefined;

export function useCurrentSchoolYear(orgId: Id) {
  const { data, isLoading, isError, refetch } = useGetCurrentSchoolYearQuery({
    variables: orgId ? { orgId } : skipToken,
    fetchPolicy: 'cache-first',
  });
  return { currentSchoolYear: data?.schoolYear?.currentSchoolYear ?? null, loading: isLoading, isError, refetch };
}

/** How the organisation wants durations written. */
export function useGetOrgTimeFormat({ orgId }: { orgId: Id }) {
  const { data, isLoading } = useGetOrgTimeFormatQuery({ variables: orgId ? { orgId } : skipToken });
  return { loading: isLoading, defaultDurationFormat: data?.organization?.byId?.config?.defaultDurationFormat };
}

export function useGetAbsenceReasonBalances({ employeeId, schoolYearId }: { employeeId: Id; schoolYearId: Id }) {
  const { data, isLoading, isError, refetch } = useGetAbsenceReasonBalancesQuery({
    variables: employeeId && schoolYearId ? { employeeId, schoolYearId } : skipToken,
    fetchPolicy: 'network-only',
  });
  return {
    absenceReasonBalances: useRows(data?.absenceReasonBalance?.byEmployeeId),
    loading: isLoading,
    isError,
    refetch,
  };
}

/** An employee's balances in the organisation's current school year. */
export function useTimeOffBalances({ orgId, employeeId }: { orgId: Id; employeeId: Id }) {
  const schoolYear = useCurrentSchoolYear(orgId);
  const { defaultDurationFormat } = useGetOrgTimeFormat({ orgId });
  const balances = useGetAbsenceReasonBalances({ employeeId, schoolYearId: schoolYear.currentSchoolYear?.id });
  return {
    absenceReasonBalances: balances.absenceReasonBalances,
    defaultDurationFormat,
    loading: schoolYear.loading || balances.loading,
    isError: schoolYear.isError || balances.isError,
    refetch: schoolYear.isError ? schoolYear.refetch : balances.refetch,
  };
}
