/*
 * Builds the two pages on which locations and position types are ticked. Each hook loads the list
 * of the selected organisation, reads the draft filters and lets `useFilterTicks` connect the two.
 * `selectPage` then makes a page of a title and such a hook.
 */
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { useGetPositionTypes } from '#/core/organisation/useGetPositionTypes';
import { useLocations } from '#/core/organisation/useLocations';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { selectPage } from '#/ui/pickers/selectPage';
import { useFilterTicks } from '#/ui/pickers/useTicks';
import { updateAdminHomeRawFilters } from '../adminHomeFilters';

const useRawFilters = () => useAppSelector((state) => state.adminHomeFilters.rawFilters);

/** The schools that the report may be about. */
export function useSelectLocations() {
  const { locations, loading, query } = useLocations(useSelectedOrgId());
  const filters = useRawFilters();
  // The field name says which list of ids in the draft the ticks belong to, and the action is how
  // a changed draft gets back to the store.
  const ticks = useFilterTicks(locations, filters, 'LOCATIONS', updateAdminHomeRawFilters);
  return { ...ticks, locations, loading, query, filters, onLocationItemPress: ticks.onItemPress };
}

/** The kinds of positions that the report may be about. */
export function useSelectPositionTypes() {
  const { positionTypes, loading, query } = useGetPositionTypes({ orgId: useSelectedOrgId() });
  const filters = useRawFilters();
  const ticks = useFilterTicks(positionTypes, filters, 'POSITION_TYPES', updateAdminHomeRawFilters);
  return { ...ticks, positionTypes, loading, query, filters, onPositionTypeItemPress: ticks.onItemPress };
}

/**
 * `t` runs here as the module loads, not at each drawing.
 */
export const AdminHomeFiltersLocation = selectPage(t('Select Locations'), useSelectLocations);
export const AdminHomeFiltersPosition = selectPage(t('Select Position Types'), useSelectPositionTypes);
