import type { ErrorLike } from '@apollo/client';
import { use, useRef, useState } from 'react';
import { ApprovalAction } from '#/core/api/schema.generated';
import { useSureWrite } from '#/core/api/useSureWrite';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { notifyFailure } from '#/ui/notifyFailure';
import { useIsMounted } from '#/ui/useIsMounted';

/** What the timesheet says of an approval: whether the administrator can still decide on it, and who has. */
export interface DecidedState {
  id: string;
  canApprove: boolean;
  decisions: readonly DecisionTaken[] | null;
}

type DecisionTaken = {
  id: string;
  approvalActionId: ApprovalAction | null;
  hasBeenReset: boolean;
  actingUser: { id: string } | null;
} | null;

type Send = () => Promise<{ error?: ErrorLike }>;
/** What must be done first. Where it fails, nothing is decided. */
type Prepare = () => Promise<boolean>;

interface Options {
  /** The approvals that the decision covers. Without any there is nothing to decide. */
  states: readonly DecidedState[];
  /** Until when it can be rejected. Nothing bars the approval. */
  approveByLocal?: string | null;
  approve: Send;
  reject: Send;
  /** Reads the approvals anew from the server. */
  readStates: () => Promise<readonly DecidedState[] | undefined>;
}

export type Decision = ReturnType<typeof useDecision>;

/** Approves or rejects a timesheet once, and returns to the inbox when that is done. */
export function useDecision({ states, approveByLocal, approve, reject, readStates }: Options) {
  const navigation = useTypedNavigation();
  const isMounted = useIsMounted();
  const userId = use(UserContext)?.id;
  const isBusy = useRef(false);
  const [running, setRunning] = useState<ApprovalAction>();
  const write = useSureWrite<readonly DecidedState[]>();

  const decide = async (action: ApprovalAction, send: Send, prepare: Prepare) => {
    if (isBusy.current) return;
    isBusy.current = true;
    setRunning(action);
    const outcome = (await prepare()) && (await settle(action, send));
    if (outcome && outcome.type === 'done') {
      // It stays closed while it leaves.
      if (isMounted.current) navigation.goBack();
      return;
    }
    isBusy.current = false;
    setRunning(undefined);
    if (!outcome) return;
    notifyFailure(outcome, {
      failed: t('This timesheet is still undecided'),
      unknown: t('This timesheet may be decided'),
      page: t('Time sheet approvals'),
    });
  };

  const settle = (action: ApprovalAction, send: Send) =>
    write({
      known: states,
      send,
      look: async (before) => {
        const now = await readStates();
        if (!now) throw new Error('The timesheet is not there.');
        return isDecided({ before, now, action, userId });
      },
    });

  const isBarred = running !== undefined || states.length === 0;
  return {
    onApprove: (prepare: Prepare) => void decide(ApprovalAction.Approve, approve, prepare),
    onReject: (prepare: Prepare) => void decide(ApprovalAction.Deny, reject, prepare),
    isApproving: running === ApprovalAction.Approve,
    isRejecting: running === ApprovalAction.Deny,
    approveDisabled: isBarred,
    rejectDisabled: isBarred || Boolean(approveByLocal && readDate(approveByLocal) < new Date()),
  };
}

interface Comparison {
  before: readonly DecidedState[];
  now: readonly DecidedState[];
  action: ApprovalAction;
  userId?: string;
}

/** Whether each of the approvals has had this decision of the person's: a new one, or one that leaves nothing to decide. */
function isDecided({ before, now, action, userId }: Comparison): boolean {
  const known = new Set(before.flatMap(({ decisions }) => decisions?.map((decision) => decision?.id) ?? []));
  return before.every(({ id }) => {
    const state = now.find((one) => one.id === id);
    return (state?.decisions ?? []).some(
      (decision) =>
        decision?.approvalActionId === action &&
        decision.actingUser?.id === userId &&
        !decision.hasBeenReset &&
        (!state?.canApprove || !known.has(decision.id)),
    );
  });
}
