/*
 * Joins days to runs and writes the runs as one text. The text is built from left to right, and
 * `month` and `year` hold what was named last, so that a name is added only when it changes.
 * `nameDays` does both steps for day texts, which it sorts and rids of duplicates first.
 */
import { differenceInCalendarDays, format, isSameDay } from 'date-fns';
import { readDate } from './dates';

/** The first and the last day of a run of consecutive days. */
export interface DateInterval {
  start: Date;
  end: Date;
}

/** Joins days, given in their order, to runs. */
export function getContiguousDateIntervals(dates: readonly Date[], excluded: readonly Date[] = []): DateInterval[] {
  const intervals: DateInterval[] = [];
  for (const date of dates) {
    // An excluded day splits a run: the 1st to the 3rd without the 2nd gives two runs.
    if (excluded.some((other) => isSameDay(other, date))) continue;
    const open = intervals.at(-1);
    // A repeated day differs by 0 and stays in the run. An earlier day would pass too and pull the
    // end back, hence the need for order.
    if (open && differenceInCalendarDays(date, open.end) <= 1) open.end = date;
    else intervals.push({ start: date, end: date });
  }
  return intervals;
}

/** Names each month and year once: "January 30 - February 2,5, March 3, 2024". */
export function getIntervalDisplayText(intervals: readonly DateInterval[], monthPattern = 'MMMM', withYear = true) {
  const [first] = intervals;
  if (!first) return null;

  let month = format(first.start, monthPattern);
  let year = first.start.getFullYear();
  let text = `${month} `;
  for (const { start, end } of intervals) {
    const startMonth = format(start, monthPattern);
    const endMonth = format(end, monthPattern);
    if (withYear && start.getFullYear() !== year) {
      // The old year follows the comma of the run before: "December 30, 2023 - January 2, 2024".
      text += ` ${year} - ${startMonth} `;
      year = start.getFullYear();
    } else if (startMonth !== month) {
      text += ` ${startMonth} `;
    }
    month = startMonth;

    text += start.getDate();
    if (withYear && end.getFullYear() !== year) {
      text += `, ${year} - ${endMonth} ${end.getDate()}`;
      year = end.getFullYear();
    } else if (endMonth !== month) {
      text += ` - ${endMonth} ${end.getDate()}`;
    } else if (end.getDate() !== start.getDate()) {
      text += `-${end.getDate()}`;
    }
    text += ',';
    // The next run is compared with the month in which this one ended, so "January 30 - February
    // 2,5" names February once.
    month = endMonth;
  }
  // The last comma stays in front of the year, and is cut off when no year follows.
  return withYear ? `${text} ${year}` : text.slice(0, -1);
}

/** "March 8-9, 2027", whatever their order. */
export const nameDays = (days: readonly string[]) =>
  getIntervalDisplayText(getContiguousDateIntervals([...new Set(days)].sort().map((day) => readDate(day))));
