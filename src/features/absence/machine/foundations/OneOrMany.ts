import { log } from '#/core/log';
import type { DateStr } from './dateStr';
import { recordFromEntries } from './records';

/**
 * One entry for every selected day, or each day's own; a day may have none. Days that the one entry isn't meant for stand
 * `apart`, each with its own or none.
 */
export type OneOrMany<Entry> =
  | { type: 'one'; value?: Entry; apart?: Readonly<Record<DateStr, Entry | undefined>> }
  | { type: 'many'; values: Readonly<Record<DateStr, Entry>> };

const one = <Entry>(value?: Entry, apart: Record<DateStr, Entry | undefined> = {}): OneOrMany<Entry> =>
  Object.keys(apart).length > 0 ? { type: 'one', value, apart } : { type: 'one', value };
const many = <Entry>(values: Readonly<Record<DateStr, Entry>>): OneOrMany<Entry> => ({ type: 'many', values });

export const OneOrMany = { one, many };

/** Whether a day shares its entry with others. */
export const isShared = (oneOrMany: OneOrMany<unknown>, date: DateStr) =>
  oneOrMany.type === 'one' && !(oneOrMany.apart && date in oneOrMany.apart);

export function getOomEntry<Entry>(oneOrMany: OneOrMany<Entry>, date: DateStr): Entry | undefined {
  if (oneOrMany.type === 'many') return oneOrMany.values[date];
  return isShared(oneOrMany, date) ? oneOrMany.value : oneOrMany.apart?.[date];
}

/**
 * Reads and writes a day's own entry, or without a date the shared one. A holder that has no such entry has nothing to read
 * and is not written to.
 */
export const dateOomValue = <Entry>(date: DateStr | undefined, fallback: Entry) => ({
  get(oneOrMany: OneOrMany<Entry>): Entry | undefined {
    if (date === undefined) {
      if (oneOrMany.type === 'one') return oneOrMany.value ?? fallback;
      log.warn('Invalid one oom');
    } else {
      if (!isShared(oneOrMany, date)) return getOomEntry(oneOrMany, date) ?? fallback;
      log.warn('Invalid many oom');
    }
    return undefined;
  },

  set(oneOrMany: OneOrMany<Entry>, entry: Entry): OneOrMany<Entry> {
    if (date === undefined) return oneOrMany.type === 'one' ? { ...oneOrMany, value: entry } : oneOrMany;
    if (oneOrMany.type === 'many') return many({ ...oneOrMany.values, [date]: entry });
    return isShared(oneOrMany, date) ? oneOrMany : one(oneOrMany.value, { ...oneOrMany.apart, [date]: entry });
  },
});

type Original<Entry> = (date: DateStr) => Entry | undefined;
type Equal<Entry> = (original: Entry, entry: Entry) => boolean;

/**
 * Switches between one entry for all days and an entry for each. What a day shows stays as it was: a day needs an
 * entry of its own unless it was saved with the same values, and the first day's values become those of all.
 */
export function toggleOneOrMany<Entry>(
  oneOrMany: OneOrMany<Entry>,
  dates: readonly DateStr[],
  original: Original<Entry>,
  equal: Equal<Entry>,
): OneOrMany<Entry> {
  if (oneOrMany.type === 'many') {
    const [first] = dates;
    return one(first === undefined ? undefined : (oneOrMany.values[first] ?? original(first)));
  }
  const differing = dates.flatMap((date) => {
    const entry = getOomEntry(oneOrMany, date);
    const saved = original(date);
    return entry !== undefined && (saved === undefined || !equal(saved, entry)) ? [[date, entry] as const] : [];
  });
  return many(recordFromEntries(differing));
}

/** Whether some day is new, or differs from what was saved. */
export const oneOrManyIsDirty = <Entry>(
  oneOrMany: OneOrMany<Entry>,
  dates: readonly DateStr[],
  original: Original<Entry>,
  equal: Equal<Entry>,
) =>
  dates.some((date) => {
    const saved = original(date);
    const entry = getOomEntry(oneOrMany, date);
    return saved === undefined || (entry !== undefined && !equal(saved, entry));
  });
