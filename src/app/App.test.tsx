/*
 * Renders the whole app against an in-process backend and checks that somebody can get from the
 * crash screen back to the sign-in. The router is wrapped so that a test can make it throw, either
 * outright or for as long as the store holds a bad value. The store is shared and not reset
 * between tests, so their order matters.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import {
  updateAuthCredentialsAction,
  updateAuthRefreshTokenAction,
  updateUserInterfaceTypeAction,
} from '#/core/store/actions';
import * as push from '#/device/push';
import { HeaderHeightAction } from '#/ui/android/headerHeight';
import { createBackend } from '../../backend/createBackend';
import { people } from '../../backend/people';
import { App } from './App';
import { store } from './start';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

/**
 * Jest hoists jest.mock above the imports and lets its factory use outer variables only if their
 * names begin with mock. The wrapper asks this function at each render, so assigning another one
 * breaks or mends the router.
 */
let mockIsBroken = () => false;
jest.mock('#/shell/AppRouter', () => {
  const { AppRouter: Router } = jest.requireActual('#/shell/AppRouter');
  return {
    AppRouter: () => {
      if (mockIsBroken()) throw new Error('No such day');
      return <Router />;
    },
  };
});

const backend = createBackend();
beforeEach(() => {
  // Assigned anew before each test, which also drops a spy that the last one put on fetch.
  global.fetch = backend.fetch as typeof fetch;
});

const signIn = () => {
  const credentials = backend.signIn(people[1]?.email ?? '');
  store.dispatch(updateAuthCredentialsAction(credentials));
  store.dispatch(updateAuthRefreshTokenAction(credentials.refresh_token));
  store.dispatch(updateUserInterfaceTypeAction('EMPLOYEE_TYPE'));
};

/** What the phone has stored makes the app crash, until it is gone. */
const spoilState = () => {
  mockIsBroken = () => store.getState().headerHeight < 0;
  store.dispatch(HeaderHeightAction.setHeaderHeight(-1));
};

const signInAgain = async () => fireEvent.press(await screen.findByText('Sign in again'));

test('after a crash the app begins by signing out', async () => {
  signIn();
  mockIsBroken = () => true;
  render(<App />);
  await screen.findByText('Sign in again');
  // Mended before the press, so that a single try gets through.
  mockIsBroken = () => false;
  const asked = jest.spyOn(global, 'fetch');
  await signInAgain();
  await screen.findByPlaceholderText('Email');
  expect(asked).toHaveBeenCalledWith(expect.stringMatching('/api/logout$'), expect.anything());
  await waitFor(() => expect(store.getState().auth).toEqual({}));
});

test('somebody whose app crashes for what it has stored comes to the sign-in with the second try', async () => {
  signIn();
  spoilState();
  render(<App />);
  await signInAgain();
  // Spied on only now, so a call made during the first press isn't counted.
  const unregister = jest.spyOn(push, 'unregister');
  await signInAgain();
  await screen.findByPlaceholderText('Email');
  expect(store.getState().auth).toEqual({});
  expect(unregister).toHaveBeenCalledTimes(1);
});

// Nobody signs in here: the test before has left auth empty.
test('so does somebody who isn’t signed in, with the first', async () => {
  act(spoilState);
  render(<App />);
  await signInAgain();
  await screen.findByPlaceholderText('Email');
});
