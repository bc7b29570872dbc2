/*
 * Connects the shared comment form to the approval of the opened timesheet. Sending goes through
 * the comment mutation, reading through a fresh query of the same timesheet.
 */
import { useApolloClient } from '@apollo/client/react';
import { ADMIN_APPROVE_TIME_TIMESHET_SCREEN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useCommentMutation } from '#/features/approvals';
import { useCommentForm } from '../../approval/useCommentForm';
import { GetEmployeeApprovalTimesheetDocument } from '../../operations.generated';
import { findApprovable, type ReviewedEntry, readSheet } from './reviewedEntries';

/**
 * Sending a comment reloads the timesheet, so the page shows it among the others.
 */
const refetchQueries = ['GetEmployeeApprovalTimesheet'] as const;

/** The comments on the approval to which the entries belong. */
export function useComment({ approvableTimeEntries }: { approvableTimeEntries: readonly ReviewedEntry[] }) {
  const client = useApolloClient();
  const { orgId, employeeId, payPeriodId } = useRouteParams(ADMIN_APPROVE_TIME_TIMESHET_SCREEN);
  const [sendComment] = useCommentMutation({ refetchQueries });
  // The first entry is enough: the caller passes entries filtered by one approval id, so they
  // share it. Without entries there is no state.
  const state = approvableTimeEntries[0]?.approvalState;
  return useCommentForm({
    state,
    send: (approvalComment) => sendComment({ variables: { approvalComment } }),
    async readComments() {
      // Asks the server even if the timesheet is cached, since the cache may lack a comment that
      // was just sent.
      const { data } = await client.query({
        query: GetEmployeeApprovalTimesheetDocument,
        variables: { orgId, employeeId, payPeriodId },
        fetchPolicy: 'network-only',
      });
      // Undefined if no entry of this approval is left in the fresh answer.
      return findApprovable(readSheet(data), state?.id ?? '')[0]?.approvalState?.comments;
    },
  });
}
