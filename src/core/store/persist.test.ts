/*
 * Drives `persist` and `restorable` through a real Redux store, with texts held in memory and with
 * fake timers. A restart is played by calling `start` again on the same text stores, which gives a
 * fresh state that only the stored texts can change. Tests that change a slice first await
 * `whenRestored`, because `persist` subscribes to the store only then. `flush` stands for leaving
 * the app and spares a test the waits.
 */
import { type Action, legacy_createStore as createStore } from 'redux';
import { log } from '#/core/log';
import { persist, restorable, type TextStore } from './persist';

type Change = Action & { slice?: string; value?: unknown };
const initial = { list: ['initial'], user: { id: '', name: 'nobody' }, session: {}, secret: 'never stored' };

/** A store of texts in which a test can look, and which it can break. */
const makeStorage = (texts: Record<string, string> = {}) => {
  // The given object is used itself, not copied, so two storages made with the same `texts` see
  // each other's writes.
  const storage = {
    texts,
    getItem: jest.fn(async (key: string) => texts[key] ?? null),
    setItem: jest.fn(async (key: string, value: string) => {
      texts[key] = value;
    }),
    removeItem: jest.fn(async (key: string) => {
      delete texts[key];
    }),
  };
  return storage satisfies TextStore;
};

/**
 * The token alone tells sessions apart: a new `access` beside the same token is still the same
 * session.
 */
const sessionOf = (slices: { session?: { token?: string } }) => slices.session?.token;

const start = (storage = makeStorage(), secure = makeStorage()) => {
  const store = createStore(
    restorable((state: typeof initial = initial, { type, slice, value }: Change) =>
      type === 'change' && slice ? { ...state, [slice]: value } : state,
    ),
  );
  // `ofLater` names a slice that the reducer doesn't have. Reading drops it and writing skips it,
  // so it must not disturb the others.
  const persistor = persist(store, [
    { key: 'root', storage, slices: { list: 'whole', user: ['id'], ofLater: 'whole' } },
    { key: 'session', storage: secure, slices: { session: ['token', 'access'] }, sessionOf },
  ]);
  const change = (slice: keyof typeof initial, value: unknown) => store.dispatch({ type: 'change', slice, value });
  return { store, persistor, storage, secure, change };
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(log, 'error').mockImplementation();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a restart brings back the stored slices and fields, and nothing else', async () => {
  const before = start();
  await before.persistor.whenRestored;
  before.change('list', ['a']);
  before.change('user', { id: '7', name: 'Ann' });
  before.change('session', { token: 'abc' });
  before.change('secret', 'changed');
  await before.persistor.flush();
  // The token belongs to the secure record, the name isn't among the kept fields of `user`, and
  // `secret` is in no record.
  expect(JSON.stringify(before.storage.texts)).not.toMatch(/abc|Ann|changed/);

  const after = start(before.storage, before.secure);
  expect(after.store.getState()).toEqual(initial);
  await after.persistor.whenRestored;
  // Stored fields are laid over the slice at hand: `{ id: '7' }` on the initial user gives id 7
  // with the name that a fresh start has.
  expect(after.store.getState()).toEqual({
    ...initial,
    list: ['a'],
    user: { id: '7', name: 'nobody' },
    session: { token: 'abc' },
  });
});

test('changes are written once they have settled, or in the end while they keep coming', async () => {
  const { persistor, storage, change } = start();
  await persistor.whenRestored;
  const type = async (times: number) => {
    for (let time = 0; time < times; time += 1) {
      change('list', [time]);
      await jest.advanceTimersByTimeAsync(500);
    }
  };
  // The changes come at 0, 500, 1000, 1500 and 2000 ms and the clock then stands at 2500: only 500
  // ms of quiet, so the timer has put itself off each time. The next 500 ms complete the second,
  // and only the last value, `[4]`, is written.
  await type(5);
  expect(storage.setItem).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(500);
  expect(storage.setItem.mock.calls).toEqual([['root', expect.stringContaining('[4]')]]);

  // These 21 changes lie 500 ms apart, so there is never a quiet second, but the last comes 10,000
  // ms after the first. The longest wait runs out once in the middle of them, and the last change
  // opens a new wait.
  await type(21);
  expect(storage.setItem).toHaveBeenCalledTimes(2);
  // Neither this nor the next change touches a kept field. The third write is the one that the
  // last list still waits for.
  change('secret', 'changed');
  change('user', { id: '', name: 'Ann' });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(storage.setItem).toHaveBeenCalledTimes(3);
});

test('a phone whose clock is put back writes as soon as ever', async () => {
  const { persistor, storage, change } = start();
  await persistor.whenRestored;
  change('list', ['a']);
  // Only the wall clock moves; the waits are measured with `performance.now`. With `Date`, the
  // time since the change would come out negative and the next timer would be set about an hour
  // ahead.
  jest.setSystemTime(Date.now() - 3_600_000);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(storage.setItem).toHaveBeenCalledTimes(1);
});

test('a sign-out clears the session at once, after any write on its way', async () => {
  const { persistor, secure, change } = start();
  await persistor.whenRestored;
  // A second storage over the same texts lends its prompt `setItem`, since the slowed one can't
  // call itself.
  const { setItem } = makeStorage(secure.texts);
  secure.setItem.mockImplementation(async (key, value) => {
    await new Promise((resolve) => setTimeout(resolve, 100));
    await setItem(key, value);
  });
  change('session', { token: 'abc' });
  change('session', {});
  // This is far less than the quiet second, so the timer has no part in it: a change of the
  // session record queues its write at once.
  await jest.advanceTimersByTimeAsync(200);
  expect(secure.texts).toEqual({});
});

const refuse = () => Promise.reject(new Error('Disk full'));

