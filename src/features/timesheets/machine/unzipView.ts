/*
 * Splits a view at one day, so that the day can be read or replaced on its own, and puts the parts
 * together again in their old order.
 */
import { isSameDay } from 'date-fns';
import { readDate } from '#/core/time/dates';
import type { TimesheetView, UnzippedView } from './TimesheetV2State';

/**
 * For [a, b, c] and index 1: before [a], after [c].
 */
const around = <Item>(list: readonly Item[], index: number) => ({
  before: list.slice(0, index),
  after: list.slice(index + 1),
});

/** Opens the view at a day; nothing when it doesn't hold that day. */
export function unzipView(view: TimesheetView, date: Date | string): UnzippedView | undefined {
  const wanted = readDate(date);
  const isWanted = (day: { date: string }) => isSameDay(readDate(day.date), wanted);
  const { weeks, ...restOfView } = view;
  const weekIndex = weeks.findIndex((one) => one.days.some(isWanted));
  const week = weeks[weekIndex];
  // When nothing matches, the index is -1 and the week undefined; leaving here keeps -1 away from
  // `around`.
  if (!week) return undefined;
  const { days, ...restOfWeek } = week;
  const dayIndex = days.findIndex(isWanted);
  const day = days[dayIndex];
  return (
    day && { restOfView, otherWeeks: around(weeks, weekIndex), restOfWeek, otherDays: around(days, dayIndex), day }
  );
}

/**
 * Reverses `unzipView`; a replaced `day` lands in its old place.
 */
export const zipUpView = ({ restOfView, otherWeeks, restOfWeek, otherDays, day }: UnzippedView): TimesheetView => ({
  ...restOfView,
  weeks: [
    ...otherWeeks.before,
    { ...restOfWeek, days: [...otherDays.before, day, ...otherDays.after] },
    ...otherWeeks.after,
  ],
});

/** Those of the whole pay period. */
export const entriesOf = ({ weeks }: TimesheetView) =>
  weeks.flatMap(({ days }) => days).flatMap(({ timeEntries }) => timeEntries);
