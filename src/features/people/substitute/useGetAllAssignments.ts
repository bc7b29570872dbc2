/*
 * Gathers what the page with a substitute's assignments needs: a title, the listed days and the
 * way to open one. The route gives two ids, the account's for the assignments and the membership's
 * for the person's name. The assignments can't be asked for before the school year's dates are
 * known. Until then their query is skipped and the school years' query is returned in its place,
 * so that the page shows why it waits or failed.
 */
import { skipToken } from '#/core/api/queryLayer';
import { PERSON_SUB_ALL_ASSIGNMENTS } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { readDate } from '#/core/time/dates';
import { fullName } from '#/core/utils/fullName';
import { useAskWhenUncovered } from '#/ui/page/useAskWhenUncovered';
import { useEmployeeAbsenceScheduleVariables } from '../employee/useGetAllAbsences';
import { useGetSubstituteByIdQuery, useGetUpcomingAssignmentsQuery } from '../operations.generated';
import { useSchoolYearsQuery } from '../useSchoolYearsQuery';
import { useListedAssignments } from './useListedAssignments';
import { useNavigateToAssignment } from './useNavigateToAssignment';

/** A substitute's assignments of this school year. */
export function useGetAllAssignments() {
  const { userId, orgUserId } = useRouteParams(PERSON_SUB_ALL_ASSIGNMENTS);
  const schoolYears = useSchoolYearsQuery();
  const year = useEmployeeAbsenceScheduleVariables({ employeeId: userId });
  const personQuery = useGetSubstituteByIdQuery({ variables: orgUserId ? { id: orgUserId } : skipToken });
  // Days that are already cached show at once while the server is asked again. The start goes out
  // as a UTC instant, the end just as the year has it.
  const query = useGetUpcomingAssignmentsQuery({
    variables: year
      ? {
          id: userId,
          includeCompletedToday: true,
          fromDate: readDate(year.fromDate).toISOString(),
          toDate: year.toDate,
        }
      : skipToken,
    fetchPolicy: 'cache-and-network',
  });
  useAskWhenUncovered(query);
  const person = personQuery.data?.orgUser?.byId;
  return {
    loading: personQuery.isLoading || query.isLoading,
    pageTitle: person ? `${fullName(person)}'s Schedule` : '',
    query: query.isSkipped ? schoolYears : query,
    assignments: useListedAssignments(query),
    ...useNavigateToAssignment(),
  };
}
