/*
 * Decides whether the calendar's arrows stop, by holding the shown months against the school years
 * and the earliest day. Dates are compared as strings, which works because they run from year to
 * day.
 */
import { addMonths } from 'date-fns';
import type { SchoolYear } from '#/core/organisation/SchoolYear';
import { compareTexts } from '#/core/utils/lists';
import { type DateStr, dateStr } from '../machine';

type Year = Pick<SchoolYear, 'startDate' | 'endDate'>;

const monthAfter = (month: DateStr) => dateStr.serialize(addMonths(dateStr.parse(month), 1));

/** At which end the calendar has reached the last month with days for this absence. */
export function getMonthLimits(
  shownMonths: readonly DateStr[],
  schoolYears: readonly Year[],
  firstDate: DateStr | undefined,
  earliestDate: DateStr | undefined,
) {
  const years = schoolYears
    .flatMap(({ startDate, endDate }) => {
      const [start, end] = [dateStr.validate(startDate), dateStr.validate(endDate)];
      return start && end ? [{ start, end }] : [];
    })
    .sort((a, b) => compareTexts(a.start, b.start));
  // Undefined without a first day or when no year contains it; the outermost years then set the
  // limits.
  const ownYear = firstDate ? years.find((year) => dateStr.isWithinInterval(firstDate, year)) : undefined;

  const isFrom = (bound: DateStr | undefined) => bound !== undefined && shownMonths.some((month) => month <= bound);
  // With an end of '2026-06-10', May gives '2026-06-01' and may go on, while June gives
  // '2026-07-01' and stops.
  const isUpTo = (bound: DateStr | undefined) =>
    bound !== undefined && shownMonths.some((month) => monthAfter(month) > bound);
  return {
    disableArrowLeft: [ownYear?.start, earliestDate, years[0]?.start].some(isFrom),
    disableArrowRight: [ownYear?.end, years.at(-1)?.end].some(isUpTo),
  };
}
