import { use } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { UserContext } from '#/core/session/contexts';
import { useAppStore } from '#/core/store/rootState';
import { truthy } from '#/core/utils/typing';
import { addCalendarEvents } from '../calendar/syncCalendar';
import { useGetSpecificAssignmentQuery } from '../operations.generated';

/** Loads an assignment that was just accepted, and has its days written into the phone's calendar. */
export function useGetAssignment(assignmentId?: string) {
  const store = useAppStore();
  const id = use(UserContext)?.id;
  const query = useGetSpecificAssignmentQuery({
    variables: id && assignmentId ? { id, assignmentId } : skipToken,
    fetchPolicy: 'network-only',
    onCompleted({ employee }) {
      const days = employee?.employeeSpecificAssignment?.filter(truthy) ?? [];
      if (assignmentId) void addCalendarEvents(store, { assignmentId, days });
    },
  });
  return { query, employeeSpecificAssignments: useRows(query.data?.employee?.employeeSpecificAssignment) };
}
