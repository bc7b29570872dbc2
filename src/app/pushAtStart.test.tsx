/*
 * Opens the whole app as one person and checks what its start leaves behind for push messages: one
 * device registered with the backend, the channel `default-V2` except on iOS, and a single
 * category with two buttons.
 */
import { waitFor } from '@testing-library/react-native';
import { isIos } from '#/core/platform';
import { categories, channels } from '#/device/notifications/index.web';
import { openAppAs } from '../../testing/openAppAs';
import { sara } from '../../testing/people';

test('with its start the app has messages sent to the phone, with their sounds and the buttons of a new job', async () => {
  const { backend } = await openAppAs(sara);
  const [user] = backend.district.where('User', { loginEmail: sara });
  await waitFor(() => expect(user?.mobileDevices).toHaveLength(1));
  expect(channels.has('default-V2')).toBe(!isIos);
  expect([...categories.values()].map(({ buttons }) => buttons.map(({ title }) => title))).toEqual([
    ['Accept', 'Dismiss'],
  ]);
});
