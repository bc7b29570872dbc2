import { CommonActions } from '@react-navigation/native';
import type { To } from './routeParams';

const returnToAny = (name: string, params?: object) => CommonActions.navigate(name, closeAbove(params), { pop: true });

/**
 * Navigates to a screen. Where it already lies further down its stack, the screens above it close; by itself
 * the library would open it a second time. The same holds for the screens named in `params`, at every level.
 */
export const returnTo: To<CommonActions.Action> = returnToAny;

export const navigateBy =
  (dispatch: (action: CommonActions.Action) => void): To<void> =>
  (name: string, params?: object) =>
    dispatch(returnToAny(name, params));

function closeAbove(params?: { screen?: unknown; params?: object }): object | undefined {
  return typeof params?.screen === 'string' ? { pop: true, ...params, params: closeAbove(params.params) } : params;
}
