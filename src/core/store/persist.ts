import type { Action, Reducer, Store } from 'redux';
import { log } from '#/core/log';

/** Texts kept on the phone. */
export interface TextStore {
  getItem: (key: string) => Promise<string | null>;
  setItem: (key: string, value: string) => Promise<void>;
  removeItem: (key: string) => Promise<void>;
}

/** All of a slice, or the named fields. */
type Kept = 'whole' | readonly string[];

export interface StoredRecord {
  key: string;
  storage: TextStore;
  /** A slice that isn't named is never stored. */
  slices: { readonly [slice: string]: Kept };
  /**
   * Marks the record that says who is signed in, and tells its sessions apart. It is written with the change itself, not
   * after the changes have settled. Once it empties, all records belong to somebody who has left.
   */
  sessionOf?: (slices: Fields) => unknown;
  /** Too large to be written while somebody types: it waits until the app is left. */
  isWrittenWhenLeft?: boolean;
}

export interface Persistor {
  /** Settles once the stored state is back in the store, or can't be had. It never rejects. */
  whenRestored: Promise<void>;
  /** Writes at once all that has changed. */
  flush: () => Promise<void>;
}

type Fields = { readonly [name: string]: unknown };

const RESTORED = '@store/restored';

/** Changes are written when none has come for this long, or, while they keep coming, after the longest wait. */
const quietMs = 1000;
const longestWaitMs = 10_000;

/** A phone's store may hang: the app then starts without what it holds. */
const longestReadMs = 10_000;

/** Lets a store reducer take the stored slices back. */
export const restorable =
  <State extends object>(reducer: Reducer<State, Action>): Reducer<State, Action> =>
  (state, action) =>
    action.type === RESTORED && state && 'slices' in action
      ? { ...state, ...(action.slices as Partial<State>) }
      : reducer(state, action);

/** Restores what is stored of a store's slices, then writes what changes in them. */
export function persist(store: Store<object>, storedRecords: readonly StoredRecord[]): Persistor {
  const records = storedRecords.map(openRecord);
  const session = records.filter((record) => record.sessionOf);
  const settled = records.filter((record) => !record.isWrittenWhenLeft);
  const isSignedOut = (slices: Fields) => session.every((record) => record.isEmpty(slices));
  const getSlices = () => store.getState() as Fields;

  let latest = getSlices();
  let firstChangeAt = 0;
  let lastChangeAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Whether what is stored may still be that of a person who has signed out. */
  let isOfAnother = false;

  const restore = async () => {
    const restored = await Promise.all(records.map((record) => record.read(getSlices)));
    store.dispatch({ type: RESTORED, slices: Object.assign({}, ...restored) });
    latest = getSlices();
    for (const record of records) record.markWritten(latest);
    store.subscribe(onDispatch);
  };

  const onDispatch = () => {
    const slices = getSlices();
    if (slices === latest) return;
    // The next person may be there before anything of this is written.
    if (isSignedOut(slices) && !isSignedOut(latest)) isOfAnother = true;
    latest = slices;
    lastChangeAt = performance.now();
    if (session.some((record) => record.hasChanged(slices))) {
      void write(settled);
    } else if (!timer) {
      firstChangeAt = lastChangeAt;
      timer = setTimeout(writeWhenQuiet, quietMs);
    }
  };

  const writeWhenQuiet = () => {
    const now = performance.now();
    if (now - lastChangeAt >= quietMs || now - firstChangeAt >= longestWaitMs) void write(settled);
    else timer = setTimeout(writeWhenQuiet, lastChangeAt + quietMs - now);
  };

  const whenRestored = restore();
  // One write after the other: an older state never lands on a newer one, nor an empty one on what isn't read yet.
  let written = whenRestored;
  const write = (wanted: typeof records) => {
    clearTimeout(timer);
    timer = undefined;
    written = written.then(async () => {
      if (isOfAnother) {
        isOfAnother = false;
        const areGone = await Promise.all(records.map((record) => record.remove()));
        // One person's record beside another's would be read as one session. The next write tries again.
        if (areGone.includes(false)) isOfAnother = true;
      }
      if (!isOfAnother) await Promise.all(wanted.map((record) => record.write(latest)));
    });
    return written;
  };

  return { whenRestored, flush: () => write(records) };
}

