import { format, isSameMonth, isValid } from 'date-fns';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { minutesFromMidnightToFormatString } from '#/core/time/minutesFromMidnight';

type Day = Date | string;

/** A day of the school's calendar, given as its local midnight or as "yyyy-MM-dd". Nothing for no valid date. */
export function tzFreeFormat(value: Day | null | undefined, pattern: string) {
  const date = value && readDate(value);
  return date && isValid(date) ? format(date, pattern) : '';
}

/** "Tue, Mar 5" */
export const weekdayFormat = (date: Day) => tzFreeFormat(date, 'EEE, MMM d');

/** "Mar 3 - 9", "Mar 31 - Apr 6" */
export const formatDateRange = (from: Day, to: Day) =>
  `${tzFreeFormat(from, 'MMM d')} - ${tzFreeFormat(to, isSameMonth(readDate(from), readDate(to)) ? 'd' : 'MMM d')}`;

interface Dates {
  startDate: Date;
  endDate: Date;
  payDate?: Date;
  withYear?: boolean;
  /** Names the month also where it is the same. */
  bothMonths?: boolean;
}

/** "Mar 1 - 14, 2024 (Mar 20)": the pay period, and when it is paid. */
export function formatTimesheetDates({ startDate, endDate, payDate, withYear, bothMonths }: Dates) {
  const range = bothMonths
    ? `${tzFreeFormat(startDate, 'MMM d')} - ${tzFreeFormat(endDate, 'MMM d')}`
    : formatDateRange(startDate, endDate);
  const pay = tzFreeFormat(payDate, 'MMM d');
  return `${range}${withYear ? tzFreeFormat(endDate, ', yyyy') : ''}${pay && ` (${pay})`}`;
}

/** Minutes after midnight as "8:30 AM". */
export const minToFormattedTime = (minutes: number) =>
  minutesFromMidnightToFormatString({ minutesFromMidnight: minutes });

export function formatCommentCount(count: number) {
  if (count === 0) return t('Add a comment');
  return count === 1 ? t('1 comment') : t('{{count}} comments', { count });
}

/** "CHANGE_REQUESTED" as "Change Requested" */
export const capitalize = (name: string) =>
  name
    .toLowerCase()
    .split('_')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');
