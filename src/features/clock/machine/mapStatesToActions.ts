interface Tagged {
  readonly type: string;
}

export type KindOf<Union extends Tagged, Kind> = Extract<Union, { type: Kind }>;

/**
 * Builds the reducer of a tagged state: the table says which actions each kind of state accepts, the handlers what comes
 * of them. Whatever a state doesn't accept leaves it as it is.
 */
export const mapStatesToActions =
  <State extends Tagged, Action extends Tagged>() =>
  <const Table extends { readonly [Kind in State['type']]: readonly Action['type'][] }>(table: Table) => {
    type Accepted<Kind extends State['type']> = Table[Kind][number];
    type Handler<Kind extends State['type'], Name, Extra> = (
      state: KindOf<State, Kind>,
      action: KindOf<Action, Name>,
      extra: Extra,
    ) => State;
    type Handlers<Extra> = {
      readonly [Kind in State['type']]:
        | Handler<Kind, Accepted<Kind>, Extra>
        | { readonly [Name in Accepted<Kind>]: Handler<Kind, Name, Extra> };
    };

    return {
      makeReducer:
        <Extra = void>(handlers: Handlers<Extra>) =>
        (state: State, action: Tagged, extra: Extra): State => {
          const accepted: readonly string[] = table[state.type as State['type']];
          if (!accepted.includes(action.type)) return state;
          type Run = (state: State, action: Tagged, extra: Extra) => State;
          const handler = handlers[state.type as State['type']] as Run | { readonly [name: string]: Run };
          const run = typeof handler === 'function' ? handler : handler[action.type];
          return run ? run(state, action, extra) : state;
        },
    };
  };
