import { errorText, hasSenderLeft, isLost } from './errors';
import { untilPagesKnow } from './refetch';

/** What has become of a write. */
export type Outcome<Done> =
  | { type: 'done'; done: Done }
  /** The reason is a text for people, when the server gave one. */
  | { type: 'failed'; reason?: string }
  /** Its answer got lost, and the server can't be asked now either. */
  | { type: 'unknown' }
  /** Whoever sent it doesn't use the phone any more: it is nobody else's business. */
  | { type: 'left' };

/**
 * For a write that didn't succeed by its own answer. It may still have been carried out: this one, with its answer lost,
 * or one before it, which the server now holds against the second try. `look` asks the server what is so. It gives a
 * record that wasn't there before and `holds` everything that was sent, nothing when there is none, and rejects when it
 * gets no answer.
 */
export async function findOut<Done>(failure: unknown, look: () => Promise<Done | undefined>): Promise<Outcome<Done>> {
  if (hasSenderLeft(failure)) return { type: 'left' };
  let isSenderGone = false;
  const seen = await look().then(
    (done) => ({ done }),
    (error) => {
      isSenderGone = hasSenderLeft(error);
      return undefined;
    },
  );
  if (isSenderGone) return { type: 'left' };
  await untilPagesKnow();
  if (seen?.done !== undefined) return { type: 'done', done: seen.done };
  if (failure && !isLost(failure)) return { type: 'failed', reason: errorText(failure) };
  return seen ? { type: 'failed' } : { type: 'unknown' };
}
