import { navigationRef } from './navigationRef';
import { MAIN_ROUTE } from './routeNames';

/** Which route of the outermost stack is in front: the pages of a role, the sign-in, … */
export function frontRoute() {
  const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return root?.routes[root.index]?.name;
}

/** Whether the pages of a role are open, also below something else. */
export const arePagesOpen = () =>
  navigationRef.isReady() && navigationRef.getRootState()?.routes.some(({ name }) => name === MAIN_ROUTE);
