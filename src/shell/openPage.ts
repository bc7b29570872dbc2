import {
  CommonActions,
  DrawerActions,
  type NavigationState,
  type PartialState,
  StackActions,
} from '@react-navigation/native';
import type { Dispatch } from 'redux';
import { dispatch } from '#/core/routes/navigationRef';
import { isShowing, makeWay } from '#/core/routes/openInShell';
import { returnTo } from '#/core/routes/returnTo';
import type { RouteName, ScreenInside } from '#/core/routes/routeParams';
import { isGuarded } from '#/core/session/unsavedWork';
import type { MenuRow } from './roleTables';

// In each of these, `pages` is the state of the navigator that holds the role's pages.

/** Closes what lies above a stack's first screen. */
export function popToFirst(stack?: NavigationState | PartialState<NavigationState>) {
  if (stack?.type === 'stack' && stack.index) dispatch({ ...StackActions.popToTop(), target: stack.key });
}

/** What a row does before its page opens. It would take away what isn't saved there. */
export function prepareFor(
  pages: NavigationState,
  { route, onPress }: Pick<MenuRow, 'onPress'> & { route: RouteName },
  dispatch: Dispatch,
) {
  if (!pages.routes.some((page) => page.name === route && isGuarded(page))) onPress?.(dispatch);
}

/** Goes to a page as it was left, and closes the menu. */
export function goToPage(pages: NavigationState, name: RouteName, params?: ScreenInside) {
  dispatch({ ...returnTo(name, params), target: pages.key });
  dispatch(DrawerActions.closeDrawer());
}

/**
 * Opens a page from a row of the menu. One that was left deep in its stack goes back to its first screen, or,
 * with `resetOnNavigate`, starts afresh; one with unsaved work first shows that, and asks if something else is wanted.
 */
export function openPage(
  pages: NavigationState,
  { name, params, resetOnNavigate }: { name: RouteName; params?: ScreenInside; resetOnNavigate?: boolean },
) {
  const page = pages.routes.find((route) => route.name === name);
  if (page && page !== pages.routes[pages.index] && isGuarded(page)) {
    goToPage(pages, name);
    if (isShowing(page, params)) return;
  }
  makeWay(pages, { page: name, params, isReused: true }, () => {
    if (resetOnNavigate && page?.state?.index) {
      const routes = pages.routes.map((route) => (route === page ? { key: page.key, name } : route));
      dispatch({ ...CommonActions.reset({ ...pages, routes }), target: pages.key });
    } else {
      popToFirst(page?.state);
    }
    goToPage(pages, name, params);
  });
}
