import { updateAdminTimesheetsRawFiltersAction } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectPositionTypes } from '#/ui/pickers/SelectPositionTypes';
import { SelectSchools } from '#/ui/pickers/SelectSchools';

// What is ticked on these pages counts once the filters are applied.

function useTicked(field: 'locationIds' | 'positionTypeIds') {
  const dispatch = useAppDispatch();
  const { rawFilters } = useAppSelector((state) => state.adminTimesheetsFilters);
  return {
    orgId: useAppSelector((state) => state.user.selectedOrgUser?.orgId),
    selected: rawFilters[field],
    onChange: (ids: string[]) => void dispatch(updateAdminTimesheetsRawFiltersAction({ ...rawFilters, [field]: ids })),
  };
}

export const AdminTimesheetsListFiltersLocations = renderOnlyWhenFocused(() => (
  <SelectSchools title={t('Select Locations')} {...useTicked('locationIds')} />
));

export const AdminTimesheetsListFiltersPosTypes = renderOnlyWhenFocused(() => (
  <SelectPositionTypes {...useTicked('positionTypeIds')} />
));
