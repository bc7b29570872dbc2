/*
 * Takes an address down one of two ways in. The identity service is asked first: a no closes the
 * submission and hands the address on to the password screen, a yes fetches tokens, stores them
 * and goes on to load the person. The submission is started before the first request, and a
 * failure on either way ends in the one catch.
 */
import { call, put } from 'redux-saga/effects';
import { log } from '#/core/log';
import { navigate, navigationRef } from '#/core/routes/navigationRef';
import { LOGIN_ROUTE, SSO_CHECK } from '#/core/routes/routeNames';
import { authorizeWithSSO, isSso, type TokenSet } from '#/core/session/identity';
import { updateAuthCredentialsAction, updateAuthRefreshTokenAction } from '#/core/store/actions';
import type { ssoEmailAuth } from './actions';
import { failSubmission } from './failSubmission';
import { isNormalError } from './formatLoginError';
import { getUserInfo } from './getUserInfo';
import { latestLink } from './latestLink';
import { SSO_CHECK_FORM_NAME, submissionEnded, submissionStarted } from './signInForms';

/** Signs in with the browser where the person's organisation has single sign-on; others go on to their password. */
export function* ssoEmailAuthSaga({ payload }: ReturnType<typeof ssoEmailAuth>) {
  const { username, initialLink } = payload;
  yield put(submissionStarted(SSO_CHECK_FORM_NAME));
  try {
    const hasSso: boolean = yield call(isSso, username);
    if (!hasSso) {
      yield put(submissionEnded(SSO_CHECK_FORM_NAME));
      // Whoever asks for a new password meanwhile isn't taken away from it.
      if (navigationRef.getCurrentRoute()?.name !== SSO_CHECK) return;
      const link = latestLink(initialLink);
      // Without a link the key is left out altogether, since spreading undefined adds nothing.
      navigate(LOGIN_ROUTE, { username, ...(link && { link }) });
      return;
    }
    const tokens: TokenSet = yield call(authorizeWithSSO, username);
    // `iat` is the phone's own clock at this moment. Set after the spread, it wins over any `iat`
    // among the tokens.
    yield put(updateAuthCredentialsAction({ ...tokens, iat: new Date() }));
    yield put(updateAuthRefreshTokenAction(tokens.refresh_token));
    yield* getUserInfo(tokens.access_token, initialLink, SSO_CHECK_FORM_NAME);
  } catch (caught) {
    const error = caught as Error;
    if (!isNormalError(error)) log.error(`${error} in workflow ssoEmailAuthSaga`);
    yield failSubmission(SSO_CHECK_FORM_NAME, error);
  }
}
