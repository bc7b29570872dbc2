import { parseISO } from 'date-fns';
import { findMatchingSchoolYear, useAllSchoolYears } from '#/core/organisation/schoolYearDays';
import { useGetAbsenceReasonBalances } from '#/core/organisation/useTimeOffBalances';
import { getAbsenceReasons, type Usage } from './getAbsenceReasons';

interface AbsenceWithReasons {
  organization: { id: string } | null;
  startDate: string | null;
  employeeId: string | null;
  details: ({ reasonUsages: (Usage | null)[] | null } | null)[] | null;
}

/** What an absence takes of each kind of leave, and what is left of it in the school year of the absence. */
export function useAbsenceDetailsData(absence?: AbsenceWithReasons | null) {
  const { organization, startDate, employeeId, details } = absence ?? {};
  const schoolYears = useAllSchoolYears(organization?.id);
  const schoolYear = findMatchingSchoolYear(schoolYears.allSchoolYears, parseISO(startDate ?? ''));
  const balances = useGetAbsenceReasonBalances({ employeeId, schoolYearId: schoolYear?.id });
  const usages = (details ?? []).flatMap((day) => day?.reasonUsages ?? []).filter((usage) => usage !== null);
  return {
    absenceReasons: getAbsenceReasons(usages, balances.absenceReasonBalances),
    /** Outside the school years nothing is tracked. */
    queries: [schoolYears.query, balances.query].filter(({ isSkipped }) => !isSkipped),
  };
}
