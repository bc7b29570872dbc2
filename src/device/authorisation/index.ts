import { AuthRequest, type AuthRequestConfig } from 'expo-auth-session';
import { timeLimit } from '#/core/api/timeLimit';
import type { AuthorisationRequest } from '#/core/session/identity';
import { keyValueStore } from '#/device/keyValueStore';

/** Where the last try waits for its answer, also over a restart. */
const LAST_TRY = 'AUTHORISATION';
type Try = AuthRequestConfig & { loginHint: string };

let isWaiting = false;
let lateAnswer: { loginHint: string; code: string } | undefined;

/** Lets the person sign in in the phone's browser and answers the authorisation code. */
export async function authorise({ issuer, loginHint, ...request }: AuthorisationRequest) {
  const known = lateAnswer;
  lateAnswer = undefined;
  if (known?.loginHint === loginHint) return known.code;

  const headers = { login_hint: loginHint };
  const description = await fetch(`${issuer}/.well-known/openid-configuration`, { headers, signal: timeLimit() });
  const { authorization_endpoint: authorizationEndpoint } = await description.json();
  const question = new AuthRequest({ ...request, usePKCE: false, extraParams: { login_hint: loginHint } });
  const { state } = question;
  await keyValueStore.setItem(LAST_TRY, JSON.stringify({ ...request, state, loginHint } satisfies Try));
  isWaiting = true;
  const answer = await question.promptAsync({ authorizationEndpoint }).finally(() => {
    isWaiting = false;
  });
  if (answer.type !== 'success' || !answer.params.code) throw new Error(`Not signed in: ${answer.type}`);
  await keyValueStore.removeItem(LAST_TRY);
  return answer.params.code;
}

/**
 * Android counts everybody as back who opens the app while the browser still asks, and may close the app behind it. Takes
 * the answer that comes after that, for the next `authorise`, and tells whose it is.
 */
export async function takeLateAnswer(link: string) {
  const text = isWaiting ? null : await keyValueStore.getItem(LAST_TRY);
  if (!text) return undefined;
  const { loginHint, ...request }: Try = JSON.parse(text);
  const answer = new AuthRequest(request).parseReturnUrl(link);
  if (answer.type !== 'success' || !answer.params.code) return undefined;
  await keyValueStore.removeItem(LAST_TRY);
  lateAnswer = { loginHint, code: answer.params.code };
  return loginHint;
}
