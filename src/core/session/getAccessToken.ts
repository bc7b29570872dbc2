import type { Action, Dispatch } from 'redux';
import { answerSender } from '#/core/api/answerSender';
import { serverWasLost } from '#/core/api/connection';
import { failUnsent, isTokenRefused } from '#/core/api/errors';
import { settings } from '#/core/settings';
import { updateAuthCredentialsAction } from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { t } from '#/core/text';
import { getRefreshToken, isRefusedByService } from './identity';
import { openSignInPage } from './openSignInPage';
import { selectSender } from './selectSender';

type GetState = () => Pick<RootState, 'auth'>;

let refreshing: Promise<string> | undefined;

/**
 * A current access token, and another one than the server has `refused`. Without a stored one it rejects with an empty
 * text. Only a session that has ended opens the sign-in: whoever is offline keeps the page with what they typed.
 */
export async function getAccessToken(
  getState: GetState,
  dispatch: Dispatch<Action>,
  refused?: string,
): Promise<string> {
  if (settings.LOCALDEV && settings.BEARER) return settings.BEARER;
  const token = getState().auth.credentials?.access_token;
  if (!token) return Promise.reject('');
  try {
    if (token !== refused && Date.now() <= readExpiry(token) * 1000) return token;
  } catch (error) {
    throw endSession(error);
  }
  // Whoever finds the token expired meanwhile waits for the same answer.
  refreshing ??= refresh(getState, dispatch).finally(() => {
    refreshing = undefined;
  });
  return refreshing;
}

/**
 * Sends what the GraphQL client doesn't with a current token, and once more with a new one if the server refuses that:
 * a phone whose clock is late takes an expired one for valid.
 */
export const sendSignedIn = <Answer>(
  getState: () => RootState,
  dispatch: Dispatch<Action>,
  send: (token: string) => Promise<Answer>,
) =>
  answerSender(
    () => selectSender(getState()),
    async (checkSender) => {
      const getToken = async (refused?: string) => {
        const token = await getAccessToken(getState, dispatch, refused).catch(failUnsent);
        checkSender();
        return token;
      };
      const token = await getToken();
      return send(token).catch(async (error) => {
        if (!isTokenRefused(error)) throw error;
        return send(await getToken(token));
      });
    },
  );

async function refresh(getState: GetState, dispatch: Dispatch<Action>) {
  const { refreshToken } = getState().auth;
  const isSameSession = () => getState().auth.refreshToken === refreshToken;
  try {
    const credentials = await getRefreshToken(refreshToken);
    if (!credentials.access_token) throw new Error(t('somethingWentWrong'));
    // An answer that comes after the sign-out must not sign in again.
    if (!isSameSession()) return Promise.reject('');
    dispatch(updateAuthCredentialsAction(credentials));
    return credentials.access_token;
  } catch (error) {
    if (!isSameSession()) throw error;
    if (!refreshToken || isRefusedByService(error)) throw endSession(error);
    // A busy service, or a filter on the way to it, has ended nothing: pages ask again.
    serverWasLost();
    throw error;
  }
}

/** Asks the person to sign in, and gives what they read of everything that now can't be sent. */
function endSession(cause: unknown) {
  openSignInPage();
  return new Error(t('Your session has ended. Please sign in again.'), { cause });
}

/** When the token expires, in seconds since 1970. One that doesn't say has expired. */
function readExpiry(token: string): number {
  const [, payload = ''] = token.split('.');
  return JSON.parse(atob(payload.replaceAll('-', '+').replaceAll('_', '/'))).exp ?? 0;
}
