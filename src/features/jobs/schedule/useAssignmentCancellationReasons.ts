import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useGetAssignmentCancellationReasonsQuery } from '../operations.generated';

/** The reasons that an organisation lets people choose from. */
export const useAssignmentCancellationReasons = (orgId?: string | null) => {
  const { data, isLoading } = useGetAssignmentCancellationReasonsQuery({
    variables: orgId ? { orgId } : skipToken,
    fetchPolicy: 'cache-first',
  });
  return {
    loading: isLoading,
    assignmentCancellationReasons: useRows(data?.orgRef_AssignmentCancellationReason?.all),
  };
};
