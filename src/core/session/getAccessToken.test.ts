/*
 * Checks when an access token is reused, renewed or given up, with the real reducer but a faked
 * clock, network and navigation. `ask` reads and writes the shared `auth`, so each test sets that
 * first and can look afterwards at what was stored. Changes to `platform`, `settings` and the
 * identity configuration outlast the test that makes them. The local development test therefore
 * stands last: after it every call would answer the given token.
 */
import * as platform from '#/core/platform';
import { navigate } from '#/core/routes/navigationRef';
import { settings } from '#/core/settings';
import { type AuthState, authReducer } from './auth';
import { getAccessToken } from './getAccessToken';
import { configureIdentity } from './identity';

jest.mock('#/core/platform', () => ({ __esModule: true, isIos: true }));
/**
 * Jest lifts the mocks above this line and lets their factories use outer variables only if the
 * name starts with "mock". It is read at each call, so a test may still change it.
 */
let mockPage: string;
jest.mock('#/core/routes/navigationRef', () => ({
  navigate: jest.fn(),
  navigationRef: { isReady: () => true, getCurrentRoute: () => ({ name: mockPage }) },
}));

const now = 1_800_000_000;
const tokenFor = (payload: object) => `e30.${Buffer.from(JSON.stringify(payload)).toString('base64url')}.sign`;
/**
 * Expiry equal to the clock still counts as valid. The name makes the payload need the URL-safe
 * alphabet: the space and "ÿ" are the bytes 20 C3 BF, encoded as "IMO_", which `atob` takes only
 * once "_" is turned back into "/".
 */
const valid = tokenFor({ exp: now, name: 'Zoë ÿ?>' });
const expired = tokenFor({ exp: now - 1 });
const renewed = { access_token: 'renewed', refresh_token: 'r2' };

let auth: AuthState;
const signIn = (access_token: string) => {
  auth = { credentials: { access_token, iat: 'then' }, refreshToken: 'r1' };
};
const ask = () =>
  getAccessToken(() => ({ auth }), ((action: Parameters<typeof authReducer>[1]) => {
    auth = authReducer(auth, action);
  }) as never);

const answer = jest.fn<Promise<Response>, unknown[]>();
beforeEach(() => {
  mockPage = 'Schedule';
  jest.resetAllMocks();
  jest.spyOn(Date, 'now').mockReturnValue(now * 1000);
  global.fetch = answer;
  // Builds a new response for each call, because a body can be read only once.
  answer.mockImplementation(async () => Response.json(renewed));
});

test('a token that is still valid is answered as it is', async () => {
  signIn(valid);
  expect(await ask()).toBe(valid);
  expect(answer).not.toHaveBeenCalled();
});

test.each([
  ['expired', expired],
  ['without an expiry', tokenFor({})],
])('a token %s is renewed once for all who wait', async (_, token) => {
  signIn(token);
  expect(await Promise.all([ask(), ask(), ask()])).toEqual(['renewed', 'renewed', 'renewed']);
  expect(answer).toHaveBeenCalledTimes(1);
  // The new credentials replace the old ones whole, so `iat` is gone, while "r1" stays although
  // the answer brought "r2".
  expect(auth).toEqual({ credentials: renewed, refreshToken: 'r1' });

  // The shared promise is cleared once it settles, so another expired token costs a second
  // request.
  signIn(token);
  await ask();
  expect(answer).toHaveBeenCalledTimes(2);
});

test('without a token it fails and stays where it is', async () => {
  auth = {};
  await expect(ask()).rejects.toBe('');
  expect(navigate).not.toHaveBeenCalled();
});

test.each([
  ['iOS', true, false, 'invalid_grant', 'SSO_CHECK'],
  ['iOS without single sign-on', true, true, 'invalid_grant', 'LOGIN_ROUTE'],
  ['Android', false, true, 'invalid_grant', 'SSO_CHECK'],
  ['an account that was locked', true, false, 'access_denied', 'SSO_CHECK'],
])('a refused renewal opens the sign-in once: %s', async (_, isIos, isSettingOn, error, route) => {
  // Thanks to `__esModule`, the namespace import is the mock object itself, and the code under
  // test sees the change.
  Object.assign(platform, { isIos });
  configureIdentity({ authorise: jest.fn(), isSettingOn: () => isSettingOn });
  answer.mockResolvedValue(Response.json({ error, error_description: 'Revoked' }, { status: 400 }));
  signIn(expired);
  const before = auth;
  const outcomes = await Promise.allSettled([ask(), ask()]);
  const reason = new Error('Your session has ended. Please sign in again.');
  expect(outcomes).toEqual(Array(2).fill({ status: 'rejected', reason }));
  // Both callers share one renewal, so its failure opens the page once.
  expect(jest.mocked(navigate).mock.calls).toEqual([[route, {}]]);
  expect(auth).toBe(before);
});

test.each([
  ['SSO_CHECK', 'who types an address'],
  ['LOGIN_ROUTE', 'who types a password'],
])('on %s a refused renewal does not disturb %s', async (page) => {
  mockPage = page;
  answer.mockResolvedValue(Response.json({ error: 'invalid_grant' }, { status: 400 }));
  signIn(expired);
  await expect(ask()).rejects.toBeInstanceOf(Error);
  expect(navigate).not.toHaveBeenCalled();
});

test.each([
  ['an answer without a token', Response.json({ error: 'maintenance' })],
  ['a busy service', new Response('Too many requests', { status: 429 })],
  ['a network’s filter', new Response('<h1>Forbidden</h1>', { status: 403 })],
  ['a filter that speaks JSON', Response.json({ error: 'Forbidden' }, { status: 403 })],
])('%s leaves the session as it is', async (_, reply) => {
  answer.mockResolvedValue(reply);
  signIn(expired);
  const before = auth;
  await expect(ask()).rejects.toThrow('Something went wrong');
  expect(auth).toBe(before);
  expect(navigate).not.toHaveBeenCalled();
});

test('a renewal that is never answered ends, and the next request starts another', async () => {
  // Kept before the spy takes its place, or the replacement would call itself.
  const limit = AbortSignal.timeout;
  jest.spyOn(AbortSignal, 'timeout').mockImplementation(() => limit(10));
  const never = ({ signal }: RequestInit) =>
    new Promise<Response>((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));
  // Only the first request hangs until its signal aborts after 10 ms; the next falls back to the
  // usual answer.
  answer.mockImplementationOnce((_, init) => never(init as RequestInit));
  signIn(expired);
  await expect(ask()).rejects.toThrow('Your device is offline');
  expect(navigate).not.toHaveBeenCalled();
  expect(await ask()).toBe('renewed');
});

test('a token that cannot be read opens the sign-in', async () => {
  // Without a dot there is no payload to parse, so the session ends before any renewal is tried.
  signIn('nonsense');
  await expect(ask()).rejects.toBeInstanceOf(Error);
  expect(navigate).toHaveBeenCalledTimes(1);
});

test('a renewal that arrives after the sign-out does not sign in again', async () => {
  signIn(expired);
  const asked = ask();
  // The request has already left with "r1"; the store now holds no refresh token, so the answer no
  // longer matches the session and is dropped.
  auth = {};
  await expect(asked).rejects.toBe('');
  expect(auth).toEqual({});
  expect(navigate).not.toHaveBeenCalled();
});

test('in local development a given token takes the place of a sign-in', async () => {
  auth = {};
  Object.assign(settings, { LOCALDEV: '1' });
  // The flag alone changes nothing: a token must be given too.
  await expect(ask()).rejects.toBe('');
  Object.assign(settings, { BEARER: 'given' });
  expect(await ask()).toBe('given');
});
