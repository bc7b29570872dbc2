/*
 * Signs people in through the form, then out again by opening the logout page or the page that
 * does it after a delay, and checks what is left in the store, on the phone and at the server.
 * Most failures are set up after the sign-in, so that they hit the sign-out alone. An auth slice
 * equal to {} is the sign that the logout has gone through.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { GetMyUserAccessDocument } from '#/core/access/operations.generated';
import { errorText } from '#/core/api/errors';
import { isIos } from '#/core/platform';
import { navigate, navigationRef } from '#/core/routes/navigationRef';
import { LOGIN_ROUTE, LOGOUT_ROUTE, SERVE_SOON, SSO_CHECK } from '#/core/routes/routeNames';
import type { Me } from '#/core/session/person';
import {
  logoutAction,
  setActingUserId,
  setReminderCalendarValue,
  updateAuthCredentialsAction,
  updateUserAccessAction,
} from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { keyValueStore } from '#/device/keyValueStore';
import * as monitoring from '#/device/monitoring';
import * as push from '#/device/push';
import { checkSeen } from '#/ui/approval/checkSeen';
import { notify } from '#/ui/notify';
import { openSignIn } from '#testing/openSignIn';
import { startAs } from '#testing/startAs';
import { password, people } from '../../../../backend/people';

/**
 * Relies on the order of people: the administrator first, the employee second.
 */
const [admin, employee] = people;

/**
 * Needs the login page to be open already, and resolves once the main page greets the person.
 */
const signIn = async (person = employee) => {
  fireEvent.changeText(screen.getByPlaceholderText('Email'), person?.email);
  fireEvent.changeText(screen.getByPlaceholderText('Password'), password);
  fireEvent.press(screen.getByText('Login'));
  await screen.findByText(`Hello ${person?.firstName}`);
};

// Puts the real methods back, so that a rejection set up in one test doesn't reach the next.
beforeEach(() => {
  jest.restoreAllMocks();
});

test('whatever fails on the phone, the sign-out ends and the next person signs in without a restart', async () => {
  const { store, client, route } = openSignIn(LOGIN_ROUTE);
  const signedOut = store.getState().user;
  await signIn();
  jest.spyOn(keyValueStore, 'setItem').mockRejectedValue(new Error('full'));
  jest.spyOn(push, 'unregister').mockRejectedValue(new Error('no service'));
  const setMonitoredUser = jest.spyOn(monitoring, 'setMonitoredUser');
  const clear = client.clearStore;
  // Really clears the cache and then fails, so the sign-out meets an error although the work is
  // done.
  client.clearStore = () => clear().then(() => Promise.reject(new Error('busy')));

  act(() => navigate(LOGOUT_ROUTE));
  await waitFor(() => expect(store.getState().auth).toEqual({}));
  expect(store.getState().user).toEqual(signedOut);
  expect(route()).toBe(SSO_CHECK);
  // Exactly one call, without an argument: the person is taken out of the monitoring and nobody is
  // put in.
  expect(setMonitoredUser.mock.calls).toEqual([[]]);

  act(() => navigate(LOGIN_ROUTE));
  await signIn(admin);
});

// The last column is how often the phone must unregister. If the server forgets the device, that
// is 0 on iOS and 1 elsewhere; if it fails to, it is 1 everywhere, as messages would still come.
test.each([
  ['forgets the phone', null, isIos ? 0 : 1],
  ['fails to forget the phone', { operation: 'DeleteUserDevice' }, 1],
])('the server %s, and sends no more messages here', async (_, fail, times) => {
  const { backend, store } = openSignIn(LOGIN_ROUTE);
  await signIn();
  backend.control({ fail });
  const unregister = jest.spyOn(push, 'unregister');
  act(() => navigate(LOGOUT_ROUTE));
  await waitFor(() => expect(store.getState().auth).toEqual({}));
  expect(unregister).toHaveBeenCalledTimes(times);
});

