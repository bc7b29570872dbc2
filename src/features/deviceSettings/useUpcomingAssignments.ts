import { useApolloClient } from '@apollo/client/react';
import { use } from 'react';
import { onServerBack } from '#/core/api/connection';
import { isLost } from '#/core/api/errors';
import { useBeginningAndEndOfSchoolYear } from '#/core/organisation/schoolYearDays';
import { UserContext } from '#/core/session/contexts';
import { useAppStore } from '#/core/store/rootState';
import { readDate, toISODateString } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { truthy } from '#/core/utils/typing';
import { syncCalendar } from '#/features/jobs';
import { GetUpcomingAssignments } from '#/features/people';

/**
 * Brings the phone's calendar in step with the school year's assignments, as the settings are by then. It goes on when
 * the person leaves the page, and waits for the server if it must. Between two school years there is nothing to write.
 */
export function useUpcomingAssignments() {
  const client = useApolloClient();
  const store = useAppStore();
  const id = use(UserContext)?.id;
  const [startDate, endDate] = useBeginningAndEndOfSchoolYear(readDate(useToday()));

  const load = async (userId: string, fromDate: string, toDate: string) => {
    const { data } = await client.query({
      query: GetUpcomingAssignments.Document,
      variables: { id: userId, fromDate, toDate, includeCompletedToday: true, organizationId: null },
      fetchPolicy: 'no-cache',
    });
    return data?.employee?.employeeAssignmentSchedule;
  };

  return async function getUpcomingAssignments() {
    if (!id || !startDate) return;
    const [fromDate, toDate] = [toISODateString(startDate), toISODateString(endDate)];
    try {
      // The server wants a time for the first day, and a day for the last.
      const listed = await load(id, `${fromDate}T00:00:00.000Z`, toDate);
      // Without a list the server has said nothing, and the calendar keeps what it has.
      if (!listed || store.getState().user.userId !== id) return;
      const days = listed.filter(truthy).map((day) => ({ ...day, location: withAddress(day.location) }));
      await syncCalendar(store, { days, startDate: fromDate, endDate: toDate });
    } catch (error) {
      if (!isLost(error)) return;
      const stopWaiting = onServerBack(() => {
        stopWaiting();
        void getUpcomingAssignments();
      });
    }
  };
}

interface Location {
  name: string;
  address1: string | null;
  city: string | null;
  stateName: string | null;
  postalCode: string | null;
}

/** The calendar's events take their place from an address, which these days' schools have not. */
const withAddress = (location: Location | null) =>
  location && {
    name: location.name,
    address: {
      address1: location.address1,
      address2: null,
      city: location.city,
      state: location.stateName,
      postalCode: location.postalCode,
    },
  };
