/*
 * Defines the date ranges that can be chosen by name, and turns a chosen one into the two dates of
 * a query. A preset carries a function instead of fixed dates, so it is counted from the current
 * day whenever somebody calls it. The helpers below build on the start of today in the phone's own
 * time zone.
 */
import {
  addDays,
  addMonths,
  addWeeks,
  addYears,
  endOfDay,
  endOfMonth,
  endOfWeek,
  startOfMonth,
  startOfToday,
  startOfWeek,
} from 'date-fns';
import { t } from '#/core/text';
import { toISODateString } from '#/core/time/dates';
import type { DateInterval } from '#/core/time/intervals';

export interface PresetDateRange {
  value: string;
  label: string;
  /** Counted from the day on which it is called. */
  range: () => DateInterval;
  /**
   * Marks the presets that usePresetDateRanges leaves out unless it is asked for them.
   */
  future?: true;
}

const day = (distance: number) => addDays(startOfToday(), distance);
/**
 * Both ends count, so -6 to 0 makes seven days. The end is the midnight at which the last day
 * starts, unlike in the ranges of weeks and months, which run to the last millisecond.
 */
const daysUntil = (first: number, last: number) => ({ start: day(first), end: day(last) });
const weekOf = (date: Date) => ({ start: startOfWeek(date), end: endOfWeek(date) });
const monthOf = (date: Date) => ({ start: startOfMonth(date), end: endOfMonth(date) });

/** From June on, people plan and pay for the year that begins in July. */
export function getThisSchoolYearDateRange(): DateInterval {
  const today = startOfToday();
  // Months count from 0, so 5 is June. In May 2027 the year is 2026, which gives July 2026 to June
  // 2027; from 1 June 2027 it is 2027, which gives July 2027 to June 2028.
  const year = today.getFullYear() - (today.getMonth() < 5 ? 1 : 0);
  return { start: new Date(year, 6, 1), end: endOfDay(new Date(year + 1, 5, 30)) };
}

function getLastSchoolYearDateRange(): DateInterval {
  const { start, end } = getThisSchoolYearDateRange();
  return { start: addYears(start, -1), end: addYears(end, -1) };
}

/**
 * Exported because the summary starts with it. The list below holds the same object, so the picker
 * finds its value among the options.
 */
export const LAST_30_DAYS: PresetDateRange = {
  value: 'last-30-days',
  label: t('Last 30 days'),
  range: () => daysUntil(-29, 0),
};

/**
 * The order is the one in which the pickers show them.
 */
const presets: readonly PresetDateRange[] = [
  { value: 'last-7-days', label: t('Last 7 days'), range: () => daysUntil(-6, 0) },
  LAST_30_DAYS,
  { value: 'today', label: t('Today'), range: () => daysUntil(0, 0) },
  { value: 'this-week', label: t('This week'), range: () => weekOf(day(0)) },
  { value: 'this-month', label: t('This month'), range: () => monthOf(day(0)) },
  { value: 'this-school-year', label: t('This school year'), range: getThisSchoolYearDateRange },
  { value: 'yesterday', label: t('Yesterday'), range: () => daysUntil(-1, -1) },
  { value: 'last-week', label: t('Last week'), range: () => weekOf(addWeeks(day(0), -1)) },
  { value: 'last-month', label: t('Last month'), range: () => monthOf(addMonths(day(0), -1)) },
  { value: 'last-school-year', label: t('Last school year'), range: getLastSchoolYearDateRange },
  { value: 'tomorrow', label: t('Tomorrow'), range: () => daysUntil(1, 1), future: true },
  { value: 'next-week', label: t('Next week'), range: () => weekOf(addWeeks(day(0), 1)), future: true },
  { value: 'next-month', label: t('Next month'), range: () => monthOf(addMonths(day(0), 1)), future: true },
  { value: 'next-7-days', label: t('Next 7 days'), range: () => daysUntil(0, 6), future: true },
];

/** The named date ranges that one can choose from, in their order. */
export const usePresetDateRanges = (includeFuture: boolean) => presets.filter(({ future }) => includeFuture || !future);

/** The days that a range asks about, none of them later than `today`. */
export function daysToAskAbout({ range }: PresetDateRange, today: string) {
  const { start, end } = range();
  // ISO dates sort as text in the order of time, so comparing strings is enough. On 2027-03-16 a
  // week that ends on 2027-03-20 is cut to the 16th, while one that ended on 2027-03-13 stays
  // whole. The start isn't cut, so the range must not begin after `today`.
  const lastDay = toISODateString(end);
  return { fromDate: toISODateString(start), toDate: lastDay < today ? lastDay : today };
}
