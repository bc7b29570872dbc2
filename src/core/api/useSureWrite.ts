import type { ErrorLike } from '@apollo/client';
import { useRef } from 'react';
import { isLost } from './errors';
import { findOut, type Outcome } from './findOut';

interface Write<Known, Done> {
  /** What the page knows. */
  known: Known;
  /** Whether it shows all that has come since the last try: then whoever tries again wants it twice. */
  isUpToDate?: boolean;
  send: () => Promise<{ error?: ErrorLike }>;
  /** Asks the server for what the write was to bring about, and wasn't there `before`. */
  look: (before: Known) => Promise<Done | undefined>;
}

/**
 * For what the server would carry out a second time: after a lost answer, the next try first looks for the one before.
 * What is done is known only where the answer got lost.
 */
export function useSureWrite<Known, Done>() {
  const doubted = useRef<{ before: Known }>(undefined);
  return async ({ known, isUpToDate, send, look }: Write<Known, Done>): Promise<Outcome<Done | undefined>> => {
    if (isUpToDate) doubted.current = undefined;
    const { before } = doubted.current ?? { before: known };
    const find = () => look(before);
    if (doubted.current) {
      const earlier = await findOut(undefined, find);
      if (earlier.type === 'done') doubted.current = undefined;
      if (earlier.type !== 'failed') return earlier;
    }
    const { error } = await send().catch((failure: ErrorLike) => ({ error: failure }));
    const outcome = error ? await findOut(error, find) : ({ type: 'done', done: undefined } as const);
    doubted.current = outcome.type !== 'done' && isLost(error) ? { before } : undefined;
    return outcome;
  };
}
