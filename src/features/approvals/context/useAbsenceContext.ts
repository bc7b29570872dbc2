import { parseISO } from 'date-fns';
import { useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useBeginningAndEndOfSchoolYear } from '#/core/organisation/schoolYearDays';
import { toISODateString } from '#/core/time/dates';
import { useGetEmployeeAbsencesForContextQuery } from '../operations.generated';

type Text = string | null | undefined;

/** The other absences of an employee in the school year of one absence. */
export function useAbsenceContext(startDate: Text, employeeId: Text, absenceId: Text) {
  const [now] = useState(() => new Date());
  const [beginningOfSchoolYear, endOfSchoolYear] = useBeginningAndEndOfSchoolYear(
    startDate ? parseISO(startDate) : now,
  );
  const query = useGetEmployeeAbsencesForContextQuery({
    variables:
      employeeId && beginningOfSchoolYear && endOfSchoolYear
        ? { id: employeeId, fromDate: toISODateString(beginningOfSchoolYear), toDate: toISODateString(endOfSchoolYear) }
        : skipToken,
    fetchPolicy: 'network-only',
  });
  const absences = useRows(query.data?.employee?.employeeAbsenceSchedule);
  return {
    employeeAbsences: absences.filter(({ id, isDeleted }) => id !== absenceId && !isDeleted),
    beginningOfSchoolYear,
    endOfSchoolYear,
    query,
  };
}
