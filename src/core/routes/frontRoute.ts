import { navigationRef } from './navigationRef';

/** Which route of the outermost stack is in front: the pages of a role, the sign-in, … */
export function frontRoute() {
  const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return root?.routes[root.index]?.name;
}