test.each([
  ['takes no new session', ({ secure }) => secure.setItem.mockImplementation(refuse), { id: 'new' }],
  ['neither forgets nor takes anything else', ({ storage }) => breakDown(storage), { id: 'old' }],
  ['keeps the old session', ({ secure }) => breakDown(secure), { token: 'old' }],
] as [string, (app: ReturnType<typeof start>) => void, { id?: string; token?: string }][])(
  'when the next person signs in on a phone that %s, a restart takes nobody for somebody else',
  async (_, fail, { id = '', token }) => {
    const app = start();
    await app.persistor.whenRestored;
    app.change('user', { id: 'old' });
    app.change('session', { token: 'old' });
    await app.persistor.flush();
    fail(app);
    // The three changes follow each other before any queued write runs, so no write ever sees the
    // signed-out state. That somebody has left is noted at the dispatch, and the next write
    // removes the old records before it writes.
    app.change('session', {});
    app.change('user', { id: 'new' });
    app.change('session', { token: 'new' });
    await app.persistor.flush();

    const after = start(app.storage, app.secure);
    await after.persistor.whenRestored;
    // If only the root record can't be removed, id `old` is left without a token; if only the
    // session can't, token `old` is left with the empty id. In both cases nothing new is written,
    // so the ids and tokens of two people never meet.
    expect(after.store.getState()).toMatchObject({ user: { id }, session: token ? { token } : {} });
  },
);

test('a renewed token that can’t be stored leaves the session', async () => {
  const { persistor, storage, secure, change } = start();
  await persistor.whenRestored;
  change('session', { token: 'abc', access: 'first' });
  await persistor.flush();
  secure.setItem.mockImplementation(refuse);
  // The token is the same as in the stored session, so the failed write leaves the old text in
  // place. With another token the record would be removed.
  change('session', { token: 'abc', access: 'second' });
  await persistor.flush();

  const after = start(storage, secure);
  await after.persistor.whenRestored;
  expect(after.store.getState().session).toEqual({ token: 'abc', access: 'first' });
});

/**
 * Reading still works, so a restart finds whatever was stored before the breakdown.
 */
function breakDown(storage: ReturnType<typeof makeStorage>) {
  storage.setItem.mockImplementation(refuse);
  storage.removeItem.mockImplementation(refuse);
}

test('a stored value of another kind than the slice’s own is left out', async () => {
  // Kinds are compared for whole slices and then for kept fields: `list` falls out as a record,
  // the id as a number. The name is left out because it isn't a kept field.
  const root = { list: { a: 1 }, user: { id: 7, name: 'Ann' } };
  const { store, persistor } = start(
    makeStorage({ root: JSON.stringify({ slices: root }) }),
    makeStorage({ session: '{"slices":{"session":["token"]}}' }),
  );
  await persistor.whenRestored;
  expect(store.getState()).toEqual(initial);
});

test.each([
  ['refuses', () => Promise.reject(new Error('No key'))],
  ['hangs', () => new Promise<never>(() => {})],
  ['holds half a text', async () => '{"slices":{"session":{"token":"abc"'],
  ['holds a text of another form', async () => '{"session":"{}"}'],
])('the app starts with what else there is when a store %s', async (_, getItem) => {
  const secure = makeStorage();
  secure.getItem.mockImplementation(getItem);
  const { store, persistor } = start(makeStorage({ root: '{"slices":{"list":["a"]}}' }), secure);
  // The store that hangs is given up after 10,000 ms. Fake time has to get there first, or the
  // next line would wait forever.
  await jest.advanceTimersByTimeAsync(10_000);
  await persistor.whenRestored;
  expect(store.getState()).toEqual({ ...initial, list: ['a'] });
  expect(log.error).toHaveBeenCalledTimes(1);
  expect(JSON.stringify(jest.mocked(log.error).mock.calls)).not.toContain('abc');
});

test('a write that failed is made up for by the next', async () => {
  const { persistor, storage, change } = start();
  await persistor.whenRestored;
  storage.setItem.mockRejectedValueOnce(new Error('Disk full'));
  change('list', ['a']);
  await persistor.flush();
  expect(storage.texts).toEqual({});
  // Nothing has changed since the first attempt; the record writes again only because it remembers
  // that it failed.
  await persistor.flush();
  expect(storage.texts.root).toContain('["a"]');
});

test('a slice that has no text is reported and holds up neither the other records nor what comes after it', async () => {
  const { persistor, storage, secure, change } = start();
  await persistor.whenRestored;
  const list: unknown[] = [];
  // A list that contains itself makes `JSON.stringify` throw.
  list.push(list);
  change('list', list);
  change('session', { token: 'abc' });
  await persistor.flush();
  expect(secure.texts.session).toContain('abc');
  // The session's change and the flush both try the root record and fail, but only the first
  // failure in a row is logged.
  expect(log.error).toHaveBeenCalledTimes(1);
  change('list', ['a']);
  await persistor.flush();
  expect(storage.texts.root).toContain('["a"]');
});

test('a large record is written only when the app is left', async () => {
  const storage = makeStorage();
  const store = createStore(restorable((_: object = { list: [] }, { value }: Change) => ({ list: value ?? [] })));
  const persistor = persist(store, [{ key: 'large', storage, slices: { list: 'whole' }, isWrittenWhenLeft: true }]);
  await persistor.whenRestored;
  store.dispatch({ type: 'change', value: ['a'] } as Action);
  // Both waits are over by now, but the timer writes only the records that aren't marked
  // `isWrittenWhenLeft`; `flush` takes them all.
  await jest.advanceTimersByTimeAsync(20_000);
  expect(storage.setItem).not.toHaveBeenCalled();
  await persistor.flush();
  expect(storage.texts.large).toContain('["a"]');
});
