/*
 * Runs the identity calls against a replaced global fetch and checks what is sent and what the
 * caller gets back. Each test first hands serve its answers by path; serve returns an array that
 * fills up as requests go out, so it is read after the calls have been awaited. The phone is
 * configured anew before each test with a fixed authorisation code, so single sign-on needs no
 * browser. One test pins addresses, headers and bodies to the letter, and the rest cover failures.
 */
import { setLogSink } from '#/core/log';
import {
  authorizeWithSSO,
  clearSession,
  configureIdentity,
  getRefreshToken,
  isSso,
  passwordRealm,
  resetPassword,
} from './identity';

jest.mock('#/core/settings', () => ({
  settings: {
    ...jest.requireActual('#/core/settings/standIn').standInSettings('https://server.test'),
    FUSIONAUTH_DOMAIN: 'id.test',
    FUSIONAUTH_AUDIENCE_URI: 'https://api.test',
    FUSIONAUTH_SCOPE: 'openid email',
    FUSIONAUTH_HEADER: 'c2VjcmV0',
    FUSIONAUTH_CLIENT_ID: 'app',
    FUSIONAUTH_TENANT_ID: 'ten',
  },
}));

const form = 'application/x-www-form-urlencoded';
const json = 'application/json';
const tokens = { access_token: 'new' };

/** Answers each request by its path. */
function serve(answers: Record<string, { status?: number; body?: unknown } | undefined>) {
  const requests: { address: string; headers: unknown; body: unknown }[] = [];
  global.fetch = async (address, init) => {
    // Noted before the answer is looked up, so a request that fails counts too.
    requests.push({ address: String(address), headers: init?.headers, body: init?.body });
    // The query is no part of the key: "/oauth2/token" answers the password, refresh and code
    // requests alike.
    const answer = answers[new URL(String(address)).pathname];
    // A path without an answer fails as fetch does without a network.
    if (!answer) throw new TypeError('Network request failed');
    const body = typeof answer.body === 'string' ? answer.body : JSON.stringify(answer.body);
    // A Response with status 204 may not have a body, not even an empty one, or its constructor
    // throws. Without a status it is 200.
    return new Response(answer.status === 204 ? null : body, answer);
  };
  return requests;
}

beforeEach(() => {
  setLogSink(() => {});
  configureIdentity({ authorise: async () => 'c0de', isSettingOn: () => false });
});

test('every request has its address, headers and fields in their order', async () => {
  const requests = serve({
    '/oauth2/token': { body: tokens },
    '/mobile/isSso': { body: false },
    '/api/user/forgot-password': { body: '' },
    '/api/logout': { body: '' },
  });
  // The outer spaces are trimmed before encoding, and "p&ss" becomes "p%26ss", so that the
  // ampersand doesn't start a new field.
  expect(await passwordRealm(' ann@x.org ', ' p&ss ')).toEqual(tokens);
  expect(await getRefreshToken('r1')).toEqual(tokens);
  expect(await authorizeWithSSO('ann@x.org')).toEqual(tokens);
  // This makes two requests, since the question for single sign-on goes first. The plus sign is
  // escaped in that address but stays as it is in the JSON body.
  expect(await resetPassword('ann+1@x.org')).toEqual({});
  await clearSession('r1');

  const Authorization = 'Basic c2VjcmV0';
  const tenant = { 'X-FusionAuth-TenantId': 'ten', 'Content-Type': json };
  // toEqual takes an undefined property for a missing one, so the entry for isSso also says that
  // it has neither headers nor body.
  expect(requests).toEqual([
    {
      address: 'https://id.test/oauth2/token',
      headers: { 'Content-Type': form, Authorization },
      body: 'client_id=app&grant_type=password&username=ann%40x.org&password=p%26ss&scope=openid+email&tenantId=ten',
    },
    {
      address: 'https://id.test/oauth2/token?',
      headers: { 'Content-Type': form, Authorization },
      body: 'grant_type=refresh_token&refresh_token=r1&scope=openid+email',
    },
    {
      address:
        'https://id.test/oauth2/token?audience=https%3A%2F%2Fapi.test&client_id=app&code=c0de&grant_type=authorization_code&scope=openid+email&redirect_uri=velmora%3A%2F%2Fsigned-in',
      headers: { 'Content-Type': json, Authorization },
      body: '{}',
    },
    { address: 'https://server.test/mobile/isSso?emailDomain=ann%2B1%40x.org' },
    {
      address: 'https://id.test/api/user/forgot-password',
      headers: tenant,
      body: '{"loginId":"ann+1@x.org","sendForgotPasswordEmail":"true"}',
    },
    { address: 'https://id.test/api/logout', headers: tenant, body: '{"global":"false","refreshToken":"r1"}' },
  ]);
});

const offline = 'Your device is offline. Please reconnect and try again';

// The third case has status 200: it fails because its body is no token set. The last has no answer
// at all, so fetch itself rejects.
test.each([
  [
    'the reason that the service gives',
    { status: 400, body: { error_description: 'Wrong password' } },
    'Wrong password',
  ],
  ['a general text without a reason', { status: 502, body: '<html>Bad gateway</html>' }, 'Something went wrong'],
  ["a general text for a network's own sign-in page", { body: '<html>Welcome</html>' }, 'Something went wrong'],
  ['that the phone is offline', undefined, offline],
])('a failed sign-in tells %s', async (_, answer, text) => {
  serve({ '/oauth2/token': answer });
  await expect(passwordRealm('ann', 'pass')).rejects.toMatchObject({ message: text });
});

// Here the reason comes from the first of generalErrors, not from error_description, and the text
// without a reason is another one than for a password.
test.each([
  [
    'the first reason',
    { status: 400, body: { generalErrors: [{ message: 'Expired' }, { message: 'No' }] } },
    'Expired',
  ],
  ['a general text', { status: 400, body: {} }, 'An error occurred. Please try again'],
])('a failed single sign-on tells %s', async (_, answer, text) => {
  serve({ '/oauth2/token': answer });
  await expect(authorizeWithSSO('ann')).rejects.toMatchObject({ message: text });
});

test('a login of single sign-on keeps its password', async () => {
  const requests = serve({ '/mobile/isSso': { body: true } });
  await expect(resetPassword('ann')).rejects.toThrow('Cannot reset password for SSO login');
  // The one request is the question itself; no mail was asked for.
  expect(requests).toHaveLength(1);
});

test('an unanswered question for single sign-on counts as no and is logged', async () => {
  const logged = jest.fn();
  setLogSink(logged);
  serve({});
  expect(await isSso('ann')).toBe(false);
  expect(logged).toHaveBeenCalledWith('error', 'An error occurred', expect.anything());
});

test('a sign-out that is not confirmed fails', async () => {
  serve({ '/api/logout': { status: 204 } });
  // fetch counts 204 as a success, but clearSession accepts 200 alone. It rejects without a
  // reason, so there is no error to match.
  await expect(clearSession('r1')).rejects.toBeUndefined();
});
