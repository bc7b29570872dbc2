/*
 * Runs the store against the device's storage across restarts: each `start` builds a new client
 * and store and waits until what was stored is back. The whole state is compared with that of an
 * earlier store, so a field that survives by mistake fails the test as much as one that is lost.
 */
import { AppState } from 'react-native';
import { configureGraphqlClient } from '#/core/api/client';
import {
  logoutAction,
  setUserId,
  updateAuthCredentialsAction,
  updateAuthRefreshTokenAction,
  updateUserAccessAction,
  updateUserInterfaceTypeAction,
} from '#/core/store/actions';
import { ModalAction, ModalState } from '#/core/store/modal';
import { keyValueStore } from '#/device/keyValueStore';
import { showNotification } from '#/device/notifications';
import { shown } from '#/device/notifications/index.web';
import { secureStore } from '#/device/secureStore';
import { configureStore } from './configureStore';

const start = async () => {
  const listened = jest.spyOn(AppState, 'addEventListener');
  const bridge = { getAccessToken: async () => undefined, getActingUserId: () => null, getSender: () => '' };
  const { store, persistor } = configureStore(configureGraphqlClient(bridge));
  await persistor.whenRestored;
  // Calls whichever listener was added last at the moment of the call, so it has to run before
  // another `start` adds one.
  const toBackground = () => listened.mock.lastCall?.[1]('background');
  return { store, persistor, toBackground };
};

test('a session outlives a restart, its tokens apart from the rest, and a sign-out clears it everywhere', async () => {
  const { store, toBackground } = await start();
  const signedOut = store.getState();
  store.dispatch(updateAuthCredentialsAction({ access_token: 'secret access' }));
  store.dispatch(updateAuthRefreshTokenAction('secret refresh'));
  await new Promise(setImmediate);
  store.dispatch(setUserId('7'));
  store.dispatch(updateUserInterfaceTypeAction('ADMIN_TYPE'));
  // Access isn't among the stored fields of `user`, so after the restart it must be back at its
  // signed-out value.
  store.dispatch(updateUserAccessAction({ permissionsByOrg: [], isSysAdmin: true }));
  store.dispatch(ModalAction.setState(ModalState.employeeAbsenceDateRangeWarning()));
  toBackground();
  await new Promise(setImmediate);
  // The tokens belong to the `auth` record in `secureStore`; the `root` record must not hold them.
  expect(await keyValueStore.getItem('root')).not.toContain('secret');

  const restarted = await start();
  expect(restarted.store.getState()).toEqual({
    ...signedOut,
    auth: { credentials: { access_token: 'secret access' }, refreshToken: 'secret refresh' },
    user: { ...signedOut.user, userId: '7', interfaceType: 'ADMIN_TYPE' },
    modal: { type: 'employeeAbsenceDateRangeWarning' },
  });

  await showNotification({ title: 'New job', body: 'Maths' });
  restarted.store.dispatch(logoutAction());
  await new Promise(setImmediate);
  expect(shown.size).toBe(0);
  expect(await secureStore.getItem('auth')).toBeNull();
  // One more start shows that the stored records were cleared too, and not only the state in
  // memory.
  expect((await start()).store.getState()).toEqual(signedOut);
});
