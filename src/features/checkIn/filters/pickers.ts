/*
 * Builds two select pages, one for locations and one for position types, from a title and a hook
 * each. Both hooks work alike: they load the organisation's items, take the selected ids from the
 * edited filters, and let `useTicks` join the two with the action that stores a new selection.
 */
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { useGetPositionTypes } from '#/core/organisation/useGetPositionTypes';
import { useLocations } from '#/core/organisation/useLocations';
import { t } from '#/core/text';
import { selectPage } from '#/ui/pickers/selectPage';
import { useTicks } from '#/ui/pickers/useTicks';
import { AdminEmployeeCheckInListActions as Actions } from '../adminEmployeeCheckInList';
import { useEditedFilters } from './useEditedFilters';

/** The schools whose people the list may show. */
export function useAdminEmployeeCheckInLocations() {
  const { locations, loading, query } = useLocations(useSelectedOrgId());
  // The action creators are handed over as they are, without a dispatch around them, so nothing is
  // sent to the store by this call's arguments.
  const ticks = useTicks(locations, useEditedFilters().locationIds, Actions.updateLocationIds, Actions.goBack);
  const { selected: selectedLocationIds, onItemPress: onLocationItemPress } = ticks;
  // `ticks` is spread whole, so `selected` and `onItemPress` are returned too, next to their
  // longer names for the same values. Keys written after the spread win over equal ones in it.
  return { ...ticks, locations, loading, query, selectedLocationIds, onLocationItemPress };
}

/** The kinds of positions whose people the list may show. */
export function useAdminEmployeeCheckInPositionTypes() {
  const { positionTypes, loading, query } = useGetPositionTypes({ orgId: useSelectedOrgId() });
  const { positionTypeIds } = useEditedFilters();
  const ticks = useTicks(positionTypes, positionTypeIds, Actions.updatePositionTypeIds, Actions.goBack);
  const { selected: selectedPositionTypeIds, onItemPress: onPositionTypeItemPress } = ticks;
  return { ...ticks, positionTypes, loading, query, selectedPositionTypeIds, onPositionTypeItemPress };
}

/**
 * The hook is passed uncalled, since hooks may only run while a component renders and this line
 * runs as the module loads.
 */
export const AdminEmployeeCheckInListFiltersLocations = selectPage(
  t('Select Locations'),
  useAdminEmployeeCheckInLocations,
);
export const AdminEmployeeCheckInListFiltersPosTypes = selectPage(
  t('Select Position Types'),
  useAdminEmployeeCheckInPositionTypes,
);
