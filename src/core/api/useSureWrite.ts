import type { ErrorLike } from '@apollo/client';
import { useRef } from 'react';
import { isLost } from './errors';
import { findOut, type Outcome } from './findOut';

interface Write<Known> {
  /** What the page knew until now. */
  known: Known;
  send: () => Promise<{ error?: ErrorLike }>;
  /** Asks the server whether that has come which wasn't there `before`. */
  look: (before: Known) => Promise<boolean>;
}

/** For what the server would carry out a second time: after a lost answer, the next try first looks for the one before. */
export function useSureWrite<Known>() {
  const doubted = useRef<{ before: Known }>(undefined);
  return async ({ known, send, look }: Write<Known>): Promise<Outcome<true>> => {
    const { before } = doubted.current ?? { before: known };
    const find = async () => (await look(before)) || undefined;
    if (doubted.current) {
      const earlier = await findOut(undefined, find);
      if (earlier.type === 'done') doubted.current = undefined;
      if (earlier.type !== 'failed') return earlier;
    }
    const { error } = await send().catch((failure: ErrorLike) => ({ error: failure }));
    const outcome: Outcome<true> = error ? await findOut(error, find) : { type: 'done', done: true };
    doubted.current = outcome.type !== 'done' && isLost(error) ? { before } : undefined;
    return outcome;
  };
}
