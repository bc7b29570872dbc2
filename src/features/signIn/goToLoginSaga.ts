/*
 * Opens the login screen with empty parameters when the workflow runs.
 */
import { navigate } from '#/core/routes/navigationRef';
import { LOGIN_ROUTE } from '#/core/routes/routeNames';

export function goToLoginSaga() {
  navigate(LOGIN_ROUTE, {});
}
