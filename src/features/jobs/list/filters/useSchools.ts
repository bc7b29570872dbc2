import { useLocations } from '#/core/organisation/useLocations';
import { useAppSelector } from '#/core/store/rootState';
import { useIdsFilter } from './useIdsFilter';

/** The schools among which a substitute can search. */
export function useSchools() {
  const orgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId);
  const { locations, loading, isError, refetch } = useLocations(orgId);
  return {
    ...useIdsFilter('locationIds', locations),
    loading,
    // A failure shows on the page again.
    onRetry: isError ? () => void refetch().catch(() => {}) : undefined,
  };
}
