/** Keeps what was made for the arguments that were used last, up to so many. */
export function rememberRecent<Argument, Result>(limit: number, make: (argument: Argument) => Result) {
  const made = new Map<Argument, Result>();
  return (argument: Argument): Result => {
    const result = made.has(argument) ? (made.get(argument) as Result) : make(argument);
    made.delete(argument);
    made.set(argument, result);
    if (made.size > limit) made.delete(made.keys().next().value as Argument);
    return result;
  };
}

/** Makes one result for each record, and keeps it for as long as the record is in use. Records are never changed. */
export function rememberEach<Argument extends object, Result>(make: (argument: Argument) => Result) {
  const made = new WeakMap<Argument, { result: Result }>();
  return (argument: Argument): Result => {
    const known = made.get(argument) ?? { result: make(argument) };
    made.set(argument, known);
    return known.result;
  };
}

/** Keeps the last two results of a function of several arguments: what a thing is, and what it was before a change. */
export function rememberLast<Args extends readonly unknown[], Result>(make: (...args: Args) => Result) {
  let known: { args: Args; result: Result }[] = [];
  return (...args: Args): Result => {
    const found = known.find(
      (entry) => entry.args.length === args.length && entry.args.every((arg, index) => Object.is(arg, args[index])),
    );
    if (found) return found.result;
    const result = make(...args);
    known = [{ args, result }, ...known.slice(0, 1)];
    return result;
  };
}

/** The same for each record that comes first, for as long as the record is in use. */
export function rememberLastOfEach<Key extends object, Facts extends readonly unknown[], Result>(
  make: (key: Key, ...facts: Facts) => Result,
) {
  const makerOf = rememberEach((_: Key) => rememberLast(make));
  return (key: Key, ...facts: Facts): Result => makerOf(key)(key, ...facts);
}
