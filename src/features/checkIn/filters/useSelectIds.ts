/*
 * Provides the picker pages with their items, the ticked ids and the handlers that change them.
 * Items come from the organisation's queries and ticked ids from the edited filters;
 * `useSelectIds` joins them through `tickIds` and dispatches each new selection. The new ids then
 * come back through `useEditedFilters`, so the store remains the single place of the selection.
 */
import { useGetPositionTypes } from '#/core/organisation/useGetPositionTypes';
import { useLocations } from '#/core/organisation/useLocations';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { tickIds } from '#/ui/pickers/tickIds';
import { AdminEmployeeCheckInListActions as Actions } from '../adminEmployeeCheckInList';
import { useEditedFilters } from './useEditedFilters';

/** Ticks in the filters that are being edited. */
function useSelectIds(
  selected: readonly string[],
  items: readonly { id: string }[],
  update: typeof Actions.updateLocationIds | typeof Actions.updatePositionTypeIds,
) {
  const dispatch = useAppDispatch();
  // `update` is the only thing that tells the two lists apart: the ids that `tickIds` reports go
  // to whichever action creator was passed in.
  return {
    ...tickIds(items, selected, (ids) => dispatch(update(ids))),
    onBackPress: () => dispatch(Actions.goBack()),
  };
}

/**
 * Undefined while no organisation's user is selected; both queries below are called even then, as
 * hooks can't be skipped.
 */
const useOrgId = () => useAppSelector((state) => state.user.selectedOrgUser?.orgId);

/** The schools whose people the list may show. */
export function useAdminEmployeeCheckInLocations() {
  const { locations, loading, query } = useLocations(useOrgId());
  const { locationIds: selectedLocationIds } = useEditedFilters();
  // `onItemPress` is taken out of the rest, so callers get it only under the name that tells which
  // list it belongs to.
  const { onItemPress, ...choice } = useSelectIds(selectedLocationIds, locations, Actions.updateLocationIds);
  return { ...choice, locations, loading, query, selectedLocationIds, onLocationItemPress: onItemPress };
}

/** The kinds of positions whose people the list may show. */
export function useAdminEmployeeCheckInPositionTypes() {
  const { positionTypes, loading, query } = useGetPositionTypes({ orgId: useOrgId() });
  const { positionTypeIds: selectedPositionTypeIds } = useEditedFilters();
  const { onItemPress, ...choice } = useSelectIds(
    selectedPositionTypeIds,
    positionTypes,
    Actions.updatePositionTypeIds,
  );
  return { ...choice, positionTypes, loading, query, selectedPositionTypeIds, onPositionTypeItemPress: onItemPress };
}
