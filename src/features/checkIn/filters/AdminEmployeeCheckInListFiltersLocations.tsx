/*
 * Connects the location choice to the shared `SelectScreen`. The hook supplies the organisation's
 * locations and the ids ticked in the filters being edited, and takes each press back to the
 * store, so this page holds no selection of its own.
 */
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { SelectScreen } from '#/ui/pickers/SelectScreen';
import { useAdminEmployeeCheckInLocations } from './useSelectIds';

/** The schools whose people the list is to show. */
export const AdminEmployeeCheckInListFiltersLocations = renderOnlyWhenFocused(() => {
  const { locations, query, selectedLocationIds, onLocationItemPress, ...choice } = useAdminEmployeeCheckInLocations();
  // Shares its handler with the screen's own back button, so both leave through the same action
  // and the ticks made so far aren't cancelled here.
  useOnBackAndroid({ cb: choice.onBackPress });
  return (
    <SelectScreen
      title={t('Select Locations')}
      items={locations}
      query={query}
      selected={selectedLocationIds}
      isAllSelected={choice.isAllSelected}
      onItemPress={onLocationItemPress}
      onSelectAllPress={choice.onSelectAllPress}
      onDeselectAll={choice.onDeselectAll}
      onBackPress={choice.onBackPress}
    />
  );
});
