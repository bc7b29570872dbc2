/*
 * Supplies the pages for ticking locations and position types. Both hooks load a list for the
 * selected organisation and pass it to `useSelectIds`, which reads and writes the matching field
 * of the draft filters. The pages get the result under names of their own for the press on an
 * item.
 */
import { useGetPositionTypes } from '#/core/organisation/useGetPositionTypes';
import { useLocations } from '#/core/organisation/useLocations';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { tickIds } from '#/ui/pickers/tickIds';
import { updateAdminHomeRawFilters } from '../adminHomeFilters';

/** Ticks in the copy of the filters that is being edited. */
function useSelectIds(field: 'LOCATIONS' | 'POSITION_TYPES', items: readonly { id: string }[]) {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const filters = useAppSelector((state) => state.adminHomeFilters.rawFilters);
  // `tickIds` hands back the complete new list of ids, which replaces `field` in a copy of the
  // draft, so the other filters keep their values.
  const { onSelectAllPress: onSelecAllPress, ...ticks } = tickIds(items, filters[field], (ids) =>
    dispatch(updateAdminHomeRawFilters({ ...filters, [field]: ids })),
  );
  return { ...ticks, filters, onSelecAllPress, onBackPress: () => navigation.goBack() };
}

/**
 * Gives `undefined` while no organisation's user is selected, and the lookups are then called with
 * that.
 */
const useOrgId = () => useAppSelector((state) => state.user.selectedOrgUser?.orgId);

/** The schools that the report may be about. */
export function useSelectLocations() {
  const { locations, loading, query } = useLocations(useOrgId());
  const { onItemPress, ...choice } = useSelectIds('LOCATIONS', locations);
  return { ...choice, locations, loading, query, onLocationItemPress: onItemPress };
}

/** The kinds of positions that the report may be about. */
export function useSelectPositionTypes() {
  const { positionTypes, loading, query } = useGetPositionTypes({ orgId: useOrgId() });
  const { onItemPress, ...choice } = useSelectIds('POSITION_TYPES', positionTypes);
  return { ...choice, positionTypes, loading, query, onPositionTypeItemPress: onItemPress };
}
