/*
 * Checks whose account receives the phone's push token as people sign in, act as somebody else and
 * sign out, and which notification channels are left after setup. `signIn` and `renew` each wait
 * for `settle`, so the expectations can read the devices stored in the backend straight away.
 */
import {
  logoutAction,
  registerFCMDevice as registerAction,
  setActingUserId,
  updateAuthCredentialsAction,
} from '#/core/store/actions';
import { channels, createChannel } from '#/device/notifications/index.web';
import { renewToken } from '#/device/push/index.web';
import { alice, tom } from '#testing/people';
import { startPhone } from '#testing/startPhone';
import { createChannels } from './channels';

/** Lets the workflow and the server have their turns, however slow each is. */
const settle = async () => {
  // Each timer gives way to the promises that are ready by then, so a chain of requests gets fifty
  // turns to finish.
  for (let turn = 0; turn < 50; turn += 1) await new Promise((resolve) => setTimeout(resolve));
};

function setUp() {
  const { backend, store } = startPhone();
  const [first, second] = [alice, tom].map(backend.find.user);
  const signIn = async (user: { id: string; loginEmail: string }) => {
    store.dispatch(updateAuthCredentialsAction(backend.signIn(user.loginEmail)));
    store.dispatch(registerAction(user.id, 'external'));
    await settle();
  };
  const renew = async (token: string) => {
    renewToken(token);
    await settle();
  };
  const tokensOf = ({ mobileDevices }: { mobileDevices: { firebaseTokenId: string }[] }) =>
    mobileDevices.map(({ firebaseTokenId }) => firebaseTokenId);
  return { store, first, second, signIn, renew, tokensOf };
}

test('a renewed token is registered for the person who is signed in, and for nobody after the sign-out', async () => {
  const { store, first, second, signIn, renew, tokensOf } = setUp();
  await signIn(first);
  expect(tokensOf(first)).toEqual([expect.stringMatching(/^token of/)]);
  expect(store.getState().user.externalId).toBe('external');
  await renew('a');
  expect(tokensOf(first)).toEqual(['a']);

  await signIn(second);
  await renew('b');
  // The first person keeps the last token from their own time, 'a', while the renewal after the
  // change reaches the second person alone.
  expect([tokensOf(first), tokensOf(second)]).toEqual([['a'], ['b']]);

  store.dispatch(logoutAction());
  await renew('c');
  expect([tokensOf(first), tokensOf(second)]).toEqual([['a'], ['b']]);
});

test('the phone of an administrator who acts as somebody else stays the administrator’s', async () => {
  const { store, first, second, signIn, renew, tokensOf } = setUp();
  await signIn(first);
  // The second person is now the one acted as, but the actual user is still the first. The
  // registration that follows must neither end the first one's nor start another, so 'a' lands
  // with the first person.
  store.dispatch(setActingUserId(Number(second.id)));
  store.dispatch(registerAction(second.id, null));
  await renew('a');
  expect([tokensOf(first), tokensOf(second)]).toEqual([['a'], []]);
});

test('each sound has one channel, and those of earlier versions are gone', async () => {
  // Stands for a channel from before the "-V2" ids. The count of 11 below holds only if
  // `createChannels` has removed it.
  await createChannel({ id: 'pluck.mp3', name: 'Pluck', sound: 'pluck', groupId: '' });
  await createChannels();
  expect(channels.size).toBe(11);
  expect(channels.get('default-V2')).toMatchObject({ name: 'Device default', sound: 'default' });
  expect(channels.get('pluck.mp3-V2')).toMatchObject({
    name: 'Pluck',
    sound: 'pluck',
    groupId: 'in-app-notifications',
  });
});
