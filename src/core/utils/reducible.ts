import { isAfter, isBefore } from 'date-fns';

/** How to combine values of one kind. */
export interface Reducible<Value> {
  reducer(this: void, a: Value, b: Value): Value;
  reduce(this: void, values: readonly Value[]): Value;
}

/** One that also knows what no values at all give. */
export interface ReducibleWithEmpty<Value> extends Reducible<Value> {
  empty: Value;
}

type Shape<Value> = { readonly [Key in keyof Value]: Reducible<Value[Key]> };
type ShapeWithEmpty<Value> = { readonly [Key in keyof Value]: ReducibleWithEmpty<Value[Key]> };

const hasEmpty = <Value>(reducible: Reducible<Value>): reducible is ReducibleWithEmpty<Value> => 'empty' in reducible;

const fold = <Value>(empty: Value, reducer: (a: Value, b: Value) => Value): ReducibleWithEmpty<Value> => ({
  reducer,
  reduce: (values) => values.reduce((a, b) => reducer(a, b), empty),
  empty,
});

// The limits of what a date can hold.
const latest = new Date(8_640_000_000_000_000);
const earliest = new Date(-8_640_000_000_000_000);

function object<Value extends object>(shape: ShapeWithEmpty<Value>): ReducibleWithEmpty<Value>;
function object<Value extends object>(shape: Shape<Value>): Reducible<Value>;
function object<Value extends object>(shape: Shape<Value>): Reducible<Value> {
  const keys = Object.keys(shape) as (keyof Value)[];
  const build = (fieldOf: (key: keyof Value) => unknown) =>
    Object.fromEntries(keys.map((key) => [key, fieldOf(key)])) as Value;

  const reducible: Reducible<Value> = {
    reducer: (a, b) => build((key) => shape[key].reducer(a[key], b[key])),
    reduce: (values) => build((key) => mapReduce(shape[key], values, (value) => value[key])),
  };
  if (!keys.every((key) => hasEmpty(shape[key]))) return reducible;
  return { ...reducible, empty: build((key) => (shape as ShapeWithEmpty<Value>)[key].empty) } as Reducible<Value>;
}

export const Reducible = {
  first: <Value>(): Reducible<Value | undefined> => ({ reducer: (a) => a, reduce: (values) => values[0] }),
  last: <Value>(): Reducible<Value | undefined> => ({ reducer: (_, b) => b, reduce: (values) => values.at(-1) }),
  sumNumber: fold(0, (a, b) => a + b),
  prodNumber: fold(1, (a, b) => a * b),
  maxNumber: fold(Number.NEGATIVE_INFINITY, Math.max),
  minNumber: fold(Number.POSITIVE_INFINITY, Math.min),
  string: fold('', (a, b) => a + b),
  earliestDate: fold(latest, (a, b) => (isBefore(a, b) ? a : b)),
  latestDate: fold(earliest, (a, b) => (isAfter(b, a) ? b : a)),
  someBoolean: fold(false, (a, b) => a || b),
  everyBoolean: fold(true, (a, b) => a && b),

  array: <Item>(): ReducibleWithEmpty<Item[]> => ({
    reducer: (a, b) => [...a, ...b],
    reduce: (lists) => lists.flat() as Item[],
    empty: [],
  }),

  /** Passes over absent values. */
  optional: <Value>(reducible: Reducible<Value>): ReducibleWithEmpty<Value | null | undefined> => ({
    reducer: (a, b) => (a == null ? b : b == null ? a : reducible.reducer(a, b)),
    reduce(values) {
      const present = values.filter((value) => value != null);
      return present.length > 0 ? reducible.reduce(present) : undefined;
    },
    empty: undefined,
  }),

  /** Merges records; a key that several have gets their values combined. */
  record<Value>({ reducer }: Reducible<Value>): ReducibleWithEmpty<Record<string, Value>> {
    const merge = (into: Record<string, Value>, record: Record<string, Value>) => {
      for (const [key, value] of Object.entries(record)) {
        into[key] = Object.hasOwn(into, key) ? reducer(into[key] as Value, value) : value;
      }
      return into;
    };
    return { reducer: (a, b) => merge({ ...a }, b), reduce: (records) => records.reduce(merge, {}), empty: {} };
  },

  /** Combines records field by field. */
  object,
};

/** Combines what `map` makes of each item; undefined when there are none and the reducible has nothing for that. */
export function mapReduce<Value, Item>(
  reducible: ReducibleWithEmpty<Value>,
  items: readonly Item[],
  map: (item: Item) => Value,
): Value;
export function mapReduce<Value, Item>(
  reducible: Reducible<Value>,
  items: readonly Item[],
  map: (item: Item) => Value,
): Value | undefined;
export function mapReduce<Value, Item>(
  reducible: Reducible<Value>,
  items: readonly Item[],
  map: (item: Item) => Value,
): Value | undefined {
  if (items.length === 0 && !hasEmpty(reducible)) return undefined;
  return reducible.reduce(items.map((item) => map(item)));
}

export const emptyReduce = <Value>(values: readonly Value[], reducible: ReducibleWithEmpty<Value>) =>
  reducible.reduce(values);
