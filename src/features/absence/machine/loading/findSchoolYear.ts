import type { SchoolYear } from '#/core/organisation/SchoolYear';
import { type DateStr, dateStr } from '../foundations/dateStr';

/** The first year that holds the date, its first and last day included. */
export const findSchoolYear = (schoolYears: readonly SchoolYear[], date: string) =>
  schoolYears.find(({ startDate, endDate }) => {
    const [start, end] = [startDate, endDate].map((day) => dateStr.validate(day ?? ''));
    return start && end && dateStr.isWithinInterval(date, { start, end });
  });

/** The school year in which these days begin, until the end of the one in which they end: each has its own reasons. */
export function findSchoolYears(schoolYears: readonly SchoolYear[], first: DateStr, last: DateStr) {
  const year = findSchoolYear(schoolYears, first);
  return year && last > year.endDate ? { ...year, endDate: findSchoolYear(schoolYears, last)?.endDate ?? last } : year;
}
