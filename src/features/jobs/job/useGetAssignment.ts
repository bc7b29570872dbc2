import { use } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { UserContext } from '#/core/session/contexts';
import { useGetSpecificAssignmentQuery } from '../operations.generated';

/** Loads an assignment that was accepted. */
export function useGetAssignment({ assignmentId }: { assignmentId?: string }) {
  const id = use(UserContext)?.id;
  const query = useGetSpecificAssignmentQuery({
    variables: id && assignmentId ? { id, assignmentId } : skipToken,
    fetchPolicy: 'network-only',
  });
  return {
    query,
    assignmentData: query.data,
    employeeSpecificAssignments: useRows(query.data?.employee?.employeeSpecificAssignment),
  };
}
