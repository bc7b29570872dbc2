import { useMemo } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { ADMIN_APPROVE_TIME_TIMESHET_SCREEN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { getTimeEntryTotals } from '#/core/time/timeEntryTotals';
import { fullName } from '#/core/utils/fullName';
import { useApproveMutation, useDenyMutation } from '#/features/approvals';
import { useAskOnReturn } from '#/ui/page/useAskOnReturn';
import { formatPayPeriod } from '../../approval/formatPayPeriod';
import { useDecision } from '../../approval/useDecision';
import { useKeyboard } from '../../approval/useKeyboard';
import { useGetEmployeeApprovalTimesheetQuery } from '../../operations.generated';
import { findApprovable, getGroupedReportByWeek, getGroupedTimeEntryCategories, readSheet } from './reviewedEntries';

const afterDecision = {
  refetchQueries: ['GetEmployeeApprovalTimesheet', 'GetTimesheetApprovalInboxItems'],
  awaitRefetchQueries: true,
} as const;

/** One employee's timesheet, with the entries that belong to the approval to be decided. */
export function useTimesheetApprove() {
  const { orgId, employeeId, payPeriodId, approvalInboxTimeEntryId } = useRouteParams(
    ADMIN_APPROVE_TIME_TIMESHET_SCREEN,
  );
  const query = useGetEmployeeApprovalTimesheetQuery({
    fetchPolicy: 'network-only',
    variables: orgId && employeeId && payPeriodId ? { orgId, employeeId, payPeriodId } : skipToken,
  });
  useAskOnReturn(query);
  const timesheet = readSheet(query.data);
  const { approvableTimeEntries, ...figures } = useMemo(() => {
    const entries = findApprovable(timesheet, approvalInboxTimeEntryId);
    return {
      approvableTimeEntries: entries,
      ...getTimeEntryTotals(entries),
      groupedTimeEntryCategories: getGroupedTimeEntryCategories(entries),
      grouppedReportByWeek: timesheet && getGroupedReportByWeek(timesheet),
    };
  }, [timesheet, approvalInboxTimeEntryId]);
  const approvalState = approvableTimeEntries[0]?.approvalState;

  /** The approval as it is now, whatever the page shows. */
  const readStates = async () => {
    const now = readSheet((await query.refetch()).data);
    if (!now) return undefined;
    const state = findApprovable(now, approvalInboxTimeEntryId)[0]?.approvalState;
    return state ? [state] : [];
  };
  const variables = { approvalState: { approvalStateId: approvalState?.id ?? '' } };
  const [approve] = useApproveMutation(afterDecision);
  const [deny] = useDenyMutation(afterDecision);
  const { employee, payPeriod } = timesheet ?? {};
  return {
    loading: query.isLoading,
    query,
    approvableTimeEntries,
    ...figures,
    employeeName: fullName(employee),
    date: payPeriod ? formatPayPeriod(payPeriod.startDate, payPeriod.endDate, payPeriod.payDate) : '',
    ...useDecision({
      states: approvalState ? [approvalState] : [],
      approveByLocal: payPeriod?.approveByLocal,
      approve: () => approve({ variables }),
      reject: () => deny({ variables }),
      readStates,
    }),
    ...useKeyboard(),
  };
}
