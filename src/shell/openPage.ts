import {
  CommonActions,
  DrawerActions,
  type NavigationState,
  type PartialState,
  StackActions,
} from '@react-navigation/native';
import { dispatch } from '#/core/routes/navigationRef';
import { returnTo } from '#/core/routes/returnTo';
import type { RouteName, ScreenInside } from '#/core/routes/routeParams';

// In each of these, `pages` is the state of the navigator that holds the role's pages.

/** Closes what lies above a stack's first screen. */
export function popToFirst(stack?: NavigationState | PartialState<NavigationState>) {
  if (stack?.type === 'stack' && stack.index) dispatch({ ...StackActions.popToTop(), target: stack.key });
}

/** Goes to a page as it was left, and closes the menu. */
export function goToPage(pages: NavigationState, name: RouteName, params?: ScreenInside) {
  dispatch({ ...returnTo(name, params), target: pages.key });
  dispatch(DrawerActions.closeDrawer());
}

/**
 * Opens a page from a row of the menu. One that was left deep in its stack goes back to its first screen, or,
 * with `resetOnNavigate`, starts afresh.
 */
export function openPage(
  pages: NavigationState,
  { name, params, resetOnNavigate }: { name: RouteName; params?: ScreenInside; resetOnNavigate?: boolean },
) {
  const page = pages.routes.find((route) => route.name === name);
  if (resetOnNavigate && page?.state?.index) {
    const routes = pages.routes.map((route) => (route === page ? { key: page.key, name } : route));
    dispatch({ ...CommonActions.reset({ ...pages, routes }), target: pages.key });
  } else {
    popToFirst(page?.state);
  }
  goToPage(pages, name, params);
}
