import type { SchoolYear } from '#/core/organisation/SchoolYear';
import { dateStr } from '../foundations/dateStr';

/** The first year that holds the date, its first and last day included. */
export const findSchoolYear = (schoolYears: readonly SchoolYear[], date: string) =>
  schoolYears.find(({ startDate, endDate }) => {
    const [start, end] = [startDate, endDate].map((day) => dateStr.validate(day ?? ''));
    return start && end && dateStr.isWithinInterval(date, { start, end });
  });
