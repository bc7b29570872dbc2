/*
 * Draws the two multiple-choice pages of the timesheet filters. The hooks own the data and the
 * ticks; the pages only map their results to the shared select screen, and each tick is stored at
 * once in the raw filters.
 */
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectScreen } from '#/ui/pickers/SelectScreen';
import { usePosTypes, useSelectLocations } from './useTickedFilters';

export const AdminTimesheetsListFiltersLocations = renderOnlyWhenFocused(() => {
  // The ticked ids are read from the raw filters, so ticks made earlier but not yet applied are
  // shown again.
  const { locations, query, rawFilters, ...choice } = useSelectLocations();
  return (
    <SelectScreen
      title={t('Select Locations')}
      items={locations}
      query={query}
      selected={rawFilters.locationIds}
      isAllSelected={choice.isAllSelected}
      onItemPress={choice.onLocationItemPress}
      onSelectAllPress={choice.onSelecAllPress}
      onDeselectAll={choice.onDeselectAll}
      onBackPress={choice.onBackPress}
    />
  );
});

export const AdminTimesheetsListFiltersPosTypes = renderOnlyWhenFocused(() => {
  // Differs from the locations page in its items, its id list and the handler for a single item.
  const { positionTypes, query, rawFilters, ...choice } = usePosTypes();
  return (
    <SelectScreen
      title={t('Select Position Types')}
      items={positionTypes}
      query={query}
      selected={rawFilters.positionTypeIds}
      isAllSelected={choice.isAllSelected}
      onItemPress={choice.onPositionTypeItemPress}
      onSelectAllPress={choice.onSelecAllPress}
      onDeselectAll={choice.onDeselectAll}
      onBackPress={choice.onBackPress}
    />
  );
});
