import { InvariantError } from '@apollo/client/utilities/invariant';
import { RequestError } from './errors';

/**
 * What has become of a request is told only to who sent it, and nothing follows from it for the next person. Nor may it go
 * out in their name: what has waited for a token calls `check` before it leaves.
 */
export async function answerSender<Answer>(getSender: () => string, send: (check: () => void) => Promise<Answer>) {
  const sender = getSender();
  const check = () => {
    if (getSender() !== sender) throw new RequestError('left');
  };
  const [outcome] = await Promise.allSettled([send(check)]);
  check();
  if (outcome.status === 'fulfilled') return outcome.value;
  // The client breaks off its questions a moment before the sign-out.
  throw outcome.reason instanceof InvariantError ? new RequestError('left') : outcome.reason;
}
