import { skipToken } from '#/core/api/queryLayer';
import { useGetEmployeeTimesheetQuery } from './operations.generated';

interface Place {
  orgId?: string | null;
  employeeId?: string | null;
  payPeriodId?: string | null;
}

/** The timesheet of one employee and one pay period, asked for anew by every page. */
export function useGetTimesheet({ orgId, employeeId, payPeriodId }: Place) {
  const query = useGetEmployeeTimesheetQuery({
    fetchPolicy: 'network-only',
    variables: orgId && employeeId && payPeriodId ? { orgId, employeeId, payPeriodId } : skipToken,
  });
  return {
    loaded: Boolean(query.data),
    loading: query.isLoading,
    refetchTimesheet: query.refetch,
    timesheet: query.data?.timeEntry?.employeeTimesheetForPayPeriod ?? undefined,
    query,
  };
}
