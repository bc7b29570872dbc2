/*
 * Lets the position types of the draft filters be ticked. `useSelectPositionTypes` joins the list
 * of the organisation to the ticked ids in the store, and `SelectScreen` draws both. Going back
 * keeps the ticks, since they are already in the draft.
 */
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectScreen } from '#/ui/pickers/SelectScreen';
import { useSelectPositionTypes } from './useSelectIds';

/** The kinds of positions that the report is about. */
export const AdminHomeFiltersPosition = renderOnlyWhenFocused(() => {
  const { positionTypes, query, filters, isAllSelected, ...choice } = useSelectPositionTypes();
  return (
    <SelectScreen
      title={t('Select Position Types')}
      items={positionTypes}
      query={query}
      selected={filters.POSITION_TYPES}
      isAllSelected={isAllSelected}
      onItemPress={choice.onPositionTypeItemPress}
      onSelectAllPress={choice.onSelecAllPress}
      onDeselectAll={choice.onDeselectAll}
      onBackPress={choice.onBackPress}
    />
  );
});
