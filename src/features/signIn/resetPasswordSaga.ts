/*
 * Checks the address, asks the identity service for the mail and reports each stage to the form's
 * entry in the store. Success also shows a banner and leads to the login page, unless the person
 * has left the reset page meanwhile.
 */
import { call, put } from 'redux-saga/effects';
import { navigate, navigationRef } from '#/core/routes/navigationRef';
import { LOGIN_ROUTE, RESET_PASSWORD } from '#/core/routes/routeNames';
import { emailFault } from '#/core/session/emailFault';
import { resetPassword } from '#/core/session/identity';
import { t } from '#/core/text';
import { notify } from '#/ui/notify';
import type { resetPassword as resetPasswordAction } from './actions';
import { failSubmission } from './failSubmission';
import { RESET_PASSWORD_FORM, submissionEnded, submissionStarted } from './signInForms';

/** Lets the identity service send somebody the mail for a new password. */
export function* resetPasswordSaga({ payload: { email } }: ReturnType<typeof resetPasswordAction>) {
  // A faulty address ends the submission here, without a start and without a request.
  const fault = emailFault(email);
  if (fault) {
    yield put(submissionEnded(RESET_PASSWORD_FORM, fault));
    return;
  }
  yield put(submissionStarted(RESET_PASSWORD_FORM));
  try {
    yield call(resetPassword, email);
    // Ends the submission before the banner and the navigation, so the form is no longer busy when
    // they happen.
    yield put(submissionEnded(RESET_PASSWORD_FORM));
    notify({ alertType: 'success', title: `${t('An email to reset your password has been sent to ')}${email}` });
    // Whoever didn't wait for it may have signed in by now.
    if (navigationRef.getCurrentRoute()?.name === RESET_PASSWORD) navigate(LOGIN_ROUTE, {});
  } catch (error) {
    // A rejected request is thrown at the yield above and lands here.
    yield failSubmission(RESET_PASSWORD_FORM, error as Error);
  }
}
