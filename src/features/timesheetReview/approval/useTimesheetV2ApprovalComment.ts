import { useUpdateTimesheetV2ApprovalCommentMutation } from '../operations.generated';
import type { ApprovalEntry } from './approvalWeeks';
import { type ApprovalComment, useCommentForm } from './useCommentForm';

const refetchQueries = ['GetEmployeeApprovalTimesheetV2'] as const;

interface CommentedState {
  id: string;
  comments: readonly (ApprovalComment | null)[] | null;
}

/** The comments on what is to be decided: those of the first entry stand for all. */
export function useTimesheetV2ApprovalComment(
  approvableTimeEntries: readonly ApprovalEntry[],
  readStates: () => Promise<readonly CommentedState[] | undefined>,
) {
  const [sendComment] = useUpdateTimesheetV2ApprovalCommentMutation({ refetchQueries });
  const state = approvableTimeEntries[0]?.timeEntry?.approvalState;
  return useCommentForm({
    state,
    send: (approvalComment) => sendComment({ variables: { approvalComment } }),
    readComments: async () => (await readStates())?.find(({ id }) => id === state?.id)?.comments,
  });
}
