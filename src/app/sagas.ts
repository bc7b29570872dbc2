import { LOGOUT_ACTION, PROCESS_MESSAGE, REGISTER_FCM_DEVICE_ACTION } from '#/core/store/actions';
import { makeRootSaga } from '#/core/store/makeRootSaga';
import { removeNotifications } from '#/device/notifications';
import { processMessageSaga, trackAppState, trackAppStateSaga } from '#/features/jobs';
import { registerFCMDevice } from '#/features/push';
import {
  GO_TO_LOGIN_ACTION,
  goToLoginSaga,
  LOGIN_WITH_PASSWORD_ACTON,
  loginWithPasswordSaga,
  ON_AUTH_ACTION,
  onAuthSaga,
  RESET_PASSWORD,
  resetPasswordSaga,
  SSO_EMAIL_AUTH_ACTION,
  ssoEmailAuthSaga,
} from '#/features/signIn';
import { settleLeftSave } from '#/features/timesheets';

/** Every background workflow, with what starts it. */
export const sagas = makeRootSaga([
  [ON_AUTH_ACTION, onAuthSaga],
  [ON_AUTH_ACTION, settleLeftSave],
  [LOGIN_WITH_PASSWORD_ACTON, loginWithPasswordSaga],
  [SSO_EMAIL_AUTH_ACTION, ssoEmailAuthSaga],
  [REGISTER_FCM_DEVICE_ACTION, registerFCMDevice],
  [PROCESS_MESSAGE, processMessageSaga],
  [RESET_PASSWORD, resetPasswordSaga],
  [trackAppState, trackAppStateSaga],
  [GO_TO_LOGIN_ACTION, goToLoginSaga],
  // The next person must neither read nor answer them.
  [LOGOUT_ACTION, removeNotifications],
]);
