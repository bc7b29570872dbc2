import { SelectScreen } from './SelectScreen';
import type { SelectScreenProps } from './selectScreenProps';

export type SelectIdsProps<Id extends string | number> = Pick<
  SelectScreenProps<Id>,
  'title' | 'query' | 'onBackPress'
> & {
  items: readonly { id: Id; name: string }[];
  selected: readonly Id[];
  /** Gets the ids that are selected after each press. */
  onChange: (ids: Id[]) => void;
};

/** A filter's page: ticks any of the items, all of them or none. */
export const SelectIds = <Id extends string | number>({ items, selected, onChange, ...screen }: SelectIdsProps<Id>) => {
  const chosen = new Set(selected);
  return (
    <SelectScreen
      {...screen}
      items={items}
      selected={selected}
      isAllSelected={items.every(({ id }) => chosen.has(id))}
      onItemPress={(id) => onChange(chosen.has(id) ? selected.filter((other) => other !== id) : [...selected, id])}
      onSelectAllPress={() => onChange(items.map(({ id }) => id))}
      onDeselectAll={() => onChange([])}
    />
  );
};
