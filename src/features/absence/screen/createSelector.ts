import { rememberLast } from '#/core/utils/remember';

type Selectors<State> = readonly ((state: State) => unknown)[];
type Inputs<State, Chosen extends Selectors<State>> = { [Key in keyof Chosen]: ReturnType<Chosen[Key]> };

/** A value that is made anew only when something changes that it is made of. */
export function createSelector<State, const Chosen extends Selectors<State>, Result>(
  inputs: Chosen & Selectors<State>,
  make: (...values: Inputs<State, Chosen>) => Result,
): (state: State) => Result {
  const remembered = rememberLast(make as (...values: unknown[]) => Result);
  // Many components ask for the same value of the same state.
  let last: { state: State; result: Result } | undefined;
  return (state) => {
    if (last?.state !== state) last = { state, result: remembered(...inputs.map((select) => select(state))) };
    return last.result;
  };
}
