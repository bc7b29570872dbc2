import { useRows } from '#/core/api/useRows';
import { useGetLocationsQuery } from './operations.generated';

/** An organisation's schools; without one, those of all organisations that the person belongs to. */
export function useLocations(orgId?: string | null, orgIds?: string[]) {
  const { data, isLoading, isError, refetch } = useGetLocationsQuery({
    variables: { orgId, orgIds },
    fetchPolicy: 'cache-first',
  });
  return { locations: useRows(data?.location?.all), loading: isLoading, isError, refetch };
}
