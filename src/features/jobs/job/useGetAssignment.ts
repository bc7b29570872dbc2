import { use } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { UserContext } from '#/core/session/contexts';
import { useAppStore } from '#/core/store/rootState';
import { truthy } from '#/core/utils/typing';
import { syncCalendar } from '../calendar/syncCalendar';
import { useGetSpecificAssignmentQuery } from '../operations.generated';

/** Loads an assignment that was just accepted, and has its days written into the phone's calendar. */
export function useGetAssignment({ assignmentId }: { assignmentId?: string }) {
  const store = useAppStore();
  const id = use(UserContext)?.id;
  const query = useGetSpecificAssignmentQuery({
    variables: id && assignmentId ? { id, assignmentId } : skipToken,
    fetchPolicy: 'network-only',
    onCompleted({ employee }) {
      const days = employee?.employeeSpecificAssignment?.filter(truthy) ?? [];
      const [startDate] = days.map((day) => day.startDate).sort();
      const endDate = days
        .map((day) => day.endDate)
        .sort()
        .at(-1);
      if (assignmentId && startDate && endDate) void syncCalendar(store, { days, startDate, endDate, assignmentId });
    },
  });
  return {
    query,
    assignmentData: query.data,
    employeeSpecificAssignments: useRows(query.data?.employee?.employeeSpecificAssignment),
  };
}
