import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { use, useState } from 'react';
import { findOut } from '#/core/api/findOut';
import { refetch } from '#/core/api/refetch';
import { ApprovalAction } from '#/core/api/schema.generated';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { useIsMounted } from '#/ui/useIsMounted';
import type { ApprovalDecision } from '../comments/getAllCommentsAndDecisions';
import { useApproveMutation, useDenyMutation } from '../operations.generated';

const { Approve, Deny } = ApprovalAction;

interface Asked {
  approvalStateId: string;
  /** Those that are known until now. */
  decisions: readonly (ApprovalDecision | null)[];
  /** Reads the request again. */
  reload: () => Promise<{ decisions: readonly ApprovalDecision[] }>;
  /** What must be done first. Where it fails, nothing is decided. */
  prepare: () => Promise<boolean>;
}

/** Decides on a request and leaves it. */
export function useDecision({ approvalStateId, decisions, reload, prepare }: Asked) {
  const client = useApolloClient();
  const userId = use(UserContext)?.id;
  const navigation = useTypedNavigation();
  const isMounted = useIsMounted();
  const [approve] = useApproveMutation();
  const [deny] = useDenyMutation();
  const [deciding, setDeciding] = useState<typeof Approve | typeof Deny>();

  const send = async (action: typeof Approve | typeof Deny) => {
    let failure: ErrorLike | undefined;
    const { data } = await (action === Approve ? approve : deny)({
      variables: { approvalState: { approvalStateId } },
      onError: (error) => {
        failure = error;
      },
    });
    if (data) return { type: 'done', done: true } as const;
    const isOwn = ({ id, approvalActionId, actingUser }: ApprovalDecision) =>
      approvalActionId === action && actingUser?.id === userId && !decisions.some((known) => known?.id === id);
    return findOut(failure, async () => (await reload()).decisions.some(isOwn) || undefined);
  };

  const decide = async (action: typeof Approve | typeof Deny) => {
    setDeciding(action);
    const outcome = (await prepare()) && (await send(action));
    if (outcome && outcome.type === 'done') {
      void refetch(client, ['GetApprovalInboxItems', 'GetCountOfAbsVacNeedingApproval']);
      // Whoever has gone on meanwhile stays where they are.
      if (isMounted.current) navigation.goBack();
      return;
    }
    setDeciding(undefined);
    if (!outcome) return;
    notifyFailure(outcome, {
      failed: t(action === Approve ? 'Request not approved' : 'Request not denied'),
      unknown: t(action === Approve ? 'This request may be approved' : 'This request may be denied'),
      page: t('approvalsInbox'),
    });
  };

  return { deciding, onApprove: () => decide(Approve), onDeny: () => decide(Deny) };
}
