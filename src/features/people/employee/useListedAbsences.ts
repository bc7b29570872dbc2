import { useGone } from '#/core/api/gone';
import { useRows } from '#/core/api/useRows';
import type { useGetEmployeeAbsenceScheduleQuery } from '../operations.generated';

/** The absences of an answer, without those that were deleted since. */
export function useListedAbsences({ data, observable }: ReturnType<typeof useGetEmployeeAbsenceScheduleQuery>) {
  const gone = useGone(observable);
  return useRows(data?.employee?.employeeAbsenceSchedule).filter(({ id }) => !gone.has(`Absence ${id}`));
}
