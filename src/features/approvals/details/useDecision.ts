/*
 * Binds the shared decision flow to the approve and deny mutations of a request. Both returned
 * handlers go through the same `decide`, which gets from here the mutation to send, the texts for
 * a failed or an unknown result, and the refetch of the inbox items and their count.
 */
import { useApolloClient } from '@apollo/client/react';
import { refetch } from '#/core/api/refetch';
import { ApprovalAction } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { useDecision as useAnyDecision } from '#/ui/approval/useDecision';
import { useApproveMutation, useDenyMutation } from '../operations.generated';

const { Approve, Deny } = ApprovalAction;

interface Asked extends Pick<Parameters<typeof useAnyDecision>[0], 'seen' | 'read' | 'comment'> {
  /** Whether the page shows the last reading. */
  isUpToDate: boolean;
}

/** Decides on a request and leaves it. */
export function useDecision(asked: Asked) {
  const client = useApolloClient();
  const [approve] = useApproveMutation();
  const [deny] = useDenyMutation();
  // The first of the seen states gives the id that both mutations carry.
  const approvalStateId = asked.seen.states[0]?.id ?? '';
  const { deciding, decide } = useAnyDecision({
    ...asked,
    // Both mutations take the same variables, so the action only picks the function.
    send: (action) => (action === Approve ? approve : deny)({ variables: { approvalState: { approvalStateId } } }),
    onDone: () => void refetch(client, ['GetApprovalInboxItems', 'GetCountOfAbsVacNeedingApproval']),
    texts: (action) => ({
      failed: t(action === Approve ? 'Request not approved' : 'Request not denied'),
      unknown: t(action === Approve ? 'This request may have been approved' : 'This request may have been denied'),
      page: t('approvalsInbox'),
    }),
  });
  return { deciding, onApprove: () => decide(Approve), onDeny: () => decide(Deny) };
}
