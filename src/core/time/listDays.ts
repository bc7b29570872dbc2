import { eachDayOfInterval, endOfMonth, endOfWeek, getWeek, startOfMonth, startOfWeek } from 'date-fns';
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

/** Those days by week, from Sunday to Saturday. The first and the last week may hold fewer. */
export function getWeeksBetween(start?: Day, end?: Day) {
  const weeks: { week: number; startOfWeek: string; endOfWeek: string; dates: string[] }[] = [];
  for (const date of getDaysBetween(start, end)) {
    const day = readDate(date);
    const sunday = toISODateString(startOfWeek(day));
    const last = weeks.at(-1);
    if (last?.startOfWeek === sunday) last.dates.push(date);
    else {
      // The week that holds January 1 is the year's first.
      const saturday = toISODateString(endOfWeek(day));
      weeks.push({ week: getWeek(day), startOfWeek: sunday, endOfWeek: saturday, dates: [date] });
    }
  }
  return weeks;
}
