import { use, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { useAppStore } from '#/core/store/rootState';
import { removeCalendarEvent } from '../calendar/syncCalendar';
import { type CancelAssignmentMutation, useGetSpecificAssignmentQuery } from '../operations.generated';

const refetchQueries = ['SubJobSearch', 'GetMobileEmployeeSchedulePageInfo', 'GetUpcomingAssignments'];

/** An accepted assignment as the server has it now, and what is needed to cancel it. */
export function useScheduleAssignment(assignmentId?: string) {
  const userId = use(UserContext)?.id;
  const store = useAppStore();
  const navigation = useTypedNavigation();
  const [isCancelled, setIsCancelled] = useState(false);
  const [modalVisibility, setModalVisibility] = useState(false);
  const { data, isError, refetch } = useGetSpecificAssignmentQuery({
    variables: userId && assignmentId ? { id: userId, assignmentId } : skipToken,
    fetchPolicy: 'network-only',
  });
  return {
    // A link may have lost its number.
    state: data || !assignmentId ? ('loaded' as const) : isError ? ('failed' as const) : ('loading' as const),
    days: useRows(data?.employee?.employeeSpecificAssignment),
    retry: () => void refetch().catch(() => {}),
    isCancelled,
    askToCancel: () => setModalVisibility(true),
    cancellation: {
      modalVisibility,
      setModalVisibility,
      refetchQueries,
      onCompleted({ assignment }: CancelAssignmentMutation) {
        const id = assignment?.cancelAssignment?.id;
        if (id) void removeCalendarEvent(store, id);
        setIsCancelled(true);
        // The person may have left before the answer came.
        if (navigation.isFocused()) navigation.goBack();
      },
    },
  };
}
