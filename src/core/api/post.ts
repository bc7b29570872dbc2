import { serverWasLost, serverWasReached } from './connection';
import { encodeForm } from './encodeForm';
import { isLost, RequestError, toRequestError, unsuccessful } from './errors';
import { timeLimit } from './timeLimit';

type Request = Omit<RequestInit, 'method'>;

/**
 * Posts what the GraphQL client doesn't: to other servers, files, or while no screen is open. The answer is JSON, or
 * nothing at all. Whatever goes wrong, it fails with a `RequestError`.
 */
export const post = <Answer>(address: string, request?: Request) =>
  send<Answer>(address, { ...request, method: 'POST' });

/** Reads what the server publishes outside GraphQL. It answers and fails like `post`. */
export const get = <Answer>(address: string, request?: Request) => send<Answer>(address, { ...request, method: 'GET' });

async function send<Answer>(address: string, request: RequestInit) {
  try {
    const response = await fetch(address, { signal: timeLimit(), ...(await encodeForm(request)) });
    const { status } = response;
    const body = await response.text();
    if (!response.ok) throw unsuccessful(status, body);
    const answer = readAnswer(body) as Answer;
    serverWasReached();
    return { status, answer };
  } catch (cause) {
    const error = toRequestError(cause);
    if (isLost(error)) serverWasLost();
    throw error;
  }
}

/** Some of what is written is acknowledged without a word. A network's own sign-in page also answers with success. */
function readAnswer(body: string): unknown {
  if (!body) return undefined;
  try {
    return JSON.parse(body);
  } catch (cause) {
    throw new RequestError('unreadable', undefined, { cause });
  }
}
