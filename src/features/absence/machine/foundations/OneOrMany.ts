import { log } from '#/core/log';
import type { DateStr } from './dateStr';
import { recordFromEntries } from './records';

/** One entry for every selected day, or each day's own; a day may have none. */
export type OneOrMany<Entry> =
  { type: 'one'; value?: Entry } | { type: 'many'; values: Readonly<Record<DateStr, Entry>> };

const one = <Entry>(value?: Entry): OneOrMany<Entry> => ({ type: 'one', value });
const many = <Entry>(values: Readonly<Record<DateStr, Entry>>): OneOrMany<Entry> => ({ type: 'many', values });

export const OneOrMany = { one, many };

export const getOomEntry = <Entry>(oneOrMany: OneOrMany<Entry>, date: DateStr): Entry | undefined =>
  oneOrMany.type === 'one' ? oneOrMany.value : oneOrMany.values[date];

/**
 * Reads and writes a day's own entry, or without a date the shared one. A holder of the other kind has nothing to read
 * and is not written to.
 */
export const dateOomValue = <Entry>(date: DateStr | undefined, fallback: Entry) => ({
  get(oneOrMany: OneOrMany<Entry>): Entry | undefined {
    if (date === undefined) {
      if (oneOrMany.type === 'one') return oneOrMany.value ?? fallback;
      log.warn('Invalid one oom');
    } else {
      if (oneOrMany.type === 'many') return oneOrMany.values[date] ?? fallback;
      log.warn('Invalid many oom');
    }
    return undefined;
  },

  set(oneOrMany: OneOrMany<Entry>, entry: Entry): OneOrMany<Entry> {
    if (date === undefined) return oneOrMany.type === 'one' ? one(entry) : oneOrMany;
    return oneOrMany.type === 'many' ? many({ ...oneOrMany.values, [date]: entry }) : oneOrMany;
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
  const { value } = oneOrMany;
  if (value === undefined) return many({});
  const differing = dates.filter((date) => {
    const saved = original(date);
    return saved === undefined || !equal(saved, value);
  });
  return many(recordFromEntries(differing.map((date) => [date, value])));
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
