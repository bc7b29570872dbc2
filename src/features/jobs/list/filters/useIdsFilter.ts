import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { updateAvailJobRawFiltersAction } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';

/** Ticks schools or districts in the copy of the filter that is being edited. */
export function useIdsFilter(field: 'locationIds' | 'orgIds', items: readonly { id: string }[]) {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const rawFilters = useAppSelector((state) => state.availJobFilters.rawFilters);
  const selected = rawFilters[field];
  const select = (ids: string[]) => dispatch(updateAvailJobRawFiltersAction({ ...rawFilters, [field]: ids }));
  return {
    rawFilters,
    onBackPress: () => navigation.goBack(),
    onSelecAllPress: () => select(items.map(({ id }) => id)),
    onDeselectAll: () => select([]),
    onItemPress: (id: string) =>
      select(selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id]),
    isAllSelected: items.length === selected.length,
  };
}
