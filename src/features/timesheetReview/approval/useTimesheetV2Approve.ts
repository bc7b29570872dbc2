import { use, useMemo } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { UserContext } from '#/core/session/contexts';
import { fullName } from '#/core/utils/fullName';
import type { Reviewed } from '#/ui/approval/useDecision';
import { useAskWhenUncovered } from '#/ui/page/useAskWhenUncovered';
import {
  useApproveTimeV2ListMutation,
  useDenyTimeV2ListMutation,
  useGetEmployeeApprovalTimesheetV2Query,
} from '../operations.generated';
import {
  type ApprovalEntry,
  type ApprovalWeek,
  getApprovalTotals,
  groupApprovableEntries,
  listApprovalStates,
  readEmptySheet,
  readView,
} from './approvalWeeks';
import { describeEntry } from './describeEntry';
import { formatPayPeriod } from './formatPayPeriod';
import { useDecision } from './useDecision';
import { useKeyboard } from './useKeyboard';
import { useTimesheetV2ApprovalComment } from './useTimesheetV2ApprovalComment';

const refetchQueries = ['GetTimesheetV2ApprovalInboxItems', 'GetEmployeeApprovalTimesheetV2'] as const;
const options = { refetchQueries, awaitRefetchQueries: true };

const listApprovable = (weeks: readonly ApprovalWeek[]) =>
  weeks.flatMap(({ days }) => days.flatMap(({ entries }) => entries));

/** What a decision rests on. */
const review = (entries: readonly ApprovalEntry[], emptySheet: Reviewed['states']): Reviewed => ({
  states: [...listApprovalStates(entries), ...emptySheet],
  facts: { cards: entries.map(describeEntry), totals: getApprovalTotals(entries) },
});

/** One employee's timesheet, with the hours on which the administrator decides. */
export function useTimesheetV2Approve() {
  const { orgId, employeeId, payPeriodId, approvalStateIds } = useRouteParams(ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN);
  const query = useGetEmployeeApprovalTimesheetV2Query({
    // A month of entries, of which other pages need but a few fields: in the cache each would replace the other's.
    fetchPolicy: 'no-cache',
    // What is read before a decision must not join a request that has left before.
    context: { queryDeduplication: false },
    variables: orgId && employeeId && payPeriodId ? { orgId, employeeId, payPeriodId } : skipToken,
  });
  useAskWhenUncovered(query);
  const view = readView(query.data);
  const approvableTimeEntriesByWeek = useMemo(
    () => (view ? groupApprovableEntries(view, approvalStateIds) : []),
    [view, approvalStateIds],
  );
  const approvableTimeEntries = listApprovable(approvableTimeEntriesByWeek);

  const sheet = view?.currentTimeSheets.find(({ id }) => id === view.primaryTimeSheet?.id);
  // Somebody who only stands in for others has a membership, but no record as an employee.
  const person = sheet?.employee?.employee ?? sheet?.employee;
  const period = sheet?.payPeriod;

  const userId = use(UserContext)?.id;
  const seen = review(approvableTimeEntries, view ? readEmptySheet(view, approvalStateIds, userId) : []);
  const variables = { approvalStateUpdateInput: seen.states.map(({ id }) => ({ approvalStateId: id })) };
  const [approve] = useApproveTimeV2ListMutation(options);
  const [deny] = useDenyTimeV2ListMutation(options);
  const commentForm = useTimesheetV2ApprovalComment(approvableTimeEntries, seen.states[0]?.id);
  const decision = useDecision({
    seen,
    read: async () => {
      // The decision waits for it also when its page has been left.
      const now = readView((await query.observable.refetch().retain()).data);
      if (!now) throw new Error('The timesheet is not there.');
      const entries = listApprovable(groupApprovableEntries(now, approvalStateIds));
      return review(entries, readEmptySheet(now, approvalStateIds, userId));
    },
    comment: commentForm.postCommentLoading ? '' : commentForm.comment,
    approveByLocal: period?.approveByLocal,
    approve: () => approve({ variables }),
    reject: () => deny({ variables }),
  });

  return {
    loading: query.isLoading,
    query,
    approvableTimeEntries,
    approvableTimeEntriesByWeek,
    employeeName: fullName(person),
    date: period ? formatPayPeriod(period.startDate, period.endDate, period.payDate) : '',
    ...getApprovalTotals(approvableTimeEntries),
    commentForm,
    ...decision,
    ...useKeyboard(),
  };
}
