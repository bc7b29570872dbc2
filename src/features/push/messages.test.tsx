/*
 * Follows a push message from its delivery to the store, once with the app open and once in the
 * background. `happened` records banners, processing and storing in order, while `shown` is the
 * notification area; both are emptied before each test. What is expected differs by platform,
 * because the app itself draws notifications on Android alone.
 */
import { renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { isIos } from '#/core/platform';
import { PROCESS_MESSAGE, type processMessage } from '#/core/store/actions';
import { categories, shown } from '#/device/notifications/index.web';
import { deliver } from '#/device/push/index.web';
import { DropDownHolder } from '#/ui/notify';
import { answerInBackground } from './answerInBackground';
import { createCategories } from './channels';
import { useOnMessage } from './useOnMessage';

const newJob = { NotificationReasonId: '7', ObjectId: '1' };
const happened: unknown[] = [];
const store = legacy_createStore((_: object = {}, { type, payload }: ReturnType<typeof processMessage>) => {
  // Redux sends an action of its own when the store is created, which must not be recorded.
  if (type === PROCESS_MESSAGE) {
    happened.push('processed');
    // The callback comes 10 ms after the dispatch, so the background handler has something to wait
    // for before it flushes.
    setTimeout(() => payload.onProcessed?.(), 10);
  }
  return {};
});

beforeEach(async () => {
  happened.length = 0;
  shown.clear();
  DropDownHolder.setDropDown({ alert: (...banner) => happened.push(banner) });
  await createCategories();
});

/** The titles, channels and buttons in the notification area. */
const notifications = () =>
  [...shown.values()].map(({ title, channelId, categoryId = '' }) => [
    title,
    channelId,
    ...(categories.get(categoryId)?.buttons ?? []).map((button) => button.title),
  ]);

test('a message that comes while the app is open is shown, then processed', async () => {
  renderHook(useOnMessage, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  await deliver({ title: 'New job', body: 'Maths', data: { ...newJob, Sound: 'pluck.mp3' } });
  await null;
  expect(happened).toEqual([...(isIos ? [['info', 'New job. Maths', '']] : []), 'processed']);
  // The sound 'pluck.mp3' leads to the channel 'pluck.mp3-V2', and reason '7' brings the two
  // buttons.
  expect(notifications()).toEqual(isIos ? [] : [['New job', 'pluck.mp3-V2', 'Accept', 'Dismiss']]);
});

test('in the background a message is processed, and what came of it stored; Android is shown it, too', async () => {
  let restored = () => {};
  const whenRestored = new Promise<void>((resolve) => (restored = resolve));
  const flush = async () => void happened.push('stored');
  answerInBackground(store as never, { whenRestored, flush });
  const delivered = deliver({ title: 'Post', body: '', data: { NotificationReasonId: '25' }, inBackground: true });
  await null;
  // Nothing may be processed until the stored state is back.
  expect(happened).toEqual([]);
  restored();
  await delivered;
  expect(happened).toEqual(['processed', 'stored']);
  // A message that names no sound falls to 'default-V2', and reason '25' brings no buttons.
  expect(notifications()).toEqual([['Post', isIos ? undefined : 'default-V2']]);
});
