type Items<Id> = readonly { id: Id }[];

/** What the presses on a `SelectScreen` make of the ids that are ticked. */
export const tickIds = <Id extends string | number>(
  items: Items<Id>,
  selected: readonly Id[],
  onChange: (ids: Id[]) => unknown,
) => ({
  isAllSelected: items.length === selected.length,
  onItemPress: (id: Id) =>
    void onChange(selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id]),
  onSelectAllPress: () => void onChange(items.map(({ id }) => id)),
  onDeselectAll: () => void onChange([]),
});
