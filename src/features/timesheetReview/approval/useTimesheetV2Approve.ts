import { useMemo } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { fullName } from '#/core/utils/fullName';
import { useAskOnReturn } from '#/ui/page/useAskOnReturn';
import {
  useApproveTimeV2ListMutation,
  useDenyTimeV2ListMutation,
  useGetEmployeeApprovalTimesheetV2Query,
} from '../operations.generated';
import {
  getApprovalStateInputs,
  getApprovalTotals,
  groupApprovableEntries,
  listApprovalStates,
  listEntries,
  readView,
} from './approvalWeeks';
import { formatPayPeriod } from './formatPayPeriod';
import { useDecision } from './useDecision';
import { useKeyboard } from './useKeyboard';

const refetchQueries = ['GetTimesheetV2ApprovalInboxItems', 'GetEmployeeApprovalTimesheetV2'] as const;
const options = { refetchQueries, awaitRefetchQueries: true };

/** One employee's timesheet, with the hours on which the administrator decides. */
export function useTimesheetV2Approve() {
  const { orgId, employeeId, payPeriodId, approvalStateIds } = useRouteParams(ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN);
  const query = useGetEmployeeApprovalTimesheetV2Query({
    // A month of entries, of which other pages need but a few fields: in the cache each would replace the other's.
    fetchPolicy: 'no-cache',
    variables: orgId && employeeId && payPeriodId ? { orgId, employeeId, payPeriodId } : skipToken,
  });
  useAskOnReturn(query);
  const view = readView(query.data);
  const approvableTimeEntriesByWeek = useMemo(
    () => (view ? groupApprovableEntries(view, approvalStateIds) : []),
    [view, approvalStateIds],
  );
  const approvableTimeEntries = approvableTimeEntriesByWeek.flatMap(({ days }) =>
    days.flatMap(({ entries }) => entries),
  );

  const sheet = view?.currentTimeSheets.find(({ id }) => id === view.primaryTimeSheet?.id);
  // Somebody who only stands in for others has a membership, but no record as an employee.
  const person = sheet?.employee?.employee ?? sheet?.employee;
  const period = sheet?.payPeriod;

  /** The approvals as they are now, whatever the page shows. */
  const readStates = async () => {
    const answer = readView((await query.refetch()).data);
    if (!answer) return undefined;
    return listApprovalStates(listEntries(answer));
  };
  const variables = { approvalStateUpdateInput: getApprovalStateInputs(approvableTimeEntries) };
  const [approve] = useApproveTimeV2ListMutation(options);
  const [deny] = useDenyTimeV2ListMutation(options);
  const decision = useDecision({
    states: listApprovalStates(approvableTimeEntries),
    approveByLocal: period?.approveByLocal,
    approve: () => approve({ variables }),
    reject: () => deny({ variables }),
    readStates,
  });

  return {
    loading: query.isLoading,
    query,
    approvableTimeEntries,
    approvableTimeEntriesByWeek,
    employeeName: fullName(person),
    date: period ? formatPayPeriod(period.startDate, period.endDate, period.payDate) : '',
    ...getApprovalTotals(approvableTimeEntries),
    ...decision,
    ...useKeyboard(),
  };
}
