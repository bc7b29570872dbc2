import { useRows } from '#/core/api/useRows';
import { useGetLocationsQuery } from './operations.generated';

/** An organisation's schools; without one, those of all organisations that the person belongs to. */
export function useLocations(orgId?: string | null, orgIds?: string[]) {
  const query = useGetLocationsQuery({
    variables: { orgId, orgIds },
    fetchPolicy: 'cache-first',
  });
  return { locations: useRows(query.data?.location?.all), loading: query.isLoading, query };
}
