import type { Action, Dispatch } from 'redux';
import { openSignInPage } from '#/core/session/openSignInPage';
import { takeLateAnswer } from '#/device/authorisation';
import { ssoEmailAuth } from './actions';

/** Takes the link by which the browser comes back from single sign-on when the app no longer waits for it. */
export async function goOnSigningIn(dispatch: Dispatch<Action>, link: string) {
  const username = await takeLateAnswer(link);
  if (!username) return;
  openSignInPage();
  dispatch(ssoEmailAuth({ username }));
}
