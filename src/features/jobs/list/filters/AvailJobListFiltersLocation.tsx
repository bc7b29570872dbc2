/*
 * Shows the page on which schools are ticked, passing the list and handlers of useSchools on to
 * SelectScreen.
 */
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectScreen } from '#/ui/pickers/SelectScreen';
import { useSchools } from './useSchools';

export const AvailJobListFiltersLocation = renderOnlyWhenFocused(() => {
  // A tick is written to the raw filters at once, so going back keeps it; it counts for the search
  // only after Apply.
  const { locations, query, rawFilters, ...choice } = useSchools();
  return (
    <SelectScreen
      title={t('Select Schools')}
      items={locations}
      query={query}
      selected={rawFilters.locationIds}
      isAllSelected={choice.isAllSelected}
      onItemPress={choice.onLocationPress}
      onSelectAllPress={choice.onSelecAllPress}
      onDeselectAll={choice.onDeselectAll}
      onBackPress={choice.onBackPress}
    />
  );
});
