import { useMemo } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { ADMIN_APPROVE_TIME_TIMESHET_SCREEN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { getTimeEntryTotals } from '#/core/time/timeEntryTotals';
import { fullName } from '#/core/utils/fullName';
import { useApproveMutation, useCommentMutation, useDenyMutation } from '#/features/approvals';
import { useAskOnReturn } from '#/ui/page/useAskOnReturn';
import { formatPayPeriod } from '../../approval/formatPayPeriod';
import { useCommentForm } from '../../approval/useCommentForm';
import { useDecision } from '../../approval/useDecision';
import {
  type GetEmployeeApprovalTimesheetQuery,
  useGetEmployeeApprovalTimesheetQuery,
} from '../../operations.generated';
import { getGroupedReportByWeek, getGroupedTimeEntryCategories } from './reviewedEntries';

const sheetQuery = ['GetEmployeeApprovalTimesheet'] as const;
const afterDecision = {
  refetchQueries: [...sheetQuery, 'GetTimesheetApprovalInboxItems'],
  awaitRefetchQueries: true,
} as const;

const readSheet = (data?: GetEmployeeApprovalTimesheetQuery | null) => data?.timeEntry?.employeeTimesheetForPayPeriod;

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
  const [sendComment] = useCommentMutation({ refetchQueries: sheetQuery });
  const { employee, payPeriod } = timesheet ?? {};
  return {
    query,
    approvableTimeEntries,
    approvalState,
    ...figures,
    employeeName: fullName(employee),
    date: payPeriod ? formatPayPeriod(payPeriod.startDate, payPeriod.endDate, payPeriod.payDate) : '',
    decision: useDecision({
      states: approvalState ? [approvalState] : [],
      approveByLocal: payPeriod?.approveByLocal,
      approve: () => approve({ variables }),
      reject: () => deny({ variables }),
      readStates,
    }),
    commentForm: useCommentForm({
      state: approvalState,
      send: (approvalComment) => sendComment({ variables: { approvalComment } }),
      readComments: async () => (await readStates())?.[0]?.comments,
    }),
  };
}

const findApprovable = (timesheet: ReturnType<typeof readSheet>, approvalStateId: string) =>
  timesheet?.timeEntries?.filter(({ approvalState }) => approvalState?.id === approvalStateId) ?? [];
