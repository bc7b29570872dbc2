type Selectors = readonly ((state: never) => unknown)[];
type StateOf<S extends Selectors> = [S[number]] extends [(state: infer State) => unknown] ? State : never;
type Inputs<S extends Selectors> = { [Key in keyof S]: ReturnType<S[Key]> };

/** A selector that hands out the same result for as long as the content of its inputs stays the same. */
export function createDeepEqualSelector<S extends Selectors, Result>(
  ...functions: [...select: S, getResult: (...inputs: Inputs<S>) => Result]
): (state: StateOf<S>) => Result {
  const getResult = functions.at(-1) as (...inputs: Inputs<S>) => Result;
  const selectors = functions.slice(0, -1) as unknown as S;
  let last: { state: StateOf<S>; inputs: Inputs<S>; result: Result } | undefined;

  return (state) => {
    if (last?.state === state) return last.result;
    const inputs = selectors.map((select) => select(state as never)) as unknown as Inputs<S>;
    last = { state, inputs, result: last && isDeepEqual(last.inputs, inputs) ? last.result : getResult(...inputs) };
    return last.result;
  };
}

export function isDeepEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  if (Object.getPrototypeOf(a) !== Object.getPrototypeOf(b)) return false;
  if (a instanceof Date) return a.getTime() === (b as Date).getTime();
  const keys = Object.keys(a) as (keyof typeof a)[];
  return (
    keys.length === Object.keys(b).length && keys.every((key) => Object.hasOwn(b, key) && isDeepEqual(a[key], b[key]))
  );
}
