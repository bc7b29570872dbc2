/*
 * Turns school years as the server sends them into days on the calendar, and works out from these
 * which year a date lies in and how far a calendar may be paged. Rows come in two ways, from the
 * query in useAllSchoolYears and from the store in useStoredSchoolYears. Both pass through
 * readSchoolYears, so the code behind it can count on valid start and end dates. The order of the
 * rows is kept, and useIosSubAssignmentBounds depends on it.
 */
import {
  addDays,
  differenceInCalendarMonths,
  endOfDay,
  isValid,
  isWithinInterval,
  lastDayOfMonth,
  max,
  min,
  parseISO,
  startOfDay,
  startOfMonth,
  subDays,
} from 'date-fns';
import { useContext, useMemo } from 'react';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { isIos } from '#/core/platform';
import { UserContext } from '#/core/session/contexts';
import { useAppSelector } from '#/core/store/rootState';
import { readDate } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { useGetAllSchoolYearsQuery } from './operations.generated';
import type { SchoolYear } from './SchoolYear';
import { useYearsEnd } from './useYearsEnd';

/** A school year whose dates are days on the calendar, each as its local midnight. */
export interface SchoolYearDays {
  id: string;
  isCurrentSchoolYear: boolean;
  startDate: Date;
  endDate: Date;
  /** An invalid date, before and after nothing, when the server names none. */
  earliestDateForAbsenceEntry: Date;
}

/**
 * Cuts the text to its day before parsing: "2024-08-15T00:00:00Z" becomes "2024-08-15", which
 * parseISO reads as local midnight. With the time and zone left in, the day would slip to August
 * 14 west of Greenwich. Text that is no ISO date gives an invalid date instead of throwing.
 */
const readDay = (text?: string | null) => parseISO(text?.slice(0, 10) ?? '');

/**
 * Drops null rows and years whose start or end cannot be read. A year without a valid
 * earliestDateForAbsenceEntry stays, so comparisons with that date must cope with an invalid one.
 */
const readSchoolYears = (rows: readonly (SchoolYear | null)[]): SchoolYearDays[] =>
  rows
    .filter((row) => row !== null)
    .map(({ id, isCurrentSchoolYear, startDate, endDate, earliestDateForAbsenceEntry }) => ({
      id,
      isCurrentSchoolYear,
      startDate: readDay(startDate),
      endDate: readDay(endDate),
      earliestDateForAbsenceEntry: readDay(earliestDateForAbsenceEntry),
    }))
    .filter(({ startDate, endDate }) => isValid(startDate) && isValid(endDate));

export function useAllSchoolYears(orgId?: string | null) {
  const query = useGetAllSchoolYearsQuery({ variables: orgId ? { orgId } : skipToken, fetchPolicy: 'cache-first' });
  const { data, isLoading, isError, refetch } = query;
  const rows = data?.schoolYear?.all;
  // The fallback stands inside the memo: a new empty array among the dependencies would make the
  // list a new one at each render.
  const allSchoolYears = useMemo(() => readSchoolYears(rows ?? []), [rows]);
  // Gets the raw row, because useYearsEnd compares the text of endDate and not a Date.
  useYearsEnd(
    rows?.find((year) => year?.isCurrentSchoolYear),
    query,
  );
  return { allSchoolYears, loading: isLoading, isError, refetch, query };
}

/**
 * The last day counts to its end: a year that ends on June 30 still matches June 30 at 15:00. The
 * first match wins, and a date in a gap between two years gives undefined.
 */
export const findMatchingSchoolYear = <Year extends Pick<SchoolYearDays, 'startDate' | 'endDate'>>(
  schoolYears: readonly Year[],
  date: Date,
) =>
  schoolYears.find(({ startDate, endDate }) =>
    isWithinInterval(date, { start: startOfDay(startDate), end: endOfDay(endDate) }),
  );

function useStoredSchoolYears() {
  const schoolYears = useAppSelector((state) => state.schoolYears);
  return useMemo(() => readSchoolYears(schoolYears), [schoolYears]);
}

/** The first and the last day of the school year in which a date lies. */
export function useBeginningAndEndOfSchoolYear(date: Date): [Date, Date] | [undefined, undefined] {
  const schoolYear = findMatchingSchoolYear(useStoredSchoolYears(), date);
  return schoolYear ? [schoolYear.startDate, schoolYear.endDate] : [undefined, undefined];
}

/** How many months a calendar of absence entry can be paged back and forward. */
export function useAbsenceCreateDateMonthsBounds(): [number, number] {
  const selectedOrgId = useSelectedOrgId();
  const firstOrgId = useContext(UserContext)?.orgUsers?.find((orgUser) => orgUser !== null)?.orgId;
  const { allSchoolYears } = useAllSchoolYears(selectedOrgId ?? firstOrgId);
  const today = readDate(useToday());

  // An invalid earliest date compares as false, so a year without one does not count as open.
  const openYears = allSchoolYears.filter((year) => year.earliestDateForAbsenceEntry <= today);
  // The max of an empty list is an invalid date, which monthsBetween would take for a bound and
  // turn into NaN.
  const lastDay = openYears.length > 0 ? max(openYears.map((year) => year.endDate)) : undefined;
  return [
    monthsBetween(today, findMatchingSchoolYear(allSchoolYears, today)?.startDate),
    monthsBetween(today, lastDay),
  ];
}

/**
 * Counts changes of month, not full months: from January 31 to February 1 is 1. The sign is
 * dropped, so March back to August of the year before gives 7.
 */
const monthsBetween = (today: Date, bound?: Date) => (bound ? Math.abs(differenceInCalendarMonths(bound, today)) : 0);

/**
 * Limits how far the window may reach when it is extended into a neighbouring year, counted from
 * the edge that stays.
 */
const LONGEST_WINDOW_DAYS = 703;

/** The part of a substitute's schedule that the iOS calendar shows: the current school year and what joins it. */
export function useIosSubAssignmentBounds() {
  const schoolYears = useStoredSchoolYears();
  const today = useToday();
  return useMemo(() => {
    const now = readDate(today);
    const position = schoolYears.findIndex((year) => year.isCurrentSchoolYear);
    // Without a current year the position is -1, which reads as undefined and ends in the return
    // below.
    const current = schoolYears[position];
    if (!isIos || !current) return undefined;

    // Neighbours are taken by position, so this holds as long as the stored years run from the
    // oldest to the newest.
    const previous = schoolYears[position - 1];
    const next = schoolYears[position + 1];
    let { startDate, endDate } = current;
    // Until the current year opens for absence entry the window reaches back into the previous
    // year, afterwards forward into the next. With years from August 15 to June 30 and 2024 as the
    // current start, that is August 31, 2023 as the start or June 1, 2026 as the end; the limit of
    // 703 days would only allow July 28, 2023 and July 19, 2026.
    if (current.earliestDateForAbsenceEntry > now) {
      if (previous) startDate = max([lastDayOfMonth(previous.startDate), subDays(endDate, LONGEST_WINDOW_DAYS)]);
    } else if (next) {
      endDate = min([startOfMonth(next.endDate), addDays(startDate, LONGEST_WINDOW_DAYS)]);
    }
    return {
      startDate,
      endDate,
      monthsInPast: monthsBetween(now, startDate),
      monthsInFuture: monthsBetween(now, endDate),
    };
  }, [schoolYears, today]);
}
