import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { isIos } from '#/core/platform';
import { navigate } from '#/core/routes/navigationRef';
import { LOGIN_ROUTE, LOGOUT_ROUTE, MAIN_ROUTE, SERVE_SOON, SSO_CHECK } from '#/core/routes/routeNames';
import type { Me } from '#/core/session/user';
import {
  setActingUserId,
  setReminderCalendarValue,
  updateAuthCredentialsAction,
  updateUserAccessAction,
} from '#/core/store/actions';
import { keyValueStore } from '#/device/keyValueStore';
import * as push from '#/device/push';
import { DropDownHolder } from '#/ui/notify';
import { password, people } from '../../../../backend/people';
import { openSignIn } from '../openSignIn';

const [admin, employee] = people;

const signIn = async (person = employee) => {
  fireEvent.changeText(screen.getByPlaceholderText('Email'), person?.email);
  fireEvent.changeText(screen.getByPlaceholderText('Password'), password);
  fireEvent.press(screen.getByText('Login'));
  await screen.findByText(`Hello ${person?.firstName}`);
};

const alert = jest.fn();
beforeEach(() => {
  jest.restoreAllMocks();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  alert.mockClear();
  DropDownHolder.setDropDown({ alert });
});

test('whatever fails on the phone, the sign-out ends and the next person signs in without a restart', async () => {
  const { store, client, route } = openSignIn(LOGIN_ROUTE);
  const signedOut = store.getState().user;
  await signIn();
  jest.spyOn(keyValueStore, 'setItem').mockRejectedValue(new Error('full'));
  jest.spyOn(push, 'unregister').mockRejectedValue(new Error('no service'));
  const clear = client.clearStore;
  client.clearStore = () => clear().then(() => Promise.reject(new Error('busy')));

  act(() => navigate(LOGOUT_ROUTE));
  await waitFor(() => expect(store.getState().auth).toEqual({}));
  expect(store.getState().user).toEqual(signedOut);
  expect(route()).toBe(SSO_CHECK);

  act(() => navigate(LOGIN_ROUTE));
  await signIn(admin);
});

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
  const { backend, store, actions, route } = openSignIn(LOGIN_ROUTE);
  await signIn();
  // An expired token makes the first request open the sign-in above the page.
  store.dispatch(updateAuthCredentialsAction({ access_token: 'x.e30.y' }));
  backend.control({ gone: true });
  act(() => navigate(LOGOUT_ROUTE));
  await waitFor(() => expect(actions).toContain('REGISTER_FCM_DEVICE_ACTION'));
  expect(alert).toHaveBeenLastCalledWith('error', 'Your device is offline. Please reconnect and try again', '');
  expect(route()).toBe(MAIN_ROUTE);
  expect(store.getState().auth.refreshToken).toBeTruthy();
});

test('the calendar settings stay on the phone for whoever signs in next', async () => {
  const { store } = openSignIn(LOGIN_ROUTE);
  await signIn();
  store.dispatch(setReminderCalendarValue('1hBefore'));
  act(() => navigate(LOGOUT_ROUTE));
  await waitFor(() => expect(store.getState().calendar.reminderValue).toBe('none'));
  act(() => navigate(LOGIN_ROUTE));
  await signIn(admin);
  expect(store.getState().calendar.reminderValue).toBe('1hBefore');
});

test('while an administrator acts as somebody else, the phone that is signed out is the administrator’s', async () => {
  const { store } = openSignIn(LOGIN_ROUTE);
  await signIn(admin);
  const me = { id: '5', actualUser: { id: '1' } } as Me;
  store.dispatch(updateUserAccessAction({ me, permissionsByOrg: [], isSysAdmin: false }));
  store.dispatch(setActingUserId(5));
  const asked = jest.spyOn(global, 'fetch');
  act(() => navigate(LOGOUT_ROUTE));
  await waitFor(() => expect(store.getState().auth).toEqual({}));
  expect(JSON.parse(String(asked.mock.calls[0]?.[1]?.body)).variables.userDevice.userId).toBe('1');
});

test('the page for people without a place in the app signs them out after five seconds', async () => {
  const { store, route } = openSignIn(LOGIN_ROUTE);
  await signIn();
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  act(() => navigate(SERVE_SOON));
  const asked = jest.spyOn(global, 'fetch');
  act(() => jest.advanceTimersByTime(4999));
  expect(asked).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1));
  jest.useRealTimers();
  await waitFor(() => expect(route()).toBe(LOGIN_ROUTE));
  expect(store.getState().auth).toEqual({});
});
