import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { SelectSchools } from '#/ui/pickers/SelectSchools';
import { AdminEmployeeCheckInListActions as Actions } from '../adminEmployeeCheckInList';
import { useEditedFilters } from './useEditedFilters';

/** The schools whose people the list is to show. */
export const AdminEmployeeCheckInListFiltersLocations = renderOnlyWhenFocused(() => {
  const dispatch = useAppDispatch();
  const orgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId);
  const onBackPress = () => dispatch(Actions.goBack());
  useOnBackAndroid({ cb: onBackPress });
  return (
    <SelectSchools
      title={t('Select Locations')}
      orgId={orgId}
      selected={useEditedFilters().locationIds}
      onChange={(ids) => dispatch(Actions.updateLocationIds(ids))}
      onBackPress={onBackPress}
    />
  );
});
