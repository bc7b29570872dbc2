import { use, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { UserContext } from '#/core/session/contexts';
import { useGetSpecificAssignmentQuery } from '../operations.generated';

/** Loads an assignment that was accepted. */
export function useGetAssignment({ assignmentId }: { assignmentId?: string }) {
  const id = use(UserContext)?.id;
  // The job's own page reads the same label of the days that others have, too.
  const [paySummary, setPaySummary] = useState<string | null>();
  const query = useGetSpecificAssignmentQuery({
    variables: id && assignmentId ? { id, assignmentId } : skipToken,
    fetchPolicy: 'network-only',
    onCompleted: ({ employee }) =>
      setPaySummary(employee?.employeeSpecificAssignment?.[0]?.vacancy?.payInfoSummary?.summaryLabel),
  });
  return {
    query,
    paySummary,
    assignmentData: query.data,
    employeeSpecificAssignments: useRows(query.data?.employee?.employeeSpecificAssignment),
  };
}
