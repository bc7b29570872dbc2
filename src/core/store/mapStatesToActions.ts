import type { Reduced } from './commandLoop/withCommand';

interface Tagged {
  readonly type: string;
}

/** The record of one type in a tagged union. */
export type KindOf<Union extends Tagged, Kind> = Extract<Union, { type: Kind }>;

/**
 * Builds the reducer of a tagged state. The table says which actions each kind of state accepts, by their full types; any
 * other leaves the very same state.
 */
export const mapStatesToActions =
  <State extends Tagged, Action extends Tagged>(initialState: State) =>
  <const Table extends { readonly [Kind in State['type']]?: readonly Action['type'][] }>(mapping: Table) => {
    type Accepted<Kind extends State['type']> = Table[Kind] extends readonly (infer Name)[] ? Name : never;
    type Handler<Kind extends State['type'], Name> = (
      state: KindOf<State, Kind>,
      action: KindOf<Action, Name>,
    ) => Reduced<State>;
    type Functions = { readonly [Kind in keyof Table & State['type']]: Handler<Kind, Accepted<Kind>> };
    type Handlers = {
      readonly [Kind in keyof Table & State['type']]:
        | Handler<Kind, Accepted<Kind>>
        | { readonly [Name in Accepted<Kind> & string]: Handler<Kind, Name> };
    };
    type Run = (state: State, action: Tagged) => Reduced<State>;

    const step = (state: State, action: Tagged, handlers: Handlers): Reduced<State> => {
      const kind = state.type as keyof Handlers;
      const accepted: readonly string[] | undefined = mapping[kind];
      if (!accepted?.includes(action.type)) return state;
      const handler = handlers[kind] as Run | { readonly [name: string]: Run };
      const run = typeof handler === 'function' ? handler : handler[action.type];
      return run ? run(state, action) : state;
    };

    return {
      mapping,
      makeReducer:
        (handlers: Handlers) =>
        (state: State | undefined, action: Tagged): Reduced<State> =>
          step(state ?? initialState, action, handlers),
      /** One step of a state that is a part of another. */
      subReducer: (state: State, action: Tagged, handlers: Functions): Reduced<State> => step(state, action, handlers),
    };
  };
