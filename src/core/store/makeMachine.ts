import type { KindOf } from './mapStatesToActions';
import { type Descoped, descope, isVariantOf, type VariantOf, type Variants } from './scopedVariant';

type Tagged = { readonly type: string };

/** What each state of a machine takes, by the bare names of its actions. */
export type Steps<State extends Tagged, Actions extends Variants> = {
  readonly [Kind in State['type']]: {
    readonly [Name in keyof Actions]?: (
      state: KindOf<State, Kind>,
      step: KindOf<Descoped<VariantOf<Actions>>, Name>,
    ) => State;
  };
};

/** The reducer of a machine. What a state doesn't take leaves it as it is. */
export function makeMachine<State extends Tagged, Actions extends Variants>(
  actions: Actions,
  steps: Steps<State, Actions>,
) {
  const isStep = isVariantOf(actions);
  return (state: State, action: Tagged): State => {
    if (!isStep(action)) return state;
    const step = descope(action);
    const take = steps[state.type as State['type']][step.type as keyof Actions];
    return take ? take(state as never, step as never) : state;
  };
}
