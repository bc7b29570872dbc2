/*
 * Connects a list of items with one id field of the raw filters: the ids ticked so far go into
 * tickIds, and the new ones come back through a callback that stores them.
 */
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { tickIds } from '#/ui/pickers/tickIds';
import { updateAvailJobRawFiltersAction } from '../availJobFilters';

/** Ticks schools or districts in the copy of the filter that is being edited. */
export function useIdsFilter(field: 'locationIds' | 'orgIds', items: readonly { id: string }[]) {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const rawFilters = useAppSelector((state) => state.availJobFilters.rawFilters);
  // Only the named field is replaced: with 'orgIds', the chosen locationIds and the other filters
  // stay as they were.
  const { onSelectAllPress: onSelecAllPress, ...ticks } = tickIds(items, rawFilters[field], (ids) =>
    dispatch(updateAvailJobRawFiltersAction({ ...rawFilters, [field]: ids })),
  );
  return { ...ticks, onSelecAllPress, rawFilters, onBackPress: () => navigation.goBack() };
}
