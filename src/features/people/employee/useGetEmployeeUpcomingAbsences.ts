import { skipToken } from '#/core/api/queryLayer';
import { useCurrentSchoolYear } from '#/core/organisation/useTimeOffBalances';
import { PERSON_EMPLOYEE_ALL_ABSENCES } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useToday } from '#/core/time/useToday';
import { useAskWhenUncovered } from '#/ui/page/useAskWhenUncovered';
import { useGetEmployeeAbsenceScheduleQuery } from '../operations.generated';
import { useListedAbsences } from './useListedAbsences';

interface Person {
  /** Without the id of the person in the organisation there is nothing to ask for. */
  employeeId?: string;
  orgId?: string;
}

/** A person's absences from today to the end of the school year. */
export function useGetEmployeeUpcomingAbsences({ employeeId, orgId }: Person) {
  const { navigate } = useTypedNavigation();
  const today = useToday();
  const { currentSchoolYear, query: schoolYear } = useCurrentSchoolYear(orgId);
  const query = useGetEmployeeAbsenceScheduleQuery({
    variables:
      employeeId && currentSchoolYear ? { employeeId, fromDate: today, toDate: currentSchoolYear.endDate } : skipToken,
    fetchPolicy: 'network-only',
  });
  useAskWhenUncovered(query);
  return {
    absences: useListedAbsences(query),
    /** Without a school year there are no absences. */
    queries: query.isSkipped ? [schoolYear] : [schoolYear, query],
    navigateToAllAbsences: () => {
      if (employeeId) navigate(PERSON_EMPLOYEE_ALL_ABSENCES, { employeeId });
    },
  };
}
