import { act, waitFor } from '@testing-library/react-native';
import { fakeServer, settled } from '#/core/api/fakeServer';
import { PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { navigationRef } from '#/core/routes/navigationRef';
import { SSO_CHECK } from '#/core/routes/routeNames';
import { GetUrgentPostsDocument } from '#/core/session/operations.generated';
import { answerTo, renderWithSession } from '#/core/session/renderWithSession';
import {
  LOGOUT_ACTION,
  resetActingUserId,
  setActingUserId,
  updateAuthCredentialsAction,
  updateAuthRefreshTokenAction,
} from '#/core/store/actions';
import { resetClock } from '#/core/store/resetClock';
import { useSetMyUserAccess } from './useSetMyUserAccess';

const credentials = { access_token: 'token' };
const signedIn = { auth: { credentials, refreshToken: 'refresh' } };

const person = (id: string, { isSystemAdministrator = false, actualUserId = id } = {}) => ({
  userAccess: {
    me: {
      id,
      isSystemAdministrator,
      actualUser: { id: actualUserId, isSystemAdministrator: actualUserId === 'root' },
      user: {
        id,
        orgUsers: [
          null,
          { id: `${id}-1`, orgId: '10', isEmployee: true, employee: { id, permissions: [PermissionEnum.AbsVacView] } },
        ],
      },
    },
  },
});

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(console, 'info').mockImplementation(() => {});
});

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const draw = (session = {}) => {
  const drawn = renderWithSession(useSetMyUserAccess, { ...signedIn, ...session });
  return { ...drawn, user: () => drawn.store.getState().user };
};

test('a failed load keeps what the person may do, and the next answer replaces it', async () => {
  const replies = [person('1'), new Error('Network request failed'), person('1', { isSystemAdministrator: true })];
  const requests = fakeServer((request) => {
    const reply = replies[requests.length - 1] ?? new Error();
    return reply instanceof Error ? reply : answerTo(request, reply);
  });
  const { user, client, types } = draw();
  await waitFor(() =>
    expect(user().userAccess).toMatchObject({
      permissionsByOrg: [{ orgId: '10', permissions: [PermissionEnum.AbsVacView] }],
      isSysAdmin: false,
    }),
  );
  const before = user().userAccess;

  await act(() => client.refetchQueries({ include: 'active' }).catch(() => {}));
  expect(requests).toHaveLength(2);
  expect(user().userAccess).toBe(before);
  expect(types()).not.toContain(LOGOUT_ACTION);

  await act(() => client.refetchQueries({ include: 'active' }));
  await waitFor(() => expect(user().userAccess?.isSysAdmin).toBe(true));
});

const refusal = 'GraphQL.Validation.ValidationError: You are not authorized to run this query.';
const signedOut = `${refusal}\nCaller is not authenticated`;
test.each([
  ['signs out when the server does not know the caller', signedOut, true],
  ['stays signed in when only the query is refused', refusal, false],
])('%s', async (_, message, signsOut) => {
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  const moved = jest.spyOn(navigationRef, 'dispatch').mockImplementation();
  const requests = fakeServer(() => ({ errors: [{ message: 'Other' }, { message }] }));
  const { types, store } = draw();
  await waitFor(() => expect(requests).toHaveLength(1));
  await act(settled);
  expect(types().includes(LOGOUT_ACTION)).toBe(signsOut);
  expect(Boolean(store.getState().auth.credentials)).toBe(!signsOut);
  const signIn = { type: 'RESET', payload: { index: 0, routes: [{ name: SSO_CHECK }] } };
  expect(moved.mock.calls).toEqual(signsOut ? [[signIn]] : []);
});

test('an app that starts without a network asks until it knows what the person may do', async () => {
  jest.useFakeTimers();
  const requests = fakeServer((request) =>
    requests.length < 3 ? new Error('Offline') : answerTo(request, person('1')),
  );
  const { user } = draw();
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(user().userAccess?.me?.id).toBe('1');
  expect(requests).toHaveLength(3);
});

test('a system administrator sees the app as the person acted as, and then as before', async () => {
  fakeServer((request) => {
    const actingUserId = request.headers.vmactinguserid;
    return answerTo(
      request,
      actingUserId ? person(actingUserId, { actualUserId: 'root' }) : person('root', { isSystemAdministrator: true }),
    );
  });
  const { user, store, types, client } = draw();
  await waitFor(() => expect(user()).toMatchObject({ userId: 'root', userAccess: { isSysAdmin: true } }));
  const posts = { query: GetUrgentPostsDocument, data: { post: null } };
  client.writeQuery(posts);

  const clockResets = () => types().filter((type) => type === resetClock.type).length;
  expect(clockResets()).toBe(1);
  act(() => void store.dispatch(setActingUserId(7)));
  await waitFor(() =>
    expect(user()).toMatchObject({
      userId: '7',
      interfaceType: UserInterfaceType.EMPLOYEE_TYPE,
      userAccess: { isSysAdmin: false },
    }),
  );
  expect(clockResets()).toBe(2);
  expect(client.readQuery(posts)).toBeNull();

  act(() => void store.dispatch(resetActingUserId()));
  await waitFor(() => expect(user()).toMatchObject({ userId: 'root', userAccess: { isSysAdmin: true } }));
  expect(clockResets()).toBe(3);
});

test('an administrator who stops acting without a network gets their own pages back with it', async () => {
  jest.useFakeTimers();
  let isOffline = false;
  fakeServer((request) => {
    if (isOffline) return new Error('Offline');
    const id = request.headers.vmactinguserid ?? 'root';
    return answerTo(request, person(id, { isSystemAdministrator: id === 'root', actualUserId: 'root' }));
  });
  const { user, store } = draw({ user: { impersonation: { actingUserId: 7 } } });
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(user().userId).toBe('7');
  isOffline = true;
  act(() => void store.dispatch(resetActingUserId()));
  await act(() => jest.advanceTimersByTimeAsync(15_000));
  isOffline = false;
  await act(() => jest.advanceTimersByTimeAsync(15_000));
  expect(user()).toMatchObject({ userId: 'root', userAccess: { isSysAdmin: true } });
});

test('the next person to sign in never gets the access of the last', async () => {
  let reply = () => {};
  const requests = fakeServer((request) => {
    if (requests.length === 1) return answerTo(request, person('1'));
    if (requests.length === 2) return { errors: [{ message: signedOut }] };
    return new Promise((resolve) => (reply = () => resolve(answerTo(request, person('2')))));
  });
  const { user, store, client } = draw();
  await waitFor(() => expect(user().userAccess?.me?.id).toBe('1'));
  await act(() => client.refetchQueries({ include: 'active' }).catch(() => {}));
  await waitFor(() => expect(user().userAccess).toBeNull());

  act(() => void store.dispatch(updateAuthCredentialsAction(credentials)));
  await waitFor(() => expect(requests).toHaveLength(3));
  expect(user().userAccess).toBeNull();
  reply();
  await waitFor(() => expect(user().userAccess?.me?.id).toBe('2'));
});

test('somebody else who signs in without a sign-out before gets an access of their own', async () => {
  const requests = fakeServer((request) => answerTo(request, person(String(requests.length))));
  const { user, store } = draw();
  await waitFor(() => expect(user().userAccess?.me?.id).toBe('1'));
  act(() => void store.dispatch(updateAuthRefreshTokenAction('another')));
  await waitFor(() => expect(user().userAccess?.me?.id).toBe('2'));
});
