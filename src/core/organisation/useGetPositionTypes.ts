import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useGetPositionTypesQuery } from './operations.generated';

export function useGetPositionTypes({ orgId }: { orgId?: string | null }) {
  const { data, isLoading, isError, refetch } = useGetPositionTypesQuery({ variables: orgId ? { orgId } : skipToken });
  return { positionTypes: useRows(data?.positionType?.all), loading: isLoading, isError, refetch };
}
