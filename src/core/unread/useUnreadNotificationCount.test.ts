import { act, waitFor } from '@testing-library/react-native';
import { updateUserInterfaceTypeAction } from '#/core/store/actions';
import { grace } from '#testing/people';
import { renderHookOn } from '#testing/renderHookOn';
import { startAs } from '#testing/startAs';
import { useUnreadNotificationCount } from './useUnreadNotificationCount';

test('all headers share one request a minute for the unread count', async () => {
  const phone = await startAs(grace, { role: 'ADMIN_TYPE', organisation: 'Cedar Valley School District' });
  jest.useFakeTimers();
  const { result, store, backend, askedFor } = renderHookOn(phone, () => [
    useUnreadNotificationCount(),
    useUnreadNotificationCount(),
  ]);
  await waitFor(() => expect(result.current).toEqual([expect.any(Number), expect.any(Number)]));
  const [unread = 0] = result.current;
  expect(result.current).toEqual([unread, unread]);
  for (const notification of backend.district.all('InAppNotification')) notification.viewed = true;
  await act(() => jest.advanceTimersByTimeAsync(60_500));
  expect(result.current).toEqual([0, 0]);

  act(() => void store.dispatch(updateUserInterfaceTypeAction('SUBSTITUTE_TYPE')));
  await waitFor(() => expect(askedFor('GetUnreadNotificationCount')).toHaveLength(3));
  const { orgId } = store.getState().user.selectedOrgUser ?? {};
  expect(askedFor('GetUnreadNotificationCount')).toEqual([{ orgId }, { orgId }, {}]);
});
