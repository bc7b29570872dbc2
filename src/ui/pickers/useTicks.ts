import type { Action } from 'redux';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch } from '#/core/store/rootState';
import { tickIds } from './tickIds';

type Items<Id> = readonly { id: Id; name: string }[];

/** What a page of a machine ticks: `update` stores the ids, and `goBack` leads to the page before. */
export function useTicks<Id extends string>(
  items: Items<Id>,
  selected: readonly Id[],
  update: (ids: Id[]) => Action,
  goBack: () => Action,
) {
  const dispatch = useAppDispatch();
  const ticks = tickIds(items, selected, (ids) => dispatch(update(ids)));
  return { ...ticks, onBackPress: () => void dispatch(goBack()) };
}

/** What a page of a navigator ticks in one list of `filters`, the copy that is being edited and that `update` stores. */
export function useFilterTicks<Field extends string, Filters extends Record<Field, string[]>>(
  items: Items<string>,
  filters: Filters,
  field: Field,
  update: (filters: Filters) => Action,
) {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const ticks = tickIds(items, filters[field], (ids) => dispatch(update({ ...filters, [field]: ids })));
  return { ...ticks, onSelecAllPress: ticks.onSelectAllPress, onBackPress: () => navigation.goBack() };
}
