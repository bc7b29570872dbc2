import { differenceInCalendarDays } from 'date-fns';
import { readDate } from '#/core/time/dates';
import { DAY_MINUTES, minutesOfSpan, minutesSinceMidnight } from '#/core/time/minutesOfSpan';
import type { TimeEntryView } from '../TimesheetV2State';
import type { PartialDurationOrSpan, Span } from './DayForm';
import { timeFromPartialDurationOrSpan } from './times';

/** Longer ones are asked about: "Entry exceeds 12 hours". */
export const LONGEST_SHIFT = 720;

/** A span on the calendar: minutes from the day's first one on, below 0 on the day before. */
export interface PlacedSpan {
  start?: number;
  end?: number;
}

const minutesFrom = (day: Date, time: string | null | undefined) =>
  time ? differenceInCalendarDays(readDate(time), day) * DAY_MINUTES + minutesSinceMidnight(time) : undefined;

const startOfDay = (minutes: number) => Math.floor(minutes / DAY_MINUTES) * DAY_MINUTES;

/** The first time from `earliest` on at which clocks show this time of day. */
const after = (earliest: number, minutes: number) =>
  minutes + Math.ceil((earliest - minutes) / DAY_MINUTES) * DAY_MINUTES;

/**
 * Each time of day is the first one from `earliest` on, and the end comes after the start. An evening may be rounded up to
 * minute 1440, which is the next day's first.
 */
export function placeSpan({ start, end }: Span, earliest = startOfDay(start ?? end ?? 0)): PlacedSpan {
  if (start === undefined) return { end: end === undefined ? undefined : after(earliest, end) };
  const begin = after(earliest, start);
  return { start: begin, end: end === undefined ? undefined : begin + minutesOfSpan(start, end) };
}

const isUnmoved = (now: number | undefined, saved: number | undefined) =>
  now !== undefined && saved !== undefined && now === saved - startOfDay(saved);

/** A night may have begun the evening before, and what nobody has moved stays where it is. */
function placeEditedSpan(span: Span, saved: PlacedSpan): PlacedSpan {
  const length = timeFromPartialDurationOrSpan(span) ?? Number.POSITIVE_INFINITY;
  const isStartMoved = !isUnmoved(span.start, saved.start);
  if (saved.end !== undefined && isUnmoved(span.end, saved.end) && isStartMoved && length <= LONGEST_SHIFT) {
    return placeSpan(span, saved.end - length);
  }
  const [now = 0, before = 0] = span.start === undefined ? [span.end, saved.end] : [span.start, saved.start];
  const onSavedDay = now + startOfDay(before);
  return placeSpan(span, Math.abs(onSavedDay - before) < Math.abs(now - before) ? onSavedDay : now);
}

/** Where a saved entry of the day lies, with what was edited of its time. */
export function placeEntry(
  day: Date,
  { timeEntry }: Pick<TimeEntryView, 'timeEntry'>,
  edited?: PartialDurationOrSpan,
): PlacedSpan {
  const saved = { start: minutesFrom(day, timeEntry?.effectiveStart), end: minutesFrom(day, timeEntry?.effectiveEnd) };
  return edited?.type === 'span' ? placeEditedSpan(edited, saved) : saved;
}

/** From when on the breaks of an entry lie. Only one that runs past midnight has any after that. */
export function earliestBreak({ start, end }: PlacedSpan) {
  if (start === undefined) return 0;
  return end !== undefined && startOfDay(end) === startOfDay(start) ? startOfDay(start) : start;
}
