import type { NavigationState, PartialState } from '@react-navigation/native';
import { closeScreens, isGuarded, type Screen } from '../session/unsavedWork';
import { navigationRef } from './navigationRef';
import { returnTo } from './returnTo';
import type { ParamsOf, RouteName, ScreenInside } from './routeParams';
import { whenPageIsThere } from './whenPageIsThere';

/** A page of the role's shell and, inside it, a screen above those that lead there. */
export interface Place {
  page: RouteName;
  params?: ScreenInside;
}

/** The parameters that lead through a page's screens to the last of them. */
export const inside = <Last extends RouteName>(screens: readonly [...RouteName[], Last], params: ParamsOf<Last>) =>
  screens.reduceRight<unknown>(
    (innerParams, screen) => ({ screen, params: innerParams, initial: false }),
    params,
  ) as ScreenInside;

/**
 * Goes there from anywhere in the app. Of a page that shows one thing at a time, `prepare` makes it let go of the last:
 * right before it opens, which may be after a wait, and unless people go on with what they haven't saved there.
 */
export const openInShell = (place: Place, prepare?: () => void) =>
  whenPageIsThere(place.page, (shell) =>
    makeWay(shell, { ...place, isReused: prepare !== undefined }, (goesOn) => {
      if (!goesOn) prepare?.();
      navigationRef.dispatch({ ...returnTo(place.page, place.params), target: shell.key });
    }),
  );

interface Way extends Place {
  /** The last screen shows something else from now on, instead of opening once more above itself. */
  isReused: boolean;
}

/**
 * Has people asked if unsaved work would close on the way to a place: a page that gets new parameters tells nobody what
 * it closes. `go` learns whether unsaved work on the very thing that is wanted goes on.
 */
export function makeWay(shell: State, { page, params, isReused }: Way, go: (goesOn: boolean) => void) {
  const { closed, kept } = lookInside(shell.routes.find(({ name }) => name === page)?.state, params, isReused);
  closeScreens(closed, () => go(kept !== undefined && isGuarded(kept)));
}

type State = NavigationState | PartialState<NavigationState>;

/** Whether a page already holds what `params` lead to. */
export const isShowing = (page: { state?: State }, params?: ScreenInside) =>
  !params || lookInside(page.state, params, false).kept !== undefined;

/** What closes on the way through `params`, and the last screen if it is open already. */
function lookInside(
  stack: State | undefined,
  params: ScreenInside | undefined,
  isReused: boolean,
): { closed: readonly Screen[]; kept?: Screen } {
  if (!stack || !params) return { closed: [] };
  const { routes } = stack;
  const next = params.params as ScreenInside | undefined;
  const isNamed = ({ name }: { name: string }) => name === params.screen;
  if (next?.screen) {
    const position = routes.findLastIndex(isNamed);
    if (position < 0) return { closed: [] };
    const { closed, kept } = lookInside(routes[position]?.state, next, isReused);
    return { closed: [...routes.slice(position + 1), ...closed], kept };
  }
  const kept = routes.findLastIndex((route) => isNamed(route) && isSame(route.params, next));
  if (kept >= 0) return { closed: routes.slice(kept + 1), kept: routes[kept] };
  const reused = isReused ? routes.findLastIndex(isNamed) : -1;
  return { closed: reused < 0 ? [] : routes.slice(reused) };
}

/** Null and nothing say the same. */
function isSame(open: object = {}, wanted: object = {}) {
  const [before, after] = [new Map(Object.entries(open)), new Map(Object.entries(wanted))];
  return [...before.keys(), ...after.keys()].every((name) => (before.get(name) ?? null) === (after.get(name) ?? null));
}
