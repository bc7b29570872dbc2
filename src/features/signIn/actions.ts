// Taken by the sign-in's workflows.

export const ON_AUTH_ACTION = 'ON_AUTH_ACTION' as const;
export const onAuthAction = () => ({ type: ON_AUTH_ACTION });

export const LOGIN_WITH_PASSWORD_ACTON = 'LOGIN_WITH_PASSWORD_ACTON' as const;
/**
 * The link travels with the credentials because getUserInfo can open it only after the person is
 * known.
 */
export const loginWithPasswordAction = (payload: {
  username: string;
  password: string;
  initialLink?: string | null;
}) => ({ type: LOGIN_WITH_PASSWORD_ACTON, payload });

export const SSO_EMAIL_AUTH_ACTION = 'SSO_EMAIL_AUTH_ACTION' as const;
/**
 * Needs no password. A caller without a link, such as goOnSigningIn, leaves initialLink out.
 */
export const ssoEmailAuth = (payload: { username: string; initialLink?: string | null }) => ({
  type: SSO_EMAIL_AUTH_ACTION,
  payload,
});

export const RESET_PASSWORD = 'RESET_PASSWORD' as const;
/**
 * The address is named email here, though the form keeps it as username.
 */
export const resetPassword = (payload: { email: string }) => ({ type: RESET_PASSWORD, payload });

export const GO_TO_LOGIN_ACTION = 'GO_TO_LOGIN_ACTION' as const;
