import type { NavigationAction, ParamListBase, Router, TabNavigationState } from '@react-navigation/native';

type State = TabNavigationState<ParamListBase>;

/**
 * What the library's history of visited pages leaves open. A role that lacks the open page begins at its first one,
 * not at one that was visited long ago in the last role. And Back always leads somewhere.
 */
export const returnToLast = <Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForRouteNamesChange(state, options) {
    const open = state.routes[state.index];
    const isKept = open && options.routeNames.includes(open.name);
    return original.getStateForRouteNamesChange(isKept ? state : { ...state, history: [] }, options);
  },
  getStateForAction(state, action, options) {
    const next = original.getStateForAction(state, action, options);
    const [first] = state.routes;
    if (next || action.type !== 'GO_BACK' || state.index === 0 || !first) return next;
    return { ...state, index: 0, history: [{ type: 'route', key: first.key }] };
  },
});
