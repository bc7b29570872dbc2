import { AuthRequest } from 'expo-auth-session';
import { timeLimit } from '#/core/api/timeLimit';
import type { AuthorisationRequest } from '#/core/session/identity';

/** Lets the person sign in in the phone's browser and answers the authorisation code. */
export async function authorise({ issuer, loginHint, ...request }: AuthorisationRequest) {
  const headers = { login_hint: loginHint };
  const description = await fetch(`${issuer}/.well-known/openid-configuration`, { headers, signal: timeLimit() });
  const { authorization_endpoint: authorizationEndpoint } = await description.json();
  const question = new AuthRequest({ ...request, usePKCE: false, extraParams: { login_hint: loginHint } });
  const answer = await question.promptAsync({ authorizationEndpoint });
  if (answer.type !== 'success' || !answer.params.code) throw new Error(`Not signed in: ${answer.type}`);
  return answer.params.code;
}
