import { useApolloClient } from '@apollo/client/react';
import { refetch } from '#/core/api/refetch';
import { ApprovalAction } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { type DecidedState, useDecision as useAnyDecision } from '#/ui/approval/useDecision';
import { useApproveMutation, useDenyMutation } from '../operations.generated';

const { Approve, Deny } = ApprovalAction;

interface Asked {
  approvalStateId: string;
  /** Those that are known until now. */
  decisions: NonNullable<DecidedState['decisions']>;
  /** Whether they are those of the last reading. */
  isUpToDate: boolean;
  /** Reads the request again. */
  reload: () => Promise<{ decisions: NonNullable<DecidedState['decisions']> }>;
  /** What must be done first. Where it fails, nothing is decided. */
  prepare: () => Promise<boolean>;
}

/** Decides on a request and leaves it. */
export function useDecision({ approvalStateId, decisions, isUpToDate, reload, prepare }: Asked) {
  const client = useApolloClient();
  const [approve] = useApproveMutation();
  const [deny] = useDenyMutation();
  const { deciding, decide } = useAnyDecision({
    states: [{ id: approvalStateId, decisions }],
    isUpToDate,
    readStates: async () => [{ id: approvalStateId, decisions: (await reload()).decisions }],
    send: (action) => (action === Approve ? approve : deny)({ variables: { approvalState: { approvalStateId } } }),
    onDone: () => void refetch(client, ['GetApprovalInboxItems', 'GetCountOfAbsVacNeedingApproval']),
    texts: (action) => ({
      failed: t(action === Approve ? 'Request not approved' : 'Request not denied'),
      unknown: t(action === Approve ? 'This request may have been approved' : 'This request may have been denied'),
      page: t('approvalsInbox'),
    }),
  });
  return { deciding, onApprove: () => decide(Approve, prepare), onDeny: () => decide(Deny, prepare) };
}
