import { AppState } from 'react-native';
import { askForLocationAccess, type Coordinates, hasLocationAccess, readPosition } from '#/device/location';

export interface Position {
  /** The phone doesn't tell where it is: it may not, or it can't. */
  permissionCheckFailed: boolean;
  /** Absent until the first reading. */
  coordinates?: Coordinates;
}

const REST_MS = 2_500;
/** A reading may hang, in a cellar for one. */
const LONGEST_READING_MS = 15_000;
/** Readings come more often while a clock page is in front. */
const FRESH_MS = 10_000;

const unknown: Position = { permissionCheckFailed: false };

let position = unknown;
let readAt = Number.NEGATIVE_INFINITY;
let reading: Promise<Position> | undefined;
let isAsking = false;
/** Whoever said no is asked again on the next visit, not every few seconds. */
let hasAsked = false;
let timer: ReturnType<typeof setTimeout> | undefined;
/** Pages that want to know the position now. All of them share one reader. */
const watchers = new Set<() => void>();

export const getPosition = () => position;

/** Whether the person is looking at the phone's own question. */
export const isAskingForAccess = () => isAsking;

function tell(next: Position) {
  // Nobody may take it for the present one later.
  if (watchers.size === 0) return;
  position = next;
  for (const watcher of watchers) watcher();
}

const inTime = <Value>(answer: Promise<Value>) => {
  let limit: ReturnType<typeof setTimeout>;
  const late = new Promise<never>((_, reject) => {
    limit = setTimeout(() => reject(new Error('The phone finds no position')), LONGEST_READING_MS);
  });
  return Promise.race([answer, late]).finally(() => clearTimeout(limit));
};

/** Lets the person allow it, if that is still to be decided. Answers whether the app may know the position. */
export async function requestPermission() {
  isAsking = true;
  hasAsked = true;
  const isAllowed = await askForLocationAccess().catch(() => false);
  isAsking = false;
  if (isAllowed === position.permissionCheckFailed) tell({ ...position, permissionCheckFailed: !isAllowed });
  return isAllowed;
}

/** One request at a time: whoever asks meanwhile gets the same answer. */
function read() {
  reading ??= (async () => {
    const isAllowed = hasAsked ? await hasLocationAccess().catch(() => false) : await requestPermission();
    const next: Position = isAllowed
      ? await inTime(readPosition()).then(
          (coordinates) => ({ coordinates, permissionCheckFailed: false }),
          () => ({ permissionCheckFailed: true }),
        )
      : { permissionCheckFailed: true };
    reading = undefined;
    readAt = performance.now();
    tell(next);
    return next;
  })();
  return reading;
}

async function readOnAndOn() {
  if (AppState.currentState !== 'background') await read();
  clearTimeout(timer);
  if (watchers.size > 0) timer = setTimeout(readOnAndOn, REST_MS);
}

/** Reads the position at once, and again and again until the returned function is called. */
export function watchPosition(watcher: () => void) {
  watchers.add(watcher);
  if (watchers.size === 1) void readOnAndOn();
  return () => {
    watchers.delete(watcher);
    if (watchers.size > 0) return;
    clearTimeout(timer);
    position = unknown;
    hasAsked = false;
  };
}

/** Where the phone is now; nothing when it doesn't tell. Waits only if nobody has just read it. */
export async function getFreshPosition() {
  const isFresh = position.coordinates && performance.now() - readAt < FRESH_MS;
  return (isFresh ? position : await read()).coordinates;
}
