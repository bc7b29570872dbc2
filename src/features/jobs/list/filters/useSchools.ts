/*
 * Offers the schools of the selected organisation and ticks them in the locationIds of the raw
 * filters; the press handler is passed on as onLocationPress.
 */
import { useLocations } from '#/core/organisation/useLocations';
import { useAppSelector } from '#/core/store/rootState';
import { useIdsFilter } from './useIdsFilter';

/** The schools among which a substitute searches. */
export function useSchools() {
  const { locations, loading, query } = useLocations(useAppSelector((state) => state.user.selectedOrgUser?.orgId));
  const { onItemPress, ...choice } = useIdsFilter('locationIds', locations);
  return { ...choice, locations, loading, query, onLocationPress: onItemPress };
}
