/*
 * Tests that a press which Android tells in several ways is answered once. The mocked modules keep
 * the listener and the task that the service registers in `mockPhone`, so that a test can call
 * either as the phone would. The service registers both, and reads the press that started the app,
 * while it loads: each case therefore begins with `start`.
 */
import type { NotificationResponse } from 'expo-notifications';

type Service = typeof import('./index');

const ACCEPT = 'accept';
const mockPhone = {
  tell: (_: NotificationResponse): void => {},
  /** What Android runs for a button, and by whose end it lets the app sleep. */
  runTask: (_: { data: object }): Promise<unknown> => Promise.reject(),
  startedBy: null as NotificationResponse | null,
};
jest.mock('expo-notifications', () => ({
  AndroidImportance: {},
  DEFAULT_ACTION_IDENTIFIER: 'press',
  addNotificationResponseReceivedListener: (listener: typeof mockPhone.tell) => {
    mockPhone.tell = listener;
  },
  getLastNotificationResponse: () => mockPhone.startedBy,
  registerTaskAsync: async () => {},
  setNotificationHandler: () => {},
}));
jest.mock('expo-task-manager', () => ({
  defineTask: (_: string, run: typeof mockPhone.runTask) => {
    mockPhone.runTask = run;
  },
}));

/**
 * The content has a `dataString` and no `data`, so the service has to parse the text.
 */
const respond = (identifier: string, actionIdentifier: string, date = 1) =>
  ({
    actionIdentifier,
    notification: { date, request: { identifier, trigger: null, content: { dataString: '{"ObjectId":"7"}' } } },
  }) as unknown as NotificationResponse;

const start = (startedBy: NotificationResponse | null = null) => {
  mockPhone.startedBy = startedBy;
  // Without this, `require` would give the copy from before, whose set of taken presses may
  // already hold this one.
  jest.resetModules();
  return require('./index') as Service;
};

test('Android keeps the app awake until a button is answered, whichever way the app hears of it first', async () => {
  // For a closed app the press is there at loading and waits for the listener. For an open one the
  // task brings it first. The later tellings are repeats in both cases.
  for (const isClosed of [true, false]) {
    const press = respond('job', ACCEPT);
    const { onNotificationButton } = start(isClosed ? press : null);
    let finish = () => {};
    const answer = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)));
    onNotificationButton(answer);
    let isAsleep = false;
    const asleep = mockPhone.runTask({ data: press }).then(() => (isAsleep = true));
    mockPhone.tell(press);

    // One turn of the event loop lets settled promises run on: a task that didn't wait for the
    // answer would have set `isAsleep` by now.
    await new Promise(setImmediate);
    expect(isAsleep).toBe(false);
    expect(answer.mock.calls).toEqual([
      [{ notification: { id: 'job', data: { ObjectId: '7' } }, pressAction: { id: ACCEPT } }],
    ]);
    finish();
    await asleep;
  }
});

test('a press that started the app waits for its listener and counts once, a later one of the same name anew', () => {
  const { onNotificationPress } = start(respond('job', 'press'));
  mockPhone.tell(respond('job', 'press'));
  const open = jest.fn();
  onNotificationPress(open);
  expect(open).toHaveBeenCalledTimes(1);
  mockPhone.tell(respond('other', 'press'));
  mockPhone.tell(respond('job', 'press'));
  expect(open).toHaveBeenCalledTimes(2);
  // The date is part of what tells presses apart: "job 2 press" is new, "job 1 press" was taken.
  mockPhone.tell(respond('job', 'press', 2));
  expect(open).toHaveBeenCalledTimes(3);
});
