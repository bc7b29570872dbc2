import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { AdminEmployeeCheckInListActions as Actions } from '../adminEmployeeCheckInList';
import { useEditedFilters } from './useEditedFilters';

/** What is ticked in the filters that are being edited, and whose schools and positions those are. */
function useSelectIds(
  field: 'locationIds' | 'positionTypeIds',
  update: typeof Actions.updateLocationIds | typeof Actions.updatePositionTypeIds,
) {
  const dispatch = useAppDispatch();
  const orgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId);
  const onBackPress = () => dispatch(Actions.goBack());
  useOnBackAndroid({ cb: onBackPress });
  return {
    orgId,
    selected: useEditedFilters()[field],
    onChange: (ids: string[]) => dispatch(update(ids)),
    onBackPress,
  };
}

export const useAdminEmployeeCheckInLocations = () => useSelectIds('locationIds', Actions.updateLocationIds);
export const useAdminEmployeeCheckInPositionTypes = () =>
  useSelectIds('positionTypeIds', Actions.updatePositionTypeIds);
