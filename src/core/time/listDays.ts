import { eachDayOfInterval, endOfMonth, endOfWeek, startOfMonth, startOfWeek } from 'date-fns';
import { readDate, toISODateString } from './dates';

/** The days from one to another, as "yyyy-MM-dd". */
export const listDays = (start: Date, end: Date) => eachDayOfInterval({ start, end }).map(toISODateString);

/** The days of the month in which a day lies, as "yyyy-MM-dd". */
export function getMonthDays(date: Date | string) {
  const day = readDate(date);
  return listDays(startOfMonth(day), endOfMonth(day));
}

/** The days from Sunday to Saturday around a day of the calendar, as "yyyy-MM-dd". */
export function getCalendarWeekBySelectedDay({ dateString }: { dateString: string }) {
  const day = readDate(dateString);
  return listDays(startOfWeek(day), endOfWeek(day));
}

type Day = Date | string | null;

/** The days of a span, both its ends included, as "yyyy-MM-dd". None while an end is missing. */
export function getDaysBetween(start?: Day, end?: Day) {
  if (!start || !end) return [];
  const [first, last] = [readDate(start), readDate(end)];
  return first <= last ? listDays(first, last) : [];
}
