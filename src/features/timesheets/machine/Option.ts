/** A value, or none: an edit without effect, for one. */
export type Option<Value> = { type: 'some'; value: Value } | { type: 'none' };

export const Option = {
  some: <Value>({ value }: { value: Value }): Option<Value> => ({ type: 'some', value }),
  none: (): Option<never> => ({ type: 'none' }),
};

export const optionMap = <From, To>(option: Option<From>, map: (value: From) => To): Option<To> =>
  option.type === 'some' ? Option.some({ value: map(option.value) }) : option;

type Step<From, To> = (value: From) => Option<To>;

/** Hands the value from step to step, until one of them gives none. */
export function optionPipe<A>(option: Option<A>): Option<A>;
export function optionPipe<A, B>(option: Option<A>, first: Step<A, B>): Option<B>;
export function optionPipe<A, B, C>(option: Option<A>, first: Step<A, B>, second: Step<B, C>): Option<C>;
export function optionPipe<A>(option: Option<A>, ...steps: Step<A, A>[]): Option<A>;
export function optionPipe(option: Option<unknown>, ...steps: Step<unknown, unknown>[]) {
  let current = option;
  for (const step of steps) {
    if (current.type === 'none') return current;
    current = step(current.value);
  }
  return current;
}
