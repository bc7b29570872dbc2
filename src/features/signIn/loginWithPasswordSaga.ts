/*
 * Trades a name and password for tokens, stores them and hands over to getUserInfo, which ends the
 * form's submission on success. The tokens must be in the store first, since getUserInfo reads the
 * session from there. Failures end the submission here, so the form doesn't stay busy.
 */
import { call, put } from 'redux-saga/effects';
import { log } from '#/core/log';
import { passwordRealm, type TokenSet } from '#/core/session/identity';
import { updateAuthCredentialsAction, updateAuthRefreshTokenAction } from '#/core/store/actions';
import { t } from '#/core/text';
import type { loginWithPasswordAction } from './actions';
import { failSubmission } from './failSubmission';
import { isNormalError } from './formatLoginError';
import { getUserInfo } from './getUserInfo';
import { LOGIN_EMAIL_FORM_NAME, submissionEnded, submissionStarted } from './signInForms';

export function* loginWithPasswordSaga({ payload }: ReturnType<typeof loginWithPasswordAction>) {
  const { username, password, initialLink } = payload;
  yield put(submissionStarted(LOGIN_EMAIL_FORM_NAME));
  try {
    const answer: TokenSet = yield call(passwordRealm, username, password);
    // A refusal may come as an answer without a token instead of an exception. Its description is
    // shown only if an error is named too; otherwise the general text is.
    if (!answer.access_token) {
      const text = (answer.error && answer.error_description) || t('somethingWentWrong');
      yield put(submissionEnded(LOGIN_EMAIL_FORM_NAME, String(text)));
      return;
    }
    yield put(updateAuthCredentialsAction({ ...answer, iat: new Date() }));
    // Where the answer has no refresh token, an earlier person's must not stay.
    yield put(updateAuthRefreshTokenAction(answer.refresh_token));
    // Delegated inside the try, so a failure while setting up the person reaches the form as well.
    yield* getUserInfo(answer.access_token, initialLink, LOGIN_EMAIL_FORM_NAME);
  } catch (caught) {
    const error = caught as Error;
    if (!isNormalError(error)) log.error(`${error} in workflow loginWithPasswordSaga`);
    yield failSubmission(LOGIN_EMAIL_FORM_NAME, error);
  }
}
