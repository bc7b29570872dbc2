type Items<Id> = readonly { id: Id; name: string }[];

/** What a `SelectScreen` shows of the items, and what presses on it make of the ids that are ticked. */
export const tickIds = <Id extends string | number>(
  items: Items<Id>,
  selected: readonly Id[],
  onChange: (ids: Id[]) => unknown,
) => ({
  items,
  selected,
  isAllSelected: items.length === selected.length,
  onItemPress: (id: Id) =>
    void onChange(selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id]),
  onSelectAllPress: () => void onChange(items.map(({ id }) => id)),
  onDeselectAll: () => void onChange([]),
});
