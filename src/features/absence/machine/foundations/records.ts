// Maps from texts, kept as plain records. They iterate in the order in which keys came, after those that are whole
// numbers, in theirs.

type Entries<Key extends string, Value> = { readonly [Name in Key]?: Value };

/**
 * `Object.keys` gives plain strings; the cast is right only as long as the record holds no keys
 * beyond `Key`.
 */
export const recordKeys = <Key extends string>(record: Entries<Key, unknown>) => Object.keys(record) as Key[];

/**
 * The cast drops the undefined that optional entries bring along, so a key explicitly set to
 * undefined still yields it.
 */
export const recordValues = <Value>(record: Entries<string, Value>) => Object.values(record) as Value[];

export const recordEntries = <Key extends string, Value>(record: Entries<Key, Value>) =>
  Object.entries(record) as [Key, Value][];

export const recordFromEntries = <Key extends string, Value>(entries: Iterable<readonly [Key, Value]>) =>
  Object.fromEntries(entries) as Record<Key, Value>;

export const recordMapValues = <Key extends string, Value, Result>(
  record: Entries<Key, Value>,
  map: (value: Value, key: Key) => Result,
) => recordFromEntries(recordEntries(record).map(([key, value]) => [key, map(value, key)]));

/** The last one of those that share a key. */
export const keyByKeyType = <Item, Key extends string>(list: readonly Item[], keyOf: (item: Item) => Key) =>
  recordFromEntries(list.map((item) => [keyOf(item), item]));

/**
 * Items keep the order of the list within their group: b1, a1, b2 keyed by letter give b: [b1, b2]
 * and a: [a1]. An empty list gives an empty record.
 */
export function groupByKeyType<Item, Key extends string>(list: readonly Item[], keyOf: (item: Item) => Key) {
  const groups = new Map<Key, Item[]>();
  for (const item of list) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return recordFromEntries(groups);
}

export function recordsAreEqual<Value>(
  a: Entries<string, Value>,
  b: Entries<string, Value>,
  equal: (a: Value, b: Value) => boolean,
) {
  if (a === b) return true;
  // The order of keys doesn't matter. With equal counts, finding each key of `a` in `b` means that
  // both have the same keys; `hasOwn` tells a missing key from one whose value is undefined.
  const entries = recordEntries(a);
  return (
    entries.length === Object.keys(b).length &&
    entries.every(([key, value]) => Object.hasOwn(b, key) && equal(value, b[key] as Value))
  );
}
