/*
 * Decides whether a single answer on substitutes fits the whole absence. With saved vacancies it
 * compares what each stores for its days, leaving out closed dates; for a new absence it compares
 * what the employee's positions ask for between the first and last day.
 */
import { type DateStr, dateStr } from '../foundations/dateStr';
import { arraysAreEqual, elementsAreEqual } from '../foundations/lists';
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { ParsedEmployee, ParsedPosition } from '../loading/parseEmployee';

interface SharingFacts {
  /** In date order. */
  currentDays: readonly DateStr[];
  employee: Pick<ParsedEmployee, 'effectivePositions'>;
  /** None for a new absence. */
  originalVacancies?: Readonly<Record<string, ParsedAbsenceVacancy>>;
  closedDates: readonly DateStr[];
}

/** Whether one answer on substitutes can stand for every day. */
export const canUseSameNeedsReplacementForEachDay = ({
  currentDays,
  employee,
  originalVacancies,
  closedDates,
}: SharingFacts): boolean =>
  originalVacancies
    ? Object.values(originalVacancies).every((vacancy) => isSameOnEachDay(vacancy, closedDates))
    : isAskedAlike(employee.effectivePositions, currentDays[0], currentDays.at(-1));

function isSameOnEachDay({ extraVacancyInfo }: ParsedAbsenceVacancy, closedDates: readonly DateStr[]) {
  const needs = (extraVacancyInfo?.needsReplacementDetails ?? [])
    .filter(({ date }) => !closedDates.includes(date))
    .map(({ needsReplacement, positionSchedulePeriodIds }) => ({
      needsReplacement,
      periodIds: (positionSchedulePeriodIds ?? []).filter((id) => id !== null).sort(),
    }));
  return elementsAreEqual(
    needs,
    (first, one) =>
      first.needsReplacement === one.needsReplacement && arraysAreEqual(first.periodIds, one.periodIds, Object.is),
  );
}

/** Whether the positions ask the same about substitutes from the first to the last day, also where some begin or end. */
function isAskedAlike(positions: readonly ParsedPosition[], start: DateStr | undefined, end: DateStr | undefined) {
  if (!start || !end) return true;
  // Settings can change only where a position begins or ends, so checking the stretches between
  // those dates is enough.
  const changes = new Set(positions.flatMap(({ startDate, endDate }) => [startDate, endDate]));
  // Dates are compared and sorted as text, which relies on a format that sorts by date. From day 1
  // to 10 with changes on 5 and 6, the bounds are 1, 5, 6 and 10, giving three stretches; a single
  // day gives one.
  const bounds = [start, ...[...changes].filter((date) => start < date && date < end).sort(), end];
  const settings = bounds.slice(1).map((to, index) => {
    const interval = { start: bounds[index] ?? start, end: to };
    const overlapping = positions.filter(({ startDate, endDate }) =>
      dateStr.intervalsOverlap({ start: startDate, end: endDate }, interval),
    );
    // Two positions that ask the same count once, so a stretch with one of them equals a stretch
    // with both.
    return [...new Set(overlapping.map((position) => position.needsReplacement))].sort();
  });
  return elementsAreEqual(settings, (first, one) => arraysAreEqual(first, one, Object.is));
}
