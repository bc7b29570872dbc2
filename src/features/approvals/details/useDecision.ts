import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { use, useState } from 'react';
import { findOut, type Outcome } from '#/core/api/findOut';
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
  /** Whether they are those of the last reading. */
  isUpToDate: boolean;
  /** Reads the request again. */
  reload: () => Promise<{ decisions: readonly ApprovalDecision[] }>;
  /** What must be done first. Where it fails, nothing is decided. */
  prepare: () => Promise<boolean>;
}

/** The decisions on their way, also from pages that were left, by the state that they decide on. */
const underWay = new Map<string, Promise<boolean>>();

/** Decides on a request and leaves it. */
export function useDecision({ approvalStateId, decisions, isUpToDate, reload, prepare }: Asked) {
  const client = useApolloClient();
  const userId = use(UserContext)?.id;
  const navigation = useTypedNavigation();
  const isMounted = useIsMounted();
  const [approve] = useApproveMutation();
  const [deny] = useDenyMutation();
  const [deciding, setDeciding] = useState<typeof Approve | typeof Deny>();

  /** The decisions before one of which nobody knows whether it was taken, until the request is read again. */
  const [beforeLost, setBeforeLost] = useState<typeof decisions>();
  if (beforeLost && isUpToDate) setBeforeLost(undefined);

  const send = async (action: typeof Approve | typeof Deny): Promise<Outcome<unknown>> => {
    const known = beforeLost ?? decisions;
    const findOwn = async () =>
      (await reload()).decisions.find(
        ({ id, actingUser }) => actingUser?.id === userId && !known.some((one) => one?.id === id),
      );
    if (beforeLost) {
      // Whoever may also take the next step would take it unseen.
      const earlier = await findOut(undefined, findOwn);
      if (earlier.type === 'unknown') return earlier;
      if (earlier.type === 'done') return earlier.done.approvalActionId === action ? earlier : { type: 'failed' };
    }
    let failure: ErrorLike | undefined;
    const { data } = await (action === Approve ? approve : deny)({
      variables: { approvalState: { approvalStateId } },
      onError: (error) => {
        failure = error;
      },
    });
    if (data) return { type: 'done', done: data };
    const outcome = await findOut(failure, async () => {
      const own = await findOwn();
      return own?.approvalActionId === action ? own : undefined;
    });
    if (outcome.type === 'unknown') setBeforeLost(known);
    return outcome;
  };

  /** Answers whether the page is done with. */
  const take = async (action: typeof Approve | typeof Deny) => {
    const outcome = (await prepare()) && (await send(action));
    if (!outcome) return false;
    if (outcome.type === 'done') {
      void refetch(client, ['GetApprovalInboxItems', 'GetCountOfAbsVacNeedingApproval']);
      // Whoever has gone on meanwhile stays where they are.
      if (isMounted.current) navigation.goBack();
      return true;
    }
    notifyFailure(outcome, {
      failed: t(action === Approve ? 'Request not approved' : 'Request not denied'),
      unknown: t(action === Approve ? 'This request may be approved' : 'This request may be denied'),
      page: t('approvalsInbox'),
    });
    return false;
  };

  const decide = async (action: typeof Approve | typeof Deny) => {
    setDeciding(action);
    const earlier = underWay.get(approvalStateId);
    if (earlier) {
      // The request was left and opened again: another decision would be on its next step, and nobody has seen that.
      await earlier;
      await reload().catch(() => {});
    } else {
      const own = take(action).finally(() => underWay.delete(approvalStateId));
      underWay.set(approvalStateId, own);
      if (await own) return;
    }
    setDeciding(undefined);
  };

  return { deciding, onApprove: () => decide(Approve), onDeny: () => decide(Deny) };
}
