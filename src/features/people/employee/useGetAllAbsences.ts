/*
 * Gathers what the page with all absences of one person shows. The employee's id from the route
 * and the school year's dates make up the variables of the absence query, which is skipped until
 * both are there. The person is fetched by a query of its own, just for the title.
 */
import { subYears } from 'date-fns';
import { skipToken } from '#/core/api/queryLayer';
import { useBeginningAndEndOfSchoolYear } from '#/core/organisation/schoolYearDays';
import { PERSON_EMPLOYEE_ALL_ABSENCES } from '#/core/routes/routeNames';
import { useOpenAbsence } from '#/core/routes/useOpenAbsence';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { readDate, toISODateString } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { fullName } from '#/core/utils/fullName';
import { useAskWhenUncovered } from '#/ui/page/useAskWhenUncovered';
import { useGetEmployeeAbsenceScheduleQuery, useGetOrgUserByIdQuery } from '../operations.generated';
import { useSchoolYearsQuery } from '../useSchoolYearsQuery';
import { useListedAbsences } from './useListedAbsences';

/** From the last day of the school year before this one; in a district's first year from the first day. */
export function useEmployeeAbsenceScheduleVariables({ employeeId }: { employeeId?: string }) {
  const today = readDate(useToday());
  const [, lastYearsEnd] = useBeginningAndEndOfSchoolYear(subYears(today, 1));
  const [start, end] = useBeginningAndEndOfSchoolYear(today);
  // Undefined variables make useGetAllAbsences skip its query.
  if (!employeeId || !end) return undefined;
  // The fallback applies where no school year is found for the date one year ago.
  const fromDate = toISODateString(lastYearsEnd ?? start);
  return { employeeId, fromDate, toDate: toISODateString(end), showDenied: false };
}

/** A person's absences of this school year. */
export function useGetAllAbsences() {
  const { employeeId } = useRouteParams(PERSON_EMPLOYEE_ALL_ABSENCES);
  const schoolYears = useSchoolYearsQuery();
  const variables = useEmployeeAbsenceScheduleVariables({ employeeId });
  const personQuery = useGetOrgUserByIdQuery({ variables: employeeId ? { id: employeeId } : skipToken });
  const query = useGetEmployeeAbsenceScheduleQuery({
    variables: variables ?? skipToken,
    fetchPolicy: 'network-only',
  });
  useAskWhenUncovered(query);
  const person = personQuery.data?.orgUser?.byId;
  // While the absence query is skipped, the caller gets the school years query in its place, so
  // there is still a state to show. The loading flag covers the person and the absences only.
  return {
    loading: personQuery.isLoading || query.isLoading,
    query: query.isSkipped ? schoolYears : query,
    pageTitle: person ? `${fullName(person)}'s Schedule` : '',
    absences: useListedAbsences(query),
    navigateToAbsence: useOpenAbsence(),
  };
}
