import type { NavigationState } from '@react-navigation/native';
import { isIos } from '#/core/platform';
import { navigationRef } from '#/core/routes/navigationRef';

/**
 * The state of the navigator that holds the role's pages, while they or the menu are in front. Only the root's state knows
 * how each page stands; a navigator's own still has what a page was opened with.
 */
export function getPages() {
  const root = navigationRef.getRootState();
  const drawer = root?.routes[root.index]?.state;
  return (isIos ? drawer?.routes[0]?.state : drawer) as NavigationState | undefined;
}
