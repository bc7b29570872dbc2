import { errorText, isRefusal, RequestError } from '#/core/api/errors';
import { post } from '#/core/api/post';
import { timeLimit } from '#/core/api/timeLimit';
import { APPLICATION_JSON, APPLICATION_X_WWW_FORM_URLENCODE, SettingsBundle } from '#/core/constants/app';
import { log } from '#/core/log';
import { isIos } from '#/core/platform';
import { LOGIN_ROUTE, SSO_CHECK } from '#/core/routes/routeNames';
import { settings } from '#/core/settings';
import { t } from '#/core/text';

/** The identity service's answer to a token request, kept as it came. */
export interface TokenSet {
  access_token: string;
  refresh_token?: string;
  /** When the person signed in; a refreshed set has none. */
  iat?: Date | string;
  [field: string]: unknown;
}

export interface AuthorisationRequest {
  issuer: string;
  clientId: string;
  redirectUri: string;
  scopes: string[];
  loginHint: string;
}

/** What signing in needs of the phone. */
interface Phone {
  /** Lets the person sign in in the browser and answers the authorisation code. */
  authorise: (request: AuthorisationRequest) => Promise<string>;
  /** Whether a switch on the app's page of the iOS settings is on. */
  isSettingOn: (name: string) => boolean;
}

let phone: Phone = {
  authorise: () => Promise.reject(new Error('No browser to sign in with')),
  isSettingOn: () => false,
};

/** Called once at start-up. */
export const configureIdentity = (services: Phone) => {
  phone = services;
};

/** The route where a signed-out person starts. */
export const signInStart = () => (isIos && phone.isSettingOn(SettingsBundle.SSO_DISABLED) ? LOGIN_ROUTE : SSO_CHECK);

const domain = settings.FUSIONAUTH_DOMAIN;
const origin = /^https?:/.test(domain) ? domain : `https://${domain}`;
const basic = { Authorization: `Basic ${settings.FUSIONAUTH_HEADER}` };
const tenant = { 'X-FusionAuth-TenantId': settings.FUSIONAUTH_TENANT_ID };
const form = (fields: Record<string, string>) => new URLSearchParams(fields).toString();

/** The identity service's reason why it refuses. */
interface Refusal {
  error?: string;
  error_description?: string;
  generalErrors?: { message?: string }[];
}

const refusalOf = (error: unknown) =>
  error instanceof RequestError ? (error.answer as Refusal | null | undefined) : undefined;

async function requestTokens(query: string, headers: Record<string, string>, body: string): Promise<TokenSet> {
  const address = `${origin}/oauth2/token${query}`;
  const { answer } = await post<TokenSet | undefined>(address, { headers: { ...headers, ...basic }, body });
  return answer ?? Promise.reject(new RequestError('unreadable'));
}

export const formatHttpError = (error: unknown) =>
  new Error(refusalOf(error)?.error_description || errorText(error), { cause: error });

/**
 * Whether the service itself said no, by one of the protocol's codes, such as "invalid_grant". A filter on the way to it
 * refuses in other words, and a busy service refuses nothing.
 */
export const isRefusedByService = (error: unknown) =>
  error instanceof Error && isRefusal(error.cause) && /^[a-z]+(_[a-z]+)+$/.test(refusalOf(error.cause)?.error ?? '');

const withUserText = (error: unknown) => Promise.reject(formatHttpError(error));

export const passwordRealm = (username: string, password: string) =>
  requestTokens(
    '',
    { 'Content-Type': APPLICATION_X_WWW_FORM_URLENCODE },
    form({
      client_id: settings.FUSIONAUTH_CLIENT_ID,
      grant_type: 'password',
      username: username.trim(),
      password: password.trim(),
      scope: settings.FUSIONAUTH_SCOPE,
      tenantId: settings.FUSIONAUTH_TENANT_ID,
    }),
  ).catch(withUserText);

export const getRefreshToken = (refreshToken = '') =>
  requestTokens(
    '?',
    { 'Content-Type': APPLICATION_X_WWW_FORM_URLENCODE },
    form({ grant_type: 'refresh_token', refresh_token: refreshToken, scope: settings.FUSIONAUTH_SCOPE }),
  ).catch(withUserText);

export async function authorizeWithSSO(loginHint: string) {
  try {
    const code = await phone.authorise({
      issuer: origin,
      clientId: settings.FUSIONAUTH_CLIENT_ID,
      redirectUri: settings.FUSIONAUTH_REDIRECT_URI,
      scopes: ['email', 'profile', 'openid', 'offline_access'],
      loginHint,
    });
    const query = form({
      audience: settings.FUSIONAUTH_AUDIENCE_URI,
      client_id: settings.FUSIONAUTH_CLIENT_ID,
      code,
      grant_type: 'authorization_code',
      scope: settings.FUSIONAUTH_SCOPE,
      redirect_uri: settings.FUSIONAUTH_REDIRECT_URI,
    });
    return await requestTokens(`?${query}`, { 'Content-Type': APPLICATION_JSON }, '{}');
  } catch (error) {
    throw new Error(refusalOf(error)?.generalErrors?.[0]?.message || t('An error occurred. Please try again'));
  }
}

/** Whether the login belongs to an organisation with single sign-on. A failed question counts as no. */
export async function isSso(emailDomain: string): Promise<boolean> {
  try {
    const address = `${settings.SERVER_URI}/mobile/isSso?emailDomain=${encodeURIComponent(emailDomain)}`;
    return (await post<boolean>(address)).answer;
  } catch (error) {
    log.error('An error occurred', { error: String(error) });
    return false;
  }
}

export async function resetPassword(loginId: string) {
  if (await isSso(loginId)) throw new Error(t('Cannot reset password for SSO login'));
  const body = JSON.stringify({ loginId, sendForgotPasswordEmail: 'true' });
  const headers = { ...tenant, 'Content-Type': APPLICATION_JSON };
  await post(`${origin}/api/user/forgot-password`, { headers, body }).catch(withUserText);
  return {};
}

/** Somebody waits for it with nothing else to do. */
const LONGEST_SIGN_OUT_MS = 6000;

/** Ends the login of this refresh token only, not the person's others. */
export async function clearSession(refreshToken = '') {
  const body = JSON.stringify({ global: 'false', refreshToken });
  const headers = { ...tenant, 'Content-Type': APPLICATION_JSON };
  const request = { headers, body, signal: timeLimit(LONGEST_SIGN_OUT_MS) };
  const { status } = await post(`${origin}/api/logout`, request).catch(withUserText);
  if (status !== 200) return Promise.reject();
}
