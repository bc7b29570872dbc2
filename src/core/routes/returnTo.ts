import { CommonActions } from '@react-navigation/native';

/**
 * Navigates to a screen. Where it already lies further down its stack, the screens above it close; by itself
 * the library would open it a second time. The same holds for the screens named in `params`, at every level.
 */
export const returnTo = (name: string, params?: object) =>
  CommonActions.navigate(name, closeAbove(params), { pop: true });

function closeAbove(params?: { screen?: unknown; params?: object }): object | undefined {
  return typeof params?.screen === 'string' ? { pop: true, ...params, params: closeAbove(params.params) } : params;
}
