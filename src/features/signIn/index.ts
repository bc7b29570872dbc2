export { AdminSelectOrgUser } from './AdminSelectOrgUser';
export {
  GO_TO_LOGIN_ACTION,
  LOGIN_WITH_PASSWORD_ACTON,
  loginWithPasswordAction,
  ON_AUTH_ACTION,
  onAuthAction,
  RESET_PASSWORD,
  SSO_EMAIL_AUTH_ACTION,
} from './actions';
export { goOnSigningIn } from './goOnSigningIn';
export { goToLoginSaga } from './goToLoginSaga';
export { LoginEmailRoute } from './LoginEmailRoute';
export { loginWithPasswordSaga } from './loginWithPasswordSaga';
export { NoConnection } from './notices/NoConnection';
export { NoRolePage } from './notices/NoRolePage';
export { type MinMobile, UpgradeAppScreen } from './notices/UpgradeAppScreen';
export { onAuthSaga } from './onAuthSaga';
export { ResetPassword } from './ResetPassword';
export { resetPasswordSaga } from './resetPasswordSaga';
export { SsoRoute } from './SsoRoute';
export { LOGIN_EMAIL_FORM_NAME, signInFormsReducer } from './signInForms';
export { LogoutPage } from './signOut/LogoutPage';
export { leavePhone } from './signOut/leavePhone';
export { ServeSoon } from './signOut/ServeSoon';
export { ssoEmailAuthSaga } from './ssoEmailAuthSaga';
