import type { NavigationState } from '@react-navigation/native';
import { navigationRef } from './navigationRef';

/** Whoever has waited longer is busy with something else by now. */
const longestWaitMs = 15_000;

let giveUp = () => {};

/**
 * Runs `open` with the navigator that holds a page. After the start, a sign-in or a change of role that navigator has
 * yet to come. Only the latest call waits.
 */
export function whenPageIsThere(page: string, open: (shell: NavigationState) => void) {
  giveUp();
  const look = () => {
    const shell = findShell(page);
    if (!shell) return;
    giveUp();
    open(shell);
  };
  const unsubscribe = navigationRef.addListener('state', look);
  const timer = setTimeout(() => giveUp(), longestWaitMs);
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
