import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { SelectPositionTypes } from '#/ui/pickers/SelectPositionTypes';
import { AdminEmployeeCheckInListActions as Actions } from '../adminEmployeeCheckInList';
import { useEditedFilters } from './useEditedFilters';

/** The position types whose people the list is to show. */
export const AdminEmployeeCheckInListFiltersPosTypes = renderOnlyWhenFocused(() => {
  const dispatch = useAppDispatch();
  const orgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId);
  const onBackPress = () => dispatch(Actions.goBack());
  useOnBackAndroid({ cb: onBackPress });
  return (
    <SelectPositionTypes
      orgId={orgId}
      selected={useEditedFilters().positionTypeIds}
      onChange={(ids) => dispatch(Actions.updatePositionTypeIds(ids))}
      onBackPress={onBackPress}
    />
  );
});
