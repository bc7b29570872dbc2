/*
 * Draws the access hook on a phone with a fake backend and checks the user state, the dispatched
 * actions and the navigation that follow. A test opens the app as one person, then changes the
 * backend or dispatches an action and waits for the store to catch up. The cases cover failed
 * loads, sign-outs, acting as somebody else and one person following another. Where a retry has to
 * be waited out, the clock is fake and is moved by hand.
 */
import { act, waitFor } from '@testing-library/react-native';
import { UserInterfaceType } from '#/core/constants/interface';
import { navigationRef } from '#/core/routes/navigationRef';
import { SSO_CHECK } from '#/core/routes/routeNames';
import {
  LOGOUT_ACTION,
  resetActingUserId,
  setActingUserId,
  updateAuthCredentialsAction,
  updateAuthRefreshTokenAction,
  updateUserInterfaceTypeAction,
} from '#/core/store/actions';
import { resetClock } from '#/core/store/resetClock';
import { GetUrgentPostsDocument } from '#/core/unread/operations.generated';
import { alice, sara, tom, victor } from '#testing/people';
import { renderHookOn } from '#testing/renderHookOn';
import { type PersonOptions, restartAs } from '#testing/startAs';
import { useSetMyUserAccess } from './useSetMyUserAccess';

beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation(() => {});
});
// Gives back console.info and also the navigation spies that a single test sets.
afterEach(() => jest.restoreAllMocks());

async function open(email: string, options?: PersonOptions & { isClockFake?: boolean }) {
  const phone = await restartAs(email, options);
  // The restart is awaited on the real clock. The fake one must be there before the hook is drawn,
  // or the hook's timers would not follow it.
  if (options?.isClockFake) jest.useFakeTimers();
  const drawn = renderHookOn(phone, () => useSetMyUserAccess());
  const { find } = phone.backend;
  return {
    ...drawn,
    // A function, because each call has to read the state as it is by then.
    user: () => phone.store.getState().user,
    types: () => phone.actions.map(({ type }) => type),
    idOf: (person: string): string => find.user(person).id,
    // A failed load is what some tests are after, so its rejection must not end them here.
    askAgain: () => act(() => phone.client.refetchQueries({ include: 'active' }).catch(() => {})),
  };
}

test('a failed load keeps what the person may do, and the next answer replaces it', async () => {
  const { backend, user, types, askAgain } = await open(sara);
  await waitFor(() => expect(user().userAccess?.permissionsByOrg).toHaveLength(2));
  expect(user().userAccess?.isSysAdmin).toBe(false);
  const before = user().userAccess;

  backend.control({ fail: { operation: 'GetMyUserAccess' } });
  await askAgain();
  // The very same object, not just an equal one: the failure has put nothing in its place.
  expect(user().userAccess).toBe(before);
  expect(types()).not.toContain(LOGOUT_ACTION);

  Object.assign(backend.find.user(sara), { isSystemAdministrator: true });
  await askAgain();
  await waitFor(() => expect(user().userAccess?.isSysAdmin).toBe(true));
});

test.each([
  ['signs out when the server does not know the caller', true],
  ['stays signed in when only the query is refused', false],
])('%s', async (_, signsOut) => {
  const { backend, types, store, user, askAgain } = await open(sara);
  await waitFor(() => expect(user().userAccess).toBeTruthy());
  // With navigation reported as ready and its dispatch caught, the way to the sign-in page can be
  // read from the mock.
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  const moved = jest.spyOn(navigationRef, 'dispatch').mockImplementation();
  if (signsOut) backend.district.remove('User', backend.find.user(sara).id);
  else
    backend.control({
      fail: { text: 'GraphQL.Validation.ValidationError: You are not authorized to run this query.' },
    });
  await askAgain();
  // The hook clears the client's store before it dispatches the logout, so the action can come a
  // moment after the answer. In the other case there is nothing to wait for.
  if (signsOut) await waitFor(() => expect(types()).toContain(LOGOUT_ACTION));
  expect(types().includes(LOGOUT_ACTION)).toBe(signsOut);
  expect(Boolean(store.getState().auth.credentials)).toBe(!signsOut);
  const signIn = { type: 'RESET', payload: { index: 0, routes: [{ name: SSO_CHECK }] } };
  // One reset to a stack with a single page, so there is no way back to the old pages. A refused
  // query moves nobody.
  expect(moved.mock.calls).toEqual(signsOut ? [[signIn]] : []);
});

test('an app that starts without a network asks until it knows what the person may do', async () => {
  const { backend, user, idOf } = await open(sara, {
    isClockFake: true,
    control: { gone: true },
  });
  // Well beyond the 10,000 ms that the hook gives its retry, and still nothing is known without a
  // network.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(user().userAccess).toBeNull();
  backend.control({ gone: false });
  // Nothing is refetched by hand here: the answer has to come from the hook's own retry.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(user().userAccess?.me?.id).toBe(idOf(sara));
});

