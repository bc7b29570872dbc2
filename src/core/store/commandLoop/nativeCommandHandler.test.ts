/*
 * Tests the native commands through the real loop and a real store, with `fetch` and `Alert.alert`
 * mocked. `run` puts the command inside a `map`, so an action counts only if it comes back wrapped
 * as `form`; what it wraps is returned in `seen`. That list keeps filling after `run` has
 * returned, so the tests of a post wait before they read it.
 */
import { Alert } from 'react-native';
import { type Action, applyMiddleware, legacy_createStore as createStore, type UnknownAction } from 'redux';
import { AppCmd } from '../appCmd';
import type { RootState } from '../rootState';
import { createCommandLoop } from './commandLoop';
import { nativeCommandHandler } from './nativeCommandHandler';
import { timeoutHandler } from './timeoutHandler';
import { withCommand } from './withCommand';

/**
 * The middle part is Base64 of JSON. `exp` counts in seconds, hence the division, and lies a
 * minute ahead so that the token is still valid while the tests run.
 */
const validToken = `head.${btoa(JSON.stringify({ exp: Date.now() / 1000 + 60 }))}.signature`;

/** Carries out a command within a `map`, and notes the actions that come of it. */
function run(cmd: AppCmd, token?: string) {
  const seen: UnknownAction[] = [];
  // Without a token there are no credentials at all, as when nobody is signed in.
  const auth = token ? { credentials: { access_token: token } } : {};
  const state = { auth, user: { userId: '7', impersonation: {} } } as RootState;
  const loop = createCommandLoop({
    graphql: () => ({ execute: () => undefined }),
    timeout: timeoutHandler,
    native: nativeCommandHandler,
  });
  const reducer = (_: RootState | undefined, action: UnknownAction) => {
    if (action.type === 'run')
      return withCommand(
        state,
        AppCmd.map(cmd, (inner: Action) => ({ type: 'form', inner })),
      );
    // Only wrapped actions are noted: one that went round the `map` would be missing from the
    // result.
    if (action.type === 'form') seen.push(action.inner as UnknownAction);
    return state;
  };
  createStore(loop.lift(reducer), applyMiddleware(loop.middleware)).dispatch({ type: 'run' });
  return seen;
}

const request = {
  url: 'https://server/upload',
  data: 'a file',
  config: { headers: { Accept: '*/*' } },
  successActionCreator: (body: unknown) => ({ type: 'done', body }),
  failActionCreator: (error: unknown) => ({ type: 'failed', error }),
};
const credentials = { authorization: `Bearer ${validToken}`, vmClient: 'IOSApp' };

afterEach(() => jest.restoreAllMocks());

// The first case leaves `addAuth` undefined, which counts as yes; only an explicit `false` leaves
// the credentials out. In both cases the caller's own `Accept` header must survive.
test.each([
  { name: 'signed in', token: validToken, headers: { Accept: '*/*', ...credentials } },
  { name: 'without credentials', token: validToken, addAuth: false, headers: { Accept: '*/*' } },
])('a post $name carries the right headers and tells the body', async ({ token, addAuth, headers }) => {
  const fetched = jest.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json([{ id: 1 }]));
  const seen = run(AppCmd.httpPost({ ...request, addAuth }), token);
  // Lets the chain of promises behind the post finish; the command itself gives no promise to wait
  // for.
  await new Promise(setImmediate);
  const options = { method: 'POST', headers, body: 'a file', signal: expect.any(AbortSignal) };
  expect(fetched.mock.calls).toEqual([['https://server/upload', options]]);
  expect(seen).toEqual([{ type: 'done', body: [{ id: 1 }] }]);
});

// A 204 has no body to parse. That must give the success action with `undefined`, not a failure.
test('a post that is answered without a body has succeeded', async () => {
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(null, { status: 204 }));
  const seen = run(AppCmd.httpPost(request), validToken);
  await new Promise(setImmediate);
  expect(seen).toEqual([{ type: 'done', body: undefined }]);
});

test.each([
  { name: 'nobody is signed in', token: undefined, requests: 0, error: expect.any(Error) },
  { name: 'the server refuses', token: validToken, requests: 1, error: expect.any(Error) },
])('a post fails when $name', async ({ token, requests, error }) => {
  // Both cases get the same refusing server, but without a token the post fails before it is sent,
  // hence 0 requests against 1.
  const fetched = jest.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json({}, { status: 500 }));
  const seen = run(AppCmd.httpPost(request), token);
  await new Promise(setImmediate);
  expect(fetched).toHaveBeenCalledTimes(requests);
  expect(seen).toEqual([{ type: 'failed', error }]);
});

test('a press on an alert sends its action', () => {
  const shown = jest.spyOn(Alert, 'alert').mockImplementation();
  const buttons = [
    { text: 'Keep', style: 'cancel' as const },
    { text: 'Discard', onPress: () => ({ type: 'discard' }) },
  ];
  const seen = run(AppCmd.showAlert({ title: 'Discard?', message: 'Changes are lost.', buttons }));
  // The third argument of `Alert.alert` holds the buttons. `Keep` has no `onPress` and must be
  // passed on without one; pressing `Discard` by hand stands for the user's tap.
  const [keep, discard] = shown.mock.calls[0]?.[2] ?? [];
  expect(keep).toEqual({ text: 'Keep', style: 'cancel' });
  const press = discard?.onPress as (() => void) | undefined;
  press?.();
  expect(seen).toEqual([{ type: 'discard' }]);
});
