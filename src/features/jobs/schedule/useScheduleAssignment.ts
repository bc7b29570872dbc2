import { use, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import type { Query } from '#/ui/page/QueryContent';
import { useGetSpecificAssignmentQuery } from '../operations.generated';
import type { Days } from './describeDays';
import { type Cancellable, toCancellable } from './useCancellation';

/** What the page of an accepted assignment, or of one of its days, can be. */
export type AssignmentPage = { query: Query } & (
  | { type: 'pending' }
  /** The assignment, or the day, isn't there any more. */
  | { type: 'missing' }
  | { type: 'kept'; days: Days; cancellable: Cancellable }
  | { type: 'cancelled'; days: Days }
);

interface Params {
  /** Missing where a link was cut off. */
  assignmentId?: string;
  /** For the page of a single day. */
  assignmentDetailId?: string;
}

/** An accepted assignment as the server has it now. */
export function useScheduleAssignment({ assignmentId, assignmentDetailId }: Params): AssignmentPage {
  const userId = use(UserContext)?.id;
  const navigation = useTypedNavigation();
  const [isCancelled, setIsCancelled] = useState(false);
  const query = useGetSpecificAssignmentQuery({
    variables: userId && assignmentId ? { id: userId, assignmentId } : skipToken,
    fetchPolicy: 'network-only',
  });
  const rows = useRows(query.data?.employee?.employeeSpecificAssignment);
  if (assignmentId && !query.data) return { type: 'pending', query };

  const [first, ...others] = assignmentDetailId ? rows.filter(({ id }) => id === assignmentDetailId) : rows;
  if (!first?.assignment) return { type: 'missing', query };

  const days: Days = [first, ...others];
  if (isCancelled || first.assignment.cancelledAtUtc) return { type: 'cancelled', query, days };
  return {
    type: 'kept',
    query,
    days,
    cancellable: {
      ...toCancellable(rows, days),
      refetchQueries: ['SubJobSearch', 'GetMobileEmployeeSchedulePageInfo', 'GetUpcomingAssignments'],
      onCompleted(answer) {
        const isPart = !assignmentDetailId && !answer.assignment?.cancelAssignment?.cancelledAtUtc;
        if (isPart) void query.refetch().catch(() => {});
        else setIsCancelled(true);
        // The person may have left before the answer came.
        if (navigation.isFocused()) navigation.goBack();
      },
    },
  };
}
