/*
 * Loads an organisation's cancellation reasons as rows, next to the query and its loading flag;
 * without an organisation nothing is asked.
 */
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useGetAssignmentCancellationReasonsQuery } from '../operations.generated';

/** The reasons that an organisation lets people choose from. */
export const useAssignmentCancellationReasons = (orgId?: string | null) => {
  // Reasons already in the cache are used without asking the server again.
  const query = useGetAssignmentCancellationReasonsQuery({
    variables: orgId ? { orgId } : skipToken,
    fetchPolicy: 'cache-first',
  });
  return {
    loading: query.isLoading,
    query,
    assignmentCancellationReasons: useRows(query.data?.orgRef_AssignmentCancellationReason?.all),
  };
};
