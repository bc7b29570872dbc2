import { act, waitFor } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { fakeServer, settled } from '#/core/api/fakeServer';
import { UserInterfaceType } from '#/core/constants/interface';
import { selectOrgUserAction, updateUserInterfaceTypeAction } from '#/core/store/actions';
import { answerTo, renderWithSession } from './renderWithSession';
import { useDataDogContext } from './useDataDogContext';
import { useGetUser } from './useGetUser';
import type { OrgUser } from './user';
import { useUnreadNotificationCount } from './useUnreadNotificationCount';

const auth = { credentials: { access_token: 'token' }, refreshToken: 'refresh' };
const selectedOrgUser = { orgId: '10' } as OrgUser;

let changeAppState: (state: AppStateStatus) => void;
beforeEach(() => {
  changeAppState = () => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    changeAppState = listener;
    return { remove: () => (changeAppState = () => {}) } as never;
  });
});
afterEach(() => jest.useRealTimers());

test('the person is loaded again on return to the foreground, and reported when the record changes', async () => {
  const requests = fakeServer((request) => {
    const user = { id: '1', firstName: `Ann ${requests.length}`, loginEmail: 'ann@school.test' };
    return answerTo(request, { userAccess: { me: { id: '1', isSystemAdministrator: true, user } } });
  });
  const report = jest.fn();
  const { result, store } = renderWithSession(
    () => {
      const user = useGetUser();
      useDataDogContext(user.data, report);
      return user;
    },
    { auth, user: { selectedOrgUser } },
  );
  await waitFor(() =>
    expect(result.current.userForContext).toMatchObject({ firstName: 'Ann 1', isSystemAdministrator: true }),
  );
  expect(report.mock.calls).toEqual([[{ id: '1', email: 'ann@school.test', extraInfo: { orgId: '10' } }]]);

  act(() => void store.dispatch(selectOrgUserAction({ orgId: '20' } as OrgUser)));
  expect(report).toHaveBeenCalledTimes(1);

  act(() => changeAppState('background'));
  act(() => changeAppState('active'));
  await waitFor(() => expect(result.current.userForContext?.firstName).toBe('Ann 2'));
  expect(requests).toHaveLength(2);
  expect(report).toHaveBeenLastCalledWith({ id: '1', email: 'ann@school.test', extraInfo: { orgId: '20' } });
});

test('nobody is loaded while signed out', async () => {
  const requests = fakeServer((request) => answerTo(request, {}));
  const { result } = renderWithSession(useGetUser);
  act(() => changeAppState('active'));
  await act(settled);
  expect(result.current.userForContext).toBeUndefined();
  expect(requests).toEqual([]);
});

test('all headers share one request a minute for the unread count', async () => {
  jest.useFakeTimers();
  const requests = fakeServer((request) =>
    answerTo(request, { inAppNotification: { unreadNotificationCount: requests.length } }),
  );
  const { result, store } = renderWithSession(() => [useUnreadNotificationCount(), useUnreadNotificationCount()], {
    auth,
    user: { interfaceType: UserInterfaceType.ADMIN_TYPE, selectedOrgUser },
  });
  await waitFor(() => expect(result.current).toEqual([1, 1]));
  await act(() => jest.advanceTimersByTimeAsync(60_500));
  expect(result.current).toEqual([2, 2]);

  act(() => void store.dispatch(updateUserInterfaceTypeAction(UserInterfaceType.SUBSTITUTE_TYPE)));
  await waitFor(() => expect(result.current).toEqual([3, 3]));
  expect(requests.map(({ variables }) => variables.orgId)).toEqual(['10', '10', undefined]);
});
