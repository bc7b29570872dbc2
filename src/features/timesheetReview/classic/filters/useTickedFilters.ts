/*
 * Holds the logic behind the two picker pages. The shared hook turns presses into new id lists and
 * writes them to the raw filters; the two exported hooks add the items of the selected
 * organisation and name the press handler after them.
 */
import { useGetPositionTypes } from '#/core/organisation/useGetPositionTypes';
import { useLocations } from '#/core/organisation/useLocations';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { tickIds } from '#/ui/pickers/tickIds';
import { updateAdminTimesheetsRawFiltersAction } from './adminTimesheetsFilters';

// What is ticked on the pages of these hooks counts once the filters are applied.

function useTicked(field: 'locationIds' | 'positionTypeIds', items: readonly { id: string }[]) {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const { rawFilters } = useAppSelector((state) => state.adminTimesheetsFilters);
  // Only the given field changes: ticking a location keeps the chosen school year and pay period.
  // The handler is renamed to the spelling that the pages read.
  const { onSelectAllPress: onSelecAllPress, ...ticks } = tickIds(items, rawFilters[field], (ids) =>
    dispatch(updateAdminTimesheetsRawFiltersAction({ ...rawFilters, [field]: ids })),
  );
  // Going back needs no saving, as each tick is already in the store.
  return { ...ticks, onSelecAllPress, rawFilters, onBackPress: () => navigation.goBack() };
}

/**
 * Undefined while no membership is selected.
 */
const useOrgId = () => useAppSelector((state) => state.user.selectedOrgUser?.orgId);

export function useSelectLocations() {
  const { locations, loading, query } = useLocations(useOrgId());
  const { onItemPress, ...choice } = useTicked('locationIds', locations);
  return { ...choice, locations, loading, query, onLocationItemPress: onItemPress };
}

export function usePosTypes() {
  const { positionTypes, loading, query } = useGetPositionTypes({ orgId: useOrgId() });
  const { onItemPress, ...choice } = useTicked('positionTypeIds', positionTypes);
  return { ...choice, positionTypes, loading, query, onPositionTypeItemPress: onItemPress };
}
