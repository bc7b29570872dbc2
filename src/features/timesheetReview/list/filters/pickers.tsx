/*
 * Four screens on which the timesheet list is narrowed by location, position type, approval status
 * or exception. Each takes its options, its ticks and its press handler from one hook in
 * useTickedFilters and hands them to a SelectScreen, so no screen keeps state of its own. A press
 * goes through the hook into the store, and the new ticks come back from there as the selected
 * ids.
 */
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { SelectScreen } from '#/ui/pickers/SelectScreen';
import {
  useTimesheetV2Exceptions,
  useTimesheetV2Locations,
  useTimesheetV2PositionTypes,
  useTimesheetV2Statuses,
} from './useTickedFilters';

export const AdminTimesheetsListFiltersLocations = renderOnlyWhenFocused(() => {
  // These three go by other names in SelectScreen and are passed by hand. Whatever else the hook
  // returns, onBackPress included, reaches the screen through the spread.
  const { locations, selectedLocationIds, onLocationItemPress, ...page } = useTimesheetV2Locations();
  useOnBackAndroid({ cb: page.onBackPress });
  return (
    <SelectScreen
      {...page}
      title={t('Select Locations')}
      items={locations}
      selected={selectedLocationIds}
      onItemPress={onLocationItemPress}
    />
  );
});

export const AdminTimesheetsListFiltersPosTypes = renderOnlyWhenFocused(() => {
  const { positionTypes, selectedPositionTypeIds, onPositionTypeItemPress, ...page } = useTimesheetV2PositionTypes();
  useOnBackAndroid({ cb: page.onBackPress });
  return (
    <SelectScreen
      {...page}
      title={t('Select Position Types')}
      items={positionTypes}
      selected={selectedPositionTypeIds}
      onItemPress={onPositionTypeItemPress}
    />
  );
});

export const AdminTimesheetsListFiltersStatuses = renderOnlyWhenFocused(() => {
  const { statuses, selectedStatuses, onStatusItemPress, ...page } = useTimesheetV2Statuses();
  useOnBackAndroid({ cb: page.onBackPress });
  return (
    <SelectScreen
      {...page}
      title={t('Select Approval Status')}
      items={statuses}
      selected={selectedStatuses}
      onItemPress={onStatusItemPress}
    />
  );
});

export const AdminTimesheetsListFiltersExceptions = renderOnlyWhenFocused(() => {
  const { exceptions, selectedExceptions, onExceptionItemPress, ...page } = useTimesheetV2Exceptions();
  // The Android back button runs the same handler that the spread gives to the screen, so both
  // dispatch the same action.
  useOnBackAndroid({ cb: page.onBackPress });
  return (
    <SelectScreen
      {...page}
      title={t('Select Exceptions')}
      items={exceptions}
      selected={selectedExceptions}
      onItemPress={onExceptionItemPress}
    />
  );
});
