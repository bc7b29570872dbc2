import { useAllSchoolYears } from '#/core/organisation/schoolYearDays';
import { useAppSelector } from '#/core/store/rootState';

/** Stands in for a list that can't be asked for without a school year: it says whether there is none, or none was loaded. */
export function useSchoolYearsQuery() {
  const orgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId);
  return useAllSchoolYears(orgId).query;
}
