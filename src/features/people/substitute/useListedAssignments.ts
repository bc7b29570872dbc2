/*
 * Turns the answer into rows and leaves out the days that have gone since. A day is looked up
 * under four records, because the day, its assignment, its vacancy or the absence behind it may be
 * what went. If absence 12 is gone, all days whose vacancy belongs to it disappear.
 */
import { useGone } from '#/core/api/gone';
import { useRows } from '#/core/api/useRows';
import type { useGetUpcomingAssignmentsQuery } from '../operations.generated';

/** The days of an answer, without those that were cancelled or deleted since. */
export function useListedAssignments({ data, observable }: ReturnType<typeof useGetUpcomingAssignmentsQuery>) {
  // A day without an assignment asks for "Assignment undefined", a key that no record with an id
  // has.
  const gone = useGone(observable);
  return useRows(data?.employee?.employeeAssignmentSchedule).filter(
    ({ id, assignment, vacancy }) =>
      ![
        `VacancyDetail ${id}`,
        `Assignment ${assignment?.id}`,
        `Vacancy ${vacancy?.id}`,
        `Absence ${vacancy?.absence?.id}`,
      ].some((record) => gone.has(record)),
  );
}

export type ListedAssignment = ReturnType<typeof useListedAssignments>[number];
