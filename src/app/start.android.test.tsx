import { shown } from '#/device/notifications/index.web';
import { deliver } from '#/device/push/index.web';

// As in a build, what the app's root uses loads when it is first drawn.
jest.mock('./App', () => ({ App: () => null }));
jest.mock('./register', () => ({ register: () => {} }));

test('a message that wakes the closed app is shown, though nothing is drawn', async () => {
  require('../../index');
  await deliver({ title: 'New job', body: 'Maths', inBackground: true });
  expect([...shown.values()]).toEqual([expect.objectContaining({ title: 'New job', body: 'Maths' })]);
});
