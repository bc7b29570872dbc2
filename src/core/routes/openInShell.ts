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

/** Goes there from anywhere in the app. `prepare` runs right before, which may be after a wait for the page. */
export const openInShell = ({ page, params }: Place, prepare?: () => void) =>
  whenPageIsThere(page, ({ key }) => {
    prepare?.();
    navigationRef.dispatch({ ...returnTo(page, params), target: key });
  });
