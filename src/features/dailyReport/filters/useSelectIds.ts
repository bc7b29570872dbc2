import { updateAdminHomeRawFilters } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';

/** What is ticked in the copy of the filters that is being edited, and whose schools and positions those are. */
function useSelectIds(field: 'LOCATIONS' | 'POSITION_TYPES') {
  const dispatch = useAppDispatch();
  const orgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId);
  const rawFilters = useAppSelector((state) => state.adminHomeFilters.rawFilters);
  return {
    orgId,
    selected: rawFilters[field],
    onChange: (ids: string[]) => dispatch(updateAdminHomeRawFilters({ ...rawFilters, [field]: ids })),
  };
}

export const useSelectLocations = () => useSelectIds('LOCATIONS');
export const useSelectPositionTypes = () => useSelectIds('POSITION_TYPES');
