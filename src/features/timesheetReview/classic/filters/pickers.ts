/*
 * Provides the two pickers, for locations and for position types, each as a hook wrapped into a
 * page by selectPage. Both hooks load the items of the selected organisation and tie the ticks to
 * one id list of the raw filters.
 */
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { useGetPositionTypes } from '#/core/organisation/useGetPositionTypes';
import { useLocations } from '#/core/organisation/useLocations';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { selectPage } from '#/ui/pickers/selectPage';
import { useFilterTicks } from '#/ui/pickers/useTicks';
import { updateAdminTimesheetsRawFiltersAction } from './adminTimesheetsFilters';

// What is ticked here counts once the filters are applied.

const useRawFilters = () => useAppSelector((state) => state.adminTimesheetsFilters.rawFilters);

export function useSelectLocations() {
  const { locations, loading, query } = useLocations(useSelectedOrgId());
  const rawFilters = useRawFilters();
  // The action replaces the whole raw copy, so the ticks need all of rawFilters and the name of
  // the field, not just the list of ids.
  const ticks = useFilterTicks(locations, rawFilters, 'locationIds', updateAdminTimesheetsRawFiltersAction);
  return { ...ticks, locations, loading, query, rawFilters, onLocationItemPress: ticks.onItemPress };
}

export function usePosTypes() {
  const { positionTypes, loading, query } = useGetPositionTypes({ orgId: useSelectedOrgId() });
  const rawFilters = useRawFilters();
  // Same path as for locations; only the items and the field differ.
  const ticks = useFilterTicks(positionTypes, rawFilters, 'positionTypeIds', updateAdminTimesheetsRawFiltersAction);
  return { ...ticks, positionTypes, loading, query, rawFilters, onPositionTypeItemPress: ticks.onItemPress };
}

/**
 * The hook is passed on, not called: it has to run while the page renders.
 */
export const AdminTimesheetsListFiltersLocations = selectPage(t('Select Locations'), useSelectLocations);
export const AdminTimesheetsListFiltersPosTypes = selectPage(t('Select Position Types'), usePosTypes);
