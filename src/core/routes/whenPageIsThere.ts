import type { NavigationState } from '@react-navigation/native';
import { frontRoute } from './frontRoute';
import { navigationRef } from './navigationRef';
import { LOGIN_ROUTE, LOGOUT_ROUTE, RESET_PASSWORD, SERVE_SOON, SSO_CHECK, UPGRADE_APP } from './routeNames';

/** Whoever has waited longer is busy with something else by now. */
const longestWaitMs = 15_000;

let giveUp = () => {};

/** Drops what was to be opened: its role, its organisation or its person has gone. */
export const stopWaiting = () => giveUp();

/**
 * Runs `open` with the navigator that holds a page. After the start, a sign-in or a change of role that navigator has
 * yet to come. Only the latest call waits.
 */
export const whenPageIsThere = (page: string, open: (shell: NavigationState) => void) =>
  whenThere(() => findShell(page), open, longestWaitMs);

/** Runs `go` once nobody is asked to sign in or to upgrade the app, nor on the way out, however long that takes. */
export const whenInside = (go: () => void) =>
  whenThere(() => {
    const front = frontRoute();
    return front !== undefined && !outside.includes(front);
  }, go);

const outside: readonly string[] = [SSO_CHECK, LOGIN_ROUTE, RESET_PASSWORD, UPGRADE_APP, LOGOUT_ROUTE, SERVE_SOON];

function whenThere<Found>(find: () => Found, act: (found: NonNullable<Found>) => void, waitMs?: number) {
  giveUp();
  const look = () => {
    const found = find();
    if (!found) return;
    giveUp();
    act(found);
  };
  const unsubscribe = navigationRef.addListener('state', look);
  const timer = waitMs ? setTimeout(() => giveUp(), waitMs) : undefined;
  giveUp = () => {
    unsubscribe();
    clearTimeout(timer);
  };
  look();
}

/** Looks only among what is in front: a notification opens nothing behind the upgrade screen or the sign-in. */
function findShell(page: string) {
  let state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  while (state && !state.routeNames.includes(page)) {
    state = state.routes[state.index]?.state as NavigationState | undefined;
  }
  return state;
}
