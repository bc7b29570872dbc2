/*
 * Fetches the position types of an organisation, and sends no query as long as no organisation is
 * given.
 */
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useGetPositionTypesQuery } from './operations.generated';

export function useGetPositionTypes({ orgId }: { orgId?: string | null }) {
  const query = useGetPositionTypesQuery({ variables: orgId ? { orgId } : skipToken });
  return { positionTypes: useRows(query.data?.positionType?.all), loading: query.isLoading, query };
}
