import { format, parse } from 'date-fns';
import { toISODateString } from '#/core/time/dates';
import { rememberRecent } from '#/core/utils/remember';

/** A day on the school's calendar, "yyyy-MM-dd". Days in their order are texts in their order. */
export type DateStr = string;

/** From one day to another, both included. */
export interface DateStrInterval {
  start: DateStr;
  end: DateStr;
}

const dateFormat = 'yyyy-MM-dd';

function validate(text: string | null | undefined): DateStr | undefined {
  const [, year, month, day] = /^(\d{4})-(\d{2})-(\d{2})$/.exec(text ?? '')?.map(Number) ?? [];
  if (!year || !month || !day) return undefined;
  // A day that its month doesn't have would become one of the next month.
  const date = new Date(Date.UTC(year, month - 1, day));
  return date.getUTCMonth() === month - 1 && date.getUTCDate() === day ? (text ?? undefined) : undefined;
}

const parseDay = rememberRecent(366, (date: DateStr) => parse(date, dateFormat, new Date(0)));

export const dateStr = {
  dateFormat,

  /** The text itself when it is a day of the calendar. */
  validate,

  /** The day's local midnight. */
  parse: parseDay,

  serialize: (date: Date): DateStr => toISODateString(date),

  isWithinInterval: (date: DateStr, { start, end }: DateStrInterval) => start <= date && date <= end,

  intervalsOverlap: (a: DateStrInterval, b: DateStrInterval) => a.start <= b.end && b.start <= a.end,

  /** "Tue, Jan 7" */
  toDayOfWeekFormat: (date: DateStr) => format(parseDay(date), 'EEE, MMM d'),
};
