/*
 * Connects the comment form to the timesheet query and the comment mutation. It picks the approval
 * state to comment on, and gives the form one function to send and one to read that state's
 * comments again.
 */
import { useApolloClient } from '@apollo/client/react';
import { ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import {
  GetEmployeeApprovalTimesheetV2Document,
  useUpdateTimesheetV2ApprovalCommentMutation,
} from '../operations.generated';
import { type ApprovalEntry, listApprovalStates, listEntries, readView } from './approvalWeeks';
import { useCommentForm } from './useCommentForm';

/**
 * Named so that Apollo reads the open sheet again after a comment. The mutation does not wait for
 * that, so a comment can count as sent although the reading fails.
 */
const refetchQueries = ['GetEmployeeApprovalTimesheetV2'] as const;

/** The comments on what is to be decided: those of the first entry stand for all, or of a sheet without hours its own. */
export function useTimesheetV2ApprovalComment(approvableTimeEntries: readonly ApprovalEntry[], ownStateId?: string) {
  const client = useApolloClient();
  const { orgId, employeeId, payPeriodId } = useRouteParams(ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN);
  const [sendComment] = useUpdateTimesheetV2ApprovalCommentMutation({ refetchQueries });
  const own = ownStateId ? { id: ownStateId, comments: null } : undefined;
  const state = approvableTimeEntries[0]?.timeEntry?.approvalState ?? own;
  return useCommentForm({
    state,
    send: (approvalComment) => sendComment({ variables: { approvalComment } }),
    async readComments() {
      // Goes past the cache, since this must show whether the comment has reached the server.
      const { data } = await client.query({
        query: GetEmployeeApprovalTimesheetV2Document,
        variables: { orgId, employeeId, payPeriodId },
        fetchPolicy: 'no-cache',
      });
      const view = readView(data);
      return view && listApprovalStates(listEntries(view)).find(({ id }) => id === state?.id)?.comments;
    },
  });
}
