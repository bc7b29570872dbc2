import { mapReduce, Reducible } from '#/core/utils/reducible';
import { readDate } from './dates';

type Minutes = number | null;

/** What counts of a time entry of the classic timesheets; the durations are in minutes. */
export interface TimeEntry {
  startDate?: string | null;
  regularTimeDuration?: Minutes;
  overtimeDuration?: Minutes;
  doubleTimeDuration?: Minutes;
  effectivePaidTime?: Minutes;
  scheduledPaidDuration?: Minutes;
  scheduledStart?: string | null;
  scheduledEnd?: string | null;
}

type Field =
  'regularTimeDuration' | 'overtimeDuration' | 'doubleTimeDuration' | 'effectivePaidTime' | 'scheduledPaidDuration';

/** The sum of one of the entries' durations, in hours. */
export const sumHours = (entries: readonly TimeEntry[], field: Field) =>
  mapReduce(Reducible.sumNumber, entries, (entry) => entry[field] ?? 0) / 60;

const isSameTime = (one?: string | null, other?: string | null) =>
  Boolean(one && other && readDate(one).getTime() === readDate(other).getTime());

const isSameShift = (entry: TimeEntry, previous?: TimeEntry) =>
  entry.startDate === previous?.startDate &&
  isSameTime(entry.scheduledStart, previous?.scheduledStart) &&
  isSameTime(entry.scheduledEnd, previous?.scheduledEnd);

/** Texts of hours with two decimals. Entries that split one scheduled shift count its scheduled time once. */
export function getTimeEntryTotals(entries: readonly TimeEntry[]) {
  const scheduledMinutes = entries.reduce(
    (sum, entry, index) => sum + (isSameShift(entry, entries[index - 1]) ? 0 : (entry.scheduledPaidDuration ?? 0)),
    0,
  );
  return {
    regularTimeTotal: sumHours(entries, 'regularTimeDuration').toFixed(2),
    overTimeTotal: sumHours(entries, 'overtimeDuration').toFixed(2),
    doubleTimeTotal: sumHours(entries, 'doubleTimeDuration').toFixed(2),
    scheduledTotal: (scheduledMinutes / 60).toFixed(2),
    paidTimeTotal: sumHours(entries, 'effectivePaidTime').toFixed(2),
  };
}
