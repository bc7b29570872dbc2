import { parseISO } from 'date-fns';
import { useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { findMatchingSchoolYear, useAllSchoolYears } from '#/core/organisation/schoolYearDays';
import { toISODateString } from '#/core/time/dates';
import { useGetEmployeeAbsencesForContextQuery } from '../operations.generated';

type Text = string | null | undefined;

/** The other absences of an employee in the school year of one absence. */
export function useAbsenceContext(startDate: Text, employeeId: Text, absenceId: Text, orgId: Text) {
  const [now] = useState(() => new Date());
  const schoolYears = useAllSchoolYears(orgId);
  const schoolYear = findMatchingSchoolYear(schoolYears.allSchoolYears, startDate ? parseISO(startDate) : now);
  const query = useGetEmployeeAbsencesForContextQuery({
    variables:
      employeeId && schoolYear
        ? {
            id: employeeId,
            fromDate: toISODateString(schoolYear.startDate),
            toDate: toISODateString(schoolYear.endDate),
          }
        : skipToken,
    // Kept by the client, an older answer would replace the days of the request itself.
    fetchPolicy: 'no-cache',
  });
  const absences = useRows(query.data?.employee?.employeeAbsenceSchedule);
  return {
    employeeAbsences: absences.filter(({ id, isDeleted }) => id !== absenceId && !isDeleted),
    beginningOfSchoolYear: schoolYear?.startDate,
    endOfSchoolYear: schoolYear?.endDate,
    query,
    /** What must be there to be shown. */
    queries: [schoolYears.query, query].filter(({ isSkipped }) => !isSkipped),
  };
}
