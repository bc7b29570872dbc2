export interface Success<Value> {
  type: 'success';
  value: Value;
}

export interface Failure<Problem> {
  type: 'failure';
  error: Problem;
}

/** What a check gives: a value, or what is wrong. */
export type Result<Value, Problem> = Success<Value> | Failure<Problem>;

type AnyResult = Result<unknown, unknown>;
type ValueOf<One> = One extends Success<infer Value> ? Value : never;
type ProblemOf<One> = One extends Failure<infer Problem> ? Problem : never;

const success = <Value>(value: Value): Success<Value> => ({ type: 'success', value });
const failure = <Problem>(error: Problem): Failure<Problem> => ({ type: 'failure', error });

/** Joins the types of two branches. */
const unify = <One extends AnyResult>(result: One) => result as Result<ValueOf<One>, ProblemOf<One>>;

const map = <Value, Problem, NewValue>(
  result: Result<Value, Problem>,
  change: (value: Value) => NewValue,
): Result<NewValue, Problem> => (result.type === 'success' ? success(change(result.value)) : result);

// Names that end in C take the function first and give a function of the result.

const mapC =
  <Value, NewValue>(change: (value: Value) => NewValue) =>
  <Problem>(result: Result<Value, Problem>) =>
    map(result, change);

const mapErrorC =
  <Problem, NewProblem>(change: (error: Problem) => NewProblem) =>
  <Value>(result: Result<Value, Problem>): Result<Value, NewProblem> =>
    result.type === 'failure' ? failure(change(result.error)) : result;

const flatMapC =
  <Value, NewValue, NewProblem>(next: (value: Value) => Result<NewValue, NewProblem>) =>
  <Problem>(result: Result<Value, Problem>): Result<NewValue, Problem | NewProblem> =>
    result.type === 'success' ? next(result.value) : result;

/** All values, or the first failure: what stands after it is not looked at. */
function traverse<Item, Value, Problem>(
  list: readonly Item[],
  check: (item: Item, index: number, list: readonly Item[]) => Result<Value, Problem>,
): Result<Value[], Problem> {
  const values: Value[] = [];
  for (const [index, item] of list.entries()) {
    const result = check(item, index, list);
    if (result.type === 'failure') return result;
    values.push(result.value);
  }
  return success(values);
}

/** All values, or all failures. */
function bitraverse<Item, Value, Problem>(
  list: readonly Item[],
  check: (item: Item) => Result<Value, Problem>,
): Result<Value[], Problem[]> {
  const values: Value[] = [];
  const errors: Problem[] = [];
  for (const item of list) {
    const result = check(item);
    if (result.type === 'failure') errors.push(result.error);
    else values.push(result.value);
  }
  return errors.length > 0 ? failure(errors) : success(values);
}

/** A record of all values, or of all that is wrong, each under its key. */
function record<Results extends Readonly<Record<string, AnyResult>>>(results: Results) {
  const values: Record<string, unknown> = {};
  const errors: Record<string, unknown> = {};
  for (const [key, result] of Object.entries(results)) {
    if (result.type === 'failure') errors[key] = result.error;
    else values[key] = result.value;
  }
  return (Object.keys(errors).length > 0 ? failure(errors) : success(values)) as Result<
    { [Key in keyof Results]: ValueOf<Results[Key]> },
    { [Key in keyof Results]?: ProblemOf<Results[Key]> }
  >;
}

export const Result = {
  success,
  failure,
  unify,
  map,
  mapC,
  mapErrorC,
  flatMapC,
  thenC: flatMapC,
  traverse,
  bitraverse,
  record,
};