function openRecord({ key, storage, slices: kept, sessionOf, isWrittenWhenLeft }: StoredRecord) {
  const entries = Object.entries(kept);
  /** The text of each slice, made again only when the slice has changed. */
  const texts = new Map<string, string>();
  let written: Fields = {};
  let storedSession: unknown;
  let hasFailed = false;

  const hasChanged = (slices: Fields) => entries.some(([name, part]) => !isSame(part, written[name], slices[name]));

  const report = (fault: string, error: unknown) => {
    if (!hasFailed) log.error(`The record "${key}" ${fault}`, { error: String(error) });
    hasFailed = true;
  };

  /** Answers whether nothing of it is left. */
  const remove = async () => {
    written = {};
    try {
      await storage.removeItem(key);
      storedSession = undefined;
      return true;
    } catch (error) {
      report("can't be removed", error);
      return false;
    }
  };

  return {
    sessionOf,
    isWrittenWhenLeft,
    hasChanged,
    remove,
    isEmpty: (slices: Fields) =>
      entries.every(
        ([name, part]) =>
          part !== 'whole' && Object.values(pick(part, slices[name])).every((value) => value === undefined),
      ),
    markWritten: (slices: Fields) => {
      written = slices;
      storedSession = sessionOf?.(slices);
    },

    /** The stored slices, each put into the one at hand. */
    read: async (getSlices: () => Fields) => {
      let stored: unknown;
      try {
        const text = await inTime(storage.getItem(key));
        if (text === null) return {};
        stored = parse(text);
      } catch (error) {
        log.error(`The stored record "${key}" can't be had`, { error: String(error) });
        return {};
      }
      if (!isFields(stored) || !isFields(stored.slices)) {
        log.error(`The stored record "${key}" can't be read and is ignored`);
        return {};
      }
      const slices = getSlices();
      const names = entries.map(([name]) => name).filter((name) => name in slices);
      const known = takeKnown(pick(names, stored.slices), slices);
      for (const [name, part] of entries) {
        if (part === 'whole' || !(name in known)) continue;
        const own = slices[name] as Fields;
        known[name] = { ...own, ...takeKnown(pick(part, known[name]), own) };
      }
      return known;
    },

    write: async (slices: Fields) => {
      if (!hasFailed && !hasChanged(slices)) return;
      try {
        const parts = entries
          .filter(([name]) => slices[name] !== undefined)
          .map(([name, part]) => {
            const isUnchanged = isSame(part, written[name], slices[name]);
            const text =
              (isUnchanged && texts.get(name)) ||
              JSON.stringify(part === 'whole' ? slices[name] : pick(part, slices[name]));
            texts.set(name, text);
            return { name, text };
          });
        written = slices;
        if (parts.every(({ text }) => text === '{}')) await storage.removeItem(key);
        else await storage.setItem(key, `{"slices":{${parts.map(({ name, text }) => `"${name}":${text}`).join()}}}`);
        hasFailed = false;
        storedSession = sessionOf?.(slices);
      } catch (error) {
        report("can't be written", error);
        texts.clear();
        // A start without a session asks for the sign-in; one with an earlier session would go on in it.
        if (sessionOf && sessionOf(slices) !== storedSession) await remove();
      }
    },
  };
}

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const isSame = (part: Kept, before: unknown, now: unknown) =>
  before === now ||
  (part !== 'whole' && isFields(before) && isFields(now) && part.every((field) => before[field] === now[field]));

const pick = (fields: readonly string[], value: unknown) =>
  isFields(value)
    ? Object.fromEntries(fields.filter((field) => field in value).map((field) => [field, value[field]]))
    : {};

const kindOf = (value: unknown) => {
  if (value === null) return 'nothing';
  return Array.isArray(value) ? 'list' : typeof value;
};

/** Leaves out what is of another kind than the value at hand: an earlier version, or a fault, has stored it. */
const takeKnown = (stored: Fields, own: Fields): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(stored).filter(([name, value]) => own[name] == null || kindOf(value) === kindOf(own[name])),
  );

/** The parser's own error would quote the text, which may hold a token. */
const parse = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

const inTime = <T>(answer: Promise<T>) =>
  new Promise<T>((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('No answer')), longestReadMs);
    answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
