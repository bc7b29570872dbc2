/*
 * Lets the locations of the draft filters be ticked. `useSelectLocations` supplies the list, the
 * ticks and the handlers, and `SelectScreen` draws them. Each tick is written to the store at
 * once, so going back has nothing left to save.
 */
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectScreen } from '#/ui/pickers/SelectScreen';
import { useSelectLocations } from './useSelectIds';

/** The schools that the report is about. */
export const AdminHomeFiltersLocation = renderOnlyWhenFocused(() => {
  const { locations, query, filters, isAllSelected, ...choice } = useSelectLocations();
  return (
    <SelectScreen
      title={t('Select Locations')}
      items={locations}
      query={query}
      selected={filters.LOCATIONS}
      isAllSelected={isAllSelected}
      onItemPress={choice.onLocationItemPress}
      onSelectAllPress={choice.onSelecAllPress}
      onDeselectAll={choice.onDeselectAll}
      onBackPress={choice.onBackPress}
    />
  );
});
