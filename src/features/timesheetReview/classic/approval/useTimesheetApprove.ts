/*
 * Supplies the approval page of one timesheet with its data, figures, comments and decision. The
 * route names the employee, the pay period and the approval; one query reads the whole period, and
 * the entries of that approval are picked from it. What is on screen and what is read again before
 * a decision both pass through review, so that like is compared with like. Approving or rejecting
 * then sends just the id of the approval.
 */
import { useMemo } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { ADMIN_APPROVE_TIME_TIMESHET_SCREEN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { getTimeEntryTotals, sumHours } from '#/core/time/timeEntryTotals';
import { fullName } from '#/core/utils/fullName';
import { useApproveMutation, useDenyMutation } from '#/features/approvals';
import type { Reviewed } from '#/ui/approval/useDecision';
import { useAskWhenUncovered } from '#/ui/page/useAskWhenUncovered';
import { formatPayPeriod } from '../../approval/formatPayPeriod';
import { useDecision } from '../../approval/useDecision';
import { useKeyboard } from '../../approval/useKeyboard';
import { useGetEmployeeApprovalTimesheetQuery } from '../../operations.generated';
import { describeEntry } from './describeEntry';
import {
  findApprovable,
  getGroupedReportByWeek,
  getGroupedTimeEntryCategories,
  type ReviewedEntry,
  readSheet,
} from './reviewedEntries';
import { useComment } from './useComment';

/**
 * The mutations finish only after the sheet and the inbox have been read again, so whoever waits
 * for a decision finds the inbox without the decided sheet.
 */
const afterDecision = {
  refetchQueries: ['GetEmployeeApprovalTimesheet', 'GetTimesheetApprovalInboxItems'],
  awaitRefetchQueries: true,
} as const;

/** What a decision rests on. */
const review = (entries: readonly ReviewedEntry[]): Reviewed => ({
  states: entries[0]?.approvalState ? [entries[0].approvalState] : [],
  facts: {
    cards: entries.map(describeEntry),
    regular: sumHours(entries, 'regularTimeDuration'),
    overtime: sumHours(entries, 'overtimeDuration'),
  },
});

/** One employee's timesheet, with the entries that belong to the approval to be decided. */
export function useTimesheetApprove() {
  // Despite its name, approvalInboxTimeEntryId is compared with the id of an entry's approval
  // state, not with that of an entry.
  const { orgId, employeeId, payPeriodId, approvalInboxTimeEntryId } = useRouteParams(
    ADMIN_APPROVE_TIME_TIMESHET_SCREEN,
  );
  // Sends nothing until all three ids are there.
  const query = useGetEmployeeApprovalTimesheetQuery({
    fetchPolicy: 'network-only',
    // What is read before a decision must not join a request that has left before.
    context: { queryDeduplication: false },
    variables: orgId && employeeId && payPeriodId ? { orgId, employeeId, payPeriodId } : skipToken,
  });
  useAskWhenUncovered(query);
  const timesheet = readSheet(query.data);
  // Totals and categories count the approval's entries only; the weekly report takes the whole
  // timesheet. A new reading or another approval recomputes them.
  const { approvableTimeEntries, ...figures } = useMemo(() => {
    const entries = findApprovable(timesheet, approvalInboxTimeEntryId);
    return {
      approvableTimeEntries: entries,
      ...getTimeEntryTotals(entries),
      groupedTimeEntryCategories: getGroupedTimeEntryCategories(entries),
      grouppedReportByWeek: timesheet && getGroupedReportByWeek(timesheet),
    };
  }, [timesheet, approvalInboxTimeEntryId]);
  // Taken from the entries that were read, so it is there only once one of them belongs to the
  // approval.
  const approvalStateId = approvableTimeEntries[0]?.approvalState?.id ?? '';
  const variables = { approvalState: { approvalStateId } };
  const [approve] = useApproveMutation(afterDecision);
  const [deny] = useDenyMutation(afterDecision);
  const commentForm = useComment({ approvableTimeEntries });
  const { employee, payPeriod } = timesheet ?? {};
  // Later spreads win over earlier keys of the same name, so the order of figures, decision and
  // keyboard matters. While a comment is being posted, the decision is handed an empty one.
  return {
    loading: query.isLoading,
    query,
    approvableTimeEntries,
    ...figures,
    employeeName: fullName(employee),
    date: payPeriod ? formatPayPeriod(payPeriod.startDate, payPeriod.endDate, payPeriod.payDate) : '',
    commentForm,
    ...useDecision({
      seen: review(approvableTimeEntries),
      // If an end was moved to 11:45 PM meanwhile, the card text read here differs from the one
      // seen, and the page reports a change instead of approving.
      read: async () => {
        // The decision waits for it also when its page has been left.
        const now = readSheet((await query.observable.refetch().retain()).data);
        // Without this an absent timesheet would pass for one with no entries.
        if (!now) throw new Error('The timesheet is not there.');
        // Filters by the approval from the route, as the entries on screen were, so entries that
        // joined or left it show up as a difference.
        return review(findApprovable(now, approvalInboxTimeEntryId));
      },
      comment: commentForm.postCommentLoading ? '' : commentForm.comment,
      approveByLocal: payPeriod?.approveByLocal,
      approve: () => approve({ variables }),
      reject: () => deny({ variables }),
    }),
    ...useKeyboard(),
  };
}
