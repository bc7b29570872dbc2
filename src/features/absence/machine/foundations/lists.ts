export const arraysAreEqual = <Item>(a: readonly Item[], b: readonly Item[], equal: (a: Item, b: Item) => boolean) =>
  a === b || (a.length === b.length && a.every((item, index) => equal(item, b[index] as Item)));

/** Whether all are like the first. */
export const elementsAreEqual = <Item>([first, ...others]: readonly Item[], equal: (a: Item, b: Item) => boolean) =>
  others.every((item) => equal(first as Item, item));

/** The list, unless it is empty. */
export const getNonEmpty = <Item>(list: readonly Item[]) =>
  list.length > 0 ? (list as readonly [Item, ...Item[]]) : undefined;

/** The first two neighbours that pass the test. */
export function findPair<Item>(list: readonly Item[], test: (a: Item, b: Item) => boolean): [Item, Item] | undefined {
  const index = list.findIndex((item, at) => at + 1 < list.length && test(item, list[at + 1] as Item));
  return index < 0 ? undefined : [list[index] as Item, list[index + 1] as Item];
}
