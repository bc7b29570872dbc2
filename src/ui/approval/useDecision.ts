import type { ErrorLike } from '@apollo/client';
import { CommonActions } from '@react-navigation/native';
import { use, useRef, useState } from 'react';
import { Alert } from 'react-native';
import { ApprovalAction } from '#/core/api/schema.generated';
import { useSureWrite } from '#/core/api/useSureWrite';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { announce } from '../announce';
import { notifyFailure } from '../notifyFailure';
import { useAskToLeave } from '../page/useAskToLeave';
import { useIsMounted } from '../useIsMounted';
import { CHANGED, checkSeen } from './checkSeen';

type Decided = typeof ApprovalAction.Approve | typeof ApprovalAction.Deny;

/** An approval, with the decisions that have been taken on it and what was said about it. */
export interface DecidedState {
  id: string;
  decisions: readonly DecisionTaken[] | null;
  comments: readonly ({ id: string; actingUser: { id: string } | null } | null)[] | null;
}

type DecisionTaken = {
  id: string;
  approvalActionId: ApprovalAction | null;
  actingUser: { id: string } | null;
} | null;

/** What is decided on. */
export interface Reviewed {
  states: readonly DecidedState[];
  /** What the page shows beside them: days and hours, reasons, notes. */
  facts: unknown;
}

interface Options {
  /** As the page shows it. */
  seen: Reviewed;
  /** On a page that tells who has decided: whether it is as of after the last try. */
  isUpToDate?: boolean;
  /** Reads it anew from the server, and shows it. */
  read: () => Promise<Reviewed>;
  /** What stands in the field for a comment, and isn't on its way. */
  comment: string;
  send: (action: Decided) => Promise<{ error?: ErrorLike }>;
  onDone?: () => void;
  texts: (action: Decided) => Parameters<typeof notifyFailure>[1];
}

/** The decisions on their way, also from pages that were left, by what they decide on. */
const underWay = new Map<string, { action: Decided; isDone: Promise<boolean> }>();

/**
 * Decides once, on what the page shows, and leaves the page. Whoever may also take the next step would otherwise take it
 * unseen: by a second tap, after a lost answer, on a page that was left and opened again, or after a colleague.
 */
export function useDecision({ seen, isUpToDate, read, comment, send, onDone, texts }: Options) {
  const navigation = useTypedNavigation();
  const isMounted = useIsMounted();
  const userId = use(UserContext)?.id;
  const write = useSureWrite<readonly DecidedState[], ApprovalAction>();
  const isBusy = useRef(false);
  const [deciding, setDeciding] = useState<Decided>();
  const isCommentUnsent = comment.trim() !== '';
  // The decision has asked already.
  useAskToLeave(isCommentUnsent && !deciding, askAboutComment);

  // Whoever has gone on meanwhile stays where they are.
  const leave = () => {
    // Another request may lie over this one.
    if (isMounted.current) navigation.dispatch({ ...CommonActions.goBack(), target: navigation.getState().key });
  };

  /** Without the person's own comments: the page may not have read them yet. */
  const compared = ({ states, facts }: Reviewed) => ({
    facts,
    states: states.map(({ id, decisions, comments }) => ({
      id,
      decisions: decisions?.map((one) => one?.id),
      comments: comments?.filter((one) => one?.actingUser?.id !== userId).map((one) => one?.id),
    })),
  });

  const settle = async (action: Decided) => {
    let isHeldBack = false;
    const outcome = await write({
      known: seen.states,
      isUpToDate,
      send: async () => {
        isHeldBack = true;
        await checkSeen({ seen: compared(seen), read: async () => compared(await read()) });
        isHeldBack = false;
        return send(action);
      },
      look: async (before) =>
        isHeldBack ? undefined : findNewDecision({ before, now: (await read()).states, userId }),
    });
    const isOther = outcome.type === 'done' && outcome.done && outcome.done !== action;
    return isOther ? ({ type: 'failed', reason: CHANGED } as const) : outcome;
  };

  /** Answers whether the page is done with. */
  const take = async (action: Decided) => {
    const outcome = await settle(action);
    if (outcome.type !== 'done') {
      notifyFailure(outcome, texts(action));
      return false;
    }
    onDone?.();
    leave();
    // The list behind the page only shows it.
    announce(t(action === ApprovalAction.Approve ? 'Approved' : 'Denied'));
    return true;
  };

  const decideNow = async (action: Decided) => {
    if (isBusy.current) return;
    isBusy.current = true;
    setDeciding(action);
    const key = seen.states.map(({ id }) => id).join();
    const earlier = underWay.get(key);
    if (earlier) {
      const isDone = await earlier.isDone;
      // Nothing on the page would tell.
      if (isDone && earlier.action === action && isUpToDate === undefined) return leave();
      await read().catch(() => {});
    } else {
      const isDone = take(action).finally(() => underWay.delete(key));
      underWay.set(key, { action, isDone });
      // The page stays closed while it leaves.
      if (await isDone) return;
    }
    isBusy.current = false;
    setDeciding(undefined);
  };

  const decide = (action: Decided) => {
    if (isCommentUnsent) askAboutComment(() => void decideNow(action));
    else void decideNow(action);
  };
  return { deciding, decide };
}

/** Only "Send" sends a comment. */
const askAboutComment = (goOn: () => void) =>
  Alert.alert(t('Your comment has not been sent'), t('It will be lost when this page closes.'), [
    { text: t('Cancel'), style: 'cancel' },
    { text: t('Continue without it'), onPress: goOn },
  ]);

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
