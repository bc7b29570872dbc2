/*
 * Gathers a substitute's assignments from now to the end of the school year, together with the
 * handlers that open one of them or the two full pages. The school year's end has to be known
 * before anything is asked. Without it, or without an account, the assignments' query is skipped
 * and the school years' query is returned for the page to show.
 */
import { formatISO } from 'date-fns';
import { useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useBeginningAndEndOfSchoolYear } from '#/core/organisation/schoolYearDays';
import { PERSON_SUB_ALL_ASSIGNMENTS, PERSON_SUB_AVAILABLE_ASSIGNMENTS } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { toISODateString } from '#/core/time/dates';
import { useAskWhenUncovered } from '#/ui/page/useAskWhenUncovered';
import { useGetUpcomingAssignmentsQuery } from '../operations.generated';
import { useSchoolYearsQuery } from '../useSchoolYearsQuery';
import { useListedAssignments } from './useListedAssignments';
import { useNavigateToAssignment } from './useNavigateToAssignment';

interface Person {
  /** The person's account, which takes the assignments. Without it there is nothing to ask for. */
  userId?: string | null;
  /**
   * Both full pages need it next to the account's id. Without it their handlers do nothing.
   */
  orgUserId?: string;
}

/** What a substitute does from now to the end of the school year. */
export function useGetAvailableAssignments({ userId, orgUserId }: Person) {
  const { navigate } = useTypedNavigation();
  // Kept from the first render on. A new date in each render would change fromDate, and with it
  // the query's variables, every time.
  const [now] = useState(() => new Date());
  const schoolYears = useSchoolYearsQuery();
  const [, end] = useBeginningAndEndOfSchoolYear(now);
  const query = useGetUpcomingAssignmentsQuery({
    variables:
      userId && end
        ? { id: userId, includeCompletedToday: true, fromDate: formatISO(now), toDate: toISODateString(end) }
        : skipToken,
    fetchPolicy: 'network-only',
  });
  useAskWhenUncovered(query);
  // Called while rendering, it returns the handler for one page, and the ids are checked only when
  // that handler runs.
  const open = (page: typeof PERSON_SUB_ALL_ASSIGNMENTS | typeof PERSON_SUB_AVAILABLE_ASSIGNMENTS) => () => {
    if (userId && orgUserId) navigate(page, { userId, orgUserId });
  };
  return {
    availableAssignments: useListedAssignments(query),
    /** Outside the school years there are no assignments. */
    queries: query.isSkipped ? schoolYears : query,
    ...useNavigateToAssignment(),
    onViewAllPress: open(PERSON_SUB_ALL_ASSIGNMENTS),
    onViewAvalablePress: open(PERSON_SUB_AVAILABLE_ASSIGNMENTS),
  };
}
