import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { updateAvailJobRawFiltersAction } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';

/** Chooses schools or districts for the filter that is being edited. */
export function useIdsFilter(field: 'locationIds' | 'orgIds', items: readonly { id: string; name: string }[]) {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const rawFilters = useAppSelector((state) => state.availJobFilters.rawFilters);
  const chosen = new Set(rawFilters[field]);
  const choose = (ids: Iterable<string>) =>
    dispatch(updateAvailJobRawFiltersAction({ ...rawFilters, [field]: [...ids] }));
  return {
    items,
    selected: rawFilters[field],
    isAllSelected: items.every(({ id }) => chosen.has(id)),
    onItemPress: (id: string) => choose(chosen.has(id) ? [...chosen].filter((other) => other !== id) : [...chosen, id]),
    onSelecAllPress: () => choose(items.map(({ id }) => id)),
    onDeselectAll: () => choose([]),
    onBackPress: () => navigation.goBack(),
  };
}
