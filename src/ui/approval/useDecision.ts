import type { ErrorLike } from '@apollo/client';
import { use, useRef, useState } from 'react';
import type { ApprovalAction } from '#/core/api/schema.generated';
import { useSureWrite } from '#/core/api/useSureWrite';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { notifyFailure } from '../notifyFailure';
import { useIsMounted } from '../useIsMounted';

type Decided = typeof ApprovalAction.Approve | typeof ApprovalAction.Deny;

/** An approval, with the decisions that have been taken on it. */
export interface DecidedState {
  id: string;
  decisions: readonly DecisionTaken[] | null;
}

type DecisionTaken = {
  id: string;
  approvalActionId: ApprovalAction | null;
  actingUser: { id: string } | null;
} | null;

interface Options {
  /** What is decided on, as the page shows it. */
  states: readonly DecidedState[];
  /** On a page that tells who has decided: whether it is as of after the last try. */
  isUpToDate?: boolean;
  /** Reads it anew from the server. */
  readStates: () => Promise<readonly DecidedState[] | undefined>;
  send: (action: Decided) => Promise<{ error?: ErrorLike }>;
  onDone?: () => void;
  texts: (action: Decided) => Parameters<typeof notifyFailure>[1];
}

/** The decisions on their way, also from pages that were left, by what they decide on. */
const underWay = new Map<string, { action: Decided; isDone: Promise<boolean> }>();

/**
 * Decides once and leaves the page. Whoever may also take the next step would otherwise take it unseen: by a second tap,
 * after a lost answer, or on a page that was left and opened again.
 */
export function useDecision({ states, isUpToDate, readStates, send, onDone, texts }: Options) {
  const navigation = useTypedNavigation();
  const isMounted = useIsMounted();
  const userId = use(UserContext)?.id;
  const write = useSureWrite<readonly DecidedState[], ApprovalAction>();
  const isBusy = useRef(false);
  const [deciding, setDeciding] = useState<Decided>();

  // Whoever has gone on meanwhile stays where they are.
  const leave = () => {
    if (isMounted.current) navigation.goBack();
  };

  const settle = async (action: Decided) => {
    const outcome = await write({
      known: states,
      isUpToDate,
      send: () => send(action),
      look: async (before) => {
        const now = await readStates();
        if (!now) throw new Error('The approvals are not there.');
        return findNewDecision({ before, now, userId });
      },
    });
    const isOther = outcome.type === 'done' && outcome.done && outcome.done !== action;
    return isOther ? ({ type: 'failed' } as const) : outcome;
  };

  /** Answers whether the page is done with. */
  const take = async (action: Decided, prepare: () => Promise<boolean>) => {
    const outcome = (await prepare()) && (await settle(action));
    if (!outcome) return false;
    if (outcome.type !== 'done') {
      notifyFailure(outcome, texts(action));
      return false;
    }
    onDone?.();
    leave();
    return true;
  };

  /** Nothing is decided where `prepare` fails. */
  const decide = async (action: Decided, prepare: () => Promise<boolean>) => {
    if (isBusy.current) return;
    isBusy.current = true;
    setDeciding(action);
    const key = states.map(({ id }) => id).join();
    const earlier = underWay.get(key);
    if (earlier) {
      const isDone = await earlier.isDone;
      // Nothing on the page would tell.
      if (isDone && earlier.action === action && isUpToDate === undefined) return leave();
      await readStates().catch(() => {});
    } else {
      const isDone = take(action, prepare).finally(() => underWay.delete(key));
      underWay.set(key, { action, isDone });
      // The page stays closed while it leaves.
      if (await isDone) return;
    }
    isBusy.current = false;
    setDeciding(undefined);
  };
  return { deciding, decide };
}

interface Comparison {
  before: readonly DecidedState[];
  now: readonly DecidedState[];
  userId?: string;
}

/** What the person has decided on all of them since. */
function findNewDecision({ before, now, userId }: Comparison) {
  const found = before.map(({ id, decisions }) =>
    now
      .find((state) => state.id === id)
      ?.decisions?.find((one) => one?.actingUser?.id === userId && !decisions?.some((known) => known?.id === one?.id)),
  );
  return found.every(Boolean) ? (found[0]?.approvalActionId ?? undefined) : undefined;
}