test('a system administrator sees the app as the person acted as, and then as before', async () => {
  const { backend, user, store, types, client, idOf, askAgain } = await open(victor);
  const own = { userId: idOf(victor), userAccess: { isSysAdmin: true } };
  await waitFor(() => expect(user()).toMatchObject(own));
  // Put into the cache by hand, to see below that a change of person empties it.
  const posts = { query: GetUrgentPostsDocument, data: { post: null } };
  client.writeQuery(posts);

  const clockResets = () => types().filter((type) => type === resetClock.type).length;
  // Compared with a count taken beforehand, because the hook also resets the clock on its first
  // run, when it has no earlier person to compare with.
  const before = clockResets();
  act(() => void store.dispatch(setActingUserId(Number(idOf(tom)))));
  await waitFor(() =>
    expect(user()).toMatchObject({
      userId: idOf(tom),
      interfaceType: UserInterfaceType.EMPLOYEE_TYPE,
      userAccess: { isSysAdmin: false },
    }),
  );
  expect(clockResets()).toBe(before + 1);
  expect(client.readQuery(posts)).toBeNull();

  // A role chosen while acting has to outlive the next answer, which is about the same person and
  // would otherwise set the role again.
  act(() => void store.dispatch(updateUserInterfaceTypeAction(UserInterfaceType.SUBSTITUTE_TYPE)));
  // The new name proves that the second answer has arrived before the role is looked at.
  backend.find.user(tom).firstName = 'Thomas';
  await askAgain();
  await waitFor(() => expect(user().userAccess?.me?.user?.firstName).toBe('Thomas'));
  expect(user().interfaceType).toBe(UserInterfaceType.SUBSTITUTE_TYPE);

  act(() => void store.dispatch(resetActingUserId()));
  await waitFor(() => expect(user()).toMatchObject(own));
  // One reset for starting to act and one for stopping.
  expect(clockResets()).toBe(before + 2);
});

test('an administrator who stops acting without a network gets their own pages back with it', async () => {
  const { backend, user, store, idOf } = await open(victor, {
    isClockFake: true,
    before: ({ backend: server, store: phoneStore }) =>
      phoneStore.dispatch(setActingUserId(Number(server.find.user(tom).id))),
  });
  // Time enough for the first answer, about the person acted as, to reach the store.
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(user().userId).toBe(idOf(tom));
  // The network goes first, so the question that follows the change of person fails, and only a
  // later retry can bring the administrator's own record.
  backend.control({ gone: true });
  act(() => void store.dispatch(resetActingUserId()));
  await act(() => jest.advanceTimersByTimeAsync(15_000));
  backend.control({ gone: false });
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  expect(user()).toMatchObject({ userId: idOf(victor), userAccess: { isSysAdmin: true } });
});

test('the next person to sign in never gets the access of the last', async () => {
  const { backend, user, store, idOf, askAgain } = await open(sara);
  await waitFor(() => expect(user().userAccess?.me?.id).toBe(idOf(sara)));
  // Read while the backend still has this person.
  const saraId = idOf(sara);
  backend.district.remove('User', saraId);
  await askAgain();
  await waitFor(() => expect(user().userAccess).toBeNull());

  // A slow answer stretches the time between the sign-in and the new record, in which an old one
  // could show.
  backend.control({ delay: 50 });
  const seen: unknown[] = [];
  // Notes the record's owner at each store change, since a look at the end would miss an old
  // record that showed only for a moment.
  store.subscribe(() => seen.push(user().userAccess?.me?.id));
  act(() => void store.dispatch(updateAuthCredentialsAction(backend.signIn(alice))));
  await waitFor(() => expect(user().userAccess?.me?.id).toBe(idOf(alice)));
  expect(seen).not.toContain(saraId);
});

test('somebody else who signs in without a sign-out before gets an access of their own', async () => {
  const { backend, user, store, idOf } = await open(sara);
  await waitFor(() => expect(user().userAccess?.me?.id).toBe(idOf(sara)));
  const credentials = backend.signIn(alice);
  // The credentials go straight from one person to the next, so the hook sees no sign-out and its
  // query isn't skipped in between. It notices the change by the refresh token, which is why that
  // is dispatched as well.
  act(() => {
    store.dispatch(updateAuthCredentialsAction(credentials));
    store.dispatch(updateAuthRefreshTokenAction(credentials.refresh_token));
  });
  await waitFor(() => expect(user().userAccess?.me?.id).toBe(idOf(alice)));
});
