/*
 * Offers the organisation's position types for ticking in the shared `SelectScreen`. Both the
 * selection and its changes go through `useAdminEmployeeCheckInPositionTypes`, which reads and
 * updates the filters being edited.
 */
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { SelectScreen } from '#/ui/pickers/SelectScreen';
import { useAdminEmployeeCheckInPositionTypes } from './useSelectIds';

/** The position types whose people the list is to show. */
export const AdminEmployeeCheckInListFiltersPosTypes = renderOnlyWhenFocused(() => {
  // `choice` collects what isn't named here, among it the handlers for selecting all, deselecting
  // all and going back, which don't depend on what kind of item is listed.
  const { positionTypes, query, selectedPositionTypeIds, onPositionTypeItemPress, ...choice } =
    useAdminEmployeeCheckInPositionTypes();
  useOnBackAndroid({ cb: choice.onBackPress });
  return (
    <SelectScreen
      title={t('Select Position Types')}
      items={positionTypes}
      query={query}
      selected={selectedPositionTypeIds}
      isAllSelected={choice.isAllSelected}
      onItemPress={onPositionTypeItemPress}
      onSelectAllPress={choice.onSelectAllPress}
      onDeselectAll={choice.onDeselectAll}
      onBackPress={choice.onBackPress}
    />
  );
});
