import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text as MockText } from 'react-native';
import { LOGOUT_ROUTE } from '#/core/routes/routeNames';
import { logoutAction, updateAuthCredentialsAction, updateAuthRefreshTokenAction } from '#/core/store/actions';
import * as push from '#/device/push';
import { App } from './App';
import { store } from './start';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

let mockIsBroken = false;
jest.mock('#/shell/AppRouter', () => ({
  AppRouter: ({ firstRoute = 'the usual place' }: { firstRoute?: string }) => {
    if (mockIsBroken) throw new Error('No such day');
    return <MockText>{firstRoute}</MockText>;
  },
}));

const signIn = (refreshToken: string) =>
  act(() => {
    store.dispatch(updateAuthCredentialsAction({ access_token: 'access' }));
    store.dispatch(updateAuthRefreshTokenAction(refreshToken));
  });

const crash = () => {
  mockIsBroken = true;
  screen.rerender(<App />);
};

const signInAgain = async () => fireEvent.press(await screen.findByText('Sign in again'));

test('after a crash the app begins by signing out, and forgets the session when that crashes as well', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  render(<App />);
  await screen.findByText('the usual place');

  for (const session of ['first', 'second']) {
    signIn(session);
    crash();
    mockIsBroken = false;
    await signInAgain();
    expect(await screen.findByText(LOGOUT_ROUTE)).toBeTruthy();
    expect(store.getState().auth.refreshToken).toBe(session);
    act(() => void store.dispatch(logoutAction()));
  }

  signIn('third');
  crash();
  await signInAgain();
  await screen.findByText('Sign in again');
  const unregister = jest.spyOn(push, 'unregister');
  mockIsBroken = false;
  await signInAgain();
  expect(await screen.findByText('the usual place')).toBeTruthy();
  expect(store.getState().auth).toEqual({});
  expect(unregister).toHaveBeenCalledTimes(1);
});