test('a refused sign-out is told, and the phone gets its messages back', async () => {
  const { backend, banners, store, actions } = openSignIn(LOGIN_ROUTE);
  await signIn();
  store.dispatch(updateAuthCredentialsAction({ access_token: 'x.e30.y' }));
  // With the server out of reach endSession fails. No earlier sign-out is pending, so LogoutPage
  // stays signed in, registers the device again and closes itself.
  backend.control({ gone: true });
  act(() => navigate(LOGOUT_ROUTE));
  await waitFor(() => expect(actions).toContainEqual(expect.objectContaining({ type: 'REGISTER_FCM_DEVICE_ACTION' })));
  expect(banners.at(-1)).toEqual(['error', 'Your device is offline. Please reconnect and try again', '']);
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).not.toContain(LOGOUT_ROUTE);
  expect(store.getState().auth.refreshToken).toBeTruthy();
});

test('a sign-out from before the app was closed is carried out without the server, too', async () => {
  // isSigningOut is set from the start, so LogoutPage treats the sign-out as overdue and finishes
  // it. The test before has the same dead server but the opposite end.
  const auth = { credentials: { access_token: 'x.e30.y' }, refreshToken: 'known to the server', isSigningOut: true };
  const { backend, store, route } = openSignIn(LOGOUT_ROUTE, { auth: auth as RootState['auth'] });
  backend.control({ gone: true });
  await waitFor(() => expect(store.getState().auth).toEqual({}));
  expect(route()).toBe(SSO_CHECK);
});

test('what somebody asked just before the sign-out is told to nobody', async () => {
  const { client, store, banners } = await startAs(employee?.email ?? '');
  const variables = { now: '2026-03-04' };
  const read = () => client.query({ query: GetMyUserAccessDocument, variables, fetchPolicy: 'network-only' });
  // Not awaited yet: the cache is cleared and the logout dispatched first, and then the outcome
  // arrives. The catch would show a banner for it, which must not appear.
  const decided = checkSeen<unknown>({ seen: {}, read }).catch((error) =>
    notify({ alertType: 'error', title: 'Not approved', description: errorText(error) }),
  );
  await client.clearStore();
  store.dispatch(logoutAction());
  await decided;
  expect(banners).toEqual([]);
});

test('the calendar settings stay on the phone for whoever signs in next', async () => {
  const { store } = openSignIn(LOGIN_ROUTE);
  await signIn();
  store.dispatch(setReminderCalendarValue('1hBefore'));
  act(() => navigate(LOGOUT_ROUTE));
  // Waits for the reset value, so the '1hBefore' found after the next sign-in can't be a leftover
  // in the store and must come from the phone.
  await waitFor(() => expect(store.getState().calendar.reminderValue).toBe('none'));
  act(() => navigate(LOGIN_ROUTE));
  await signIn(admin);
  expect(store.getState().calendar.reminderValue).toBe('1hBefore');
});

test('while an administrator acts as somebody else, the phone that is signed out is the administrator’s', async () => {
  const { store } = openSignIn(LOGIN_ROUTE);
  await signIn(admin);
  // The person acted for has id 5, the administrator behind it id 1. The device must be signed out
  // for '1'.
  const me = { id: '5', actualUser: { id: '1' } } as Me;
  store.dispatch(updateUserAccessAction({ me, permissionsByOrg: [], isSysAdmin: false }));
  store.dispatch(setActingUserId(5));
  // Spied on after the sign-in, so calls[0] below is the first request of the sign-out, the one
  // that carries the device.
  const asked = jest.spyOn(global, 'fetch');
  act(() => navigate(LOGOUT_ROUTE));
  await waitFor(() => expect(store.getState().auth).toEqual({}));
  expect(JSON.parse(String(asked.mock.calls[0]?.[1]?.body)).variables.userDevice.userId).toBe('1');
});

test('the page for people without a place in the app signs them out after five seconds', async () => {
  const { store, route } = openSignIn(LOGIN_ROUTE);
  await signIn();
  // Faked only after the sign-in, which needs real time. The listed functions stay real so that
  // pending promises can go on.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  act(() => navigate(SERVE_SOON));
  const asked = jest.spyOn(global, 'fetch');
  // One millisecond short of the 5000 nothing may be sent; the next one sets off the sign-out.
  act(() => jest.advanceTimersByTime(4999));
  expect(asked).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1));
  // Real time is needed again for the requests and for waitFor.
  jest.useRealTimers();
  await waitFor(() => expect(route()).toBe(LOGIN_ROUTE));
  expect(store.getState().auth).toEqual({});
});
