import { useSelectedOrgId } from '#/core/access/useCanDo';
import { useAllSchoolYears } from '#/core/organisation/schoolYearDays';

/** Stands in for a list that can't be asked for without a school year: it says whether there is none, or none was loaded. */
export function useSchoolYearsQuery() {
  const orgId = useSelectedOrgId();
  return useAllSchoolYears(orgId).query;
}
