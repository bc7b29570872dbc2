import type { NavigationState } from '@react-navigation/native';
import { navigationRef } from '#/core/routes/navigationRef';

/** The state of the navigator that holds the role's pages, while they or "More" are in front. */
export function getPages() {
  const root = navigationRef.getRootState();
  const drawer = root?.routes[root.index]?.state;
  return drawer?.routes[0]?.state as NavigationState | undefined;
}
