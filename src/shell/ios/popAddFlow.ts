import type { NavigationState } from '@react-navigation/native';
import { ADMIN_ADD_ROUTE } from '#/core/routes/routeNames';
import { popToFirst } from '../openPage';

/** Returns to the beginning of the steps in which an administrator adds something. They lie in the page's first screen. */
export function popAddFlow(pages: NavigationState) {
  const page = pages.routes.find(({ name }) => name === ADMIN_ADD_ROUTE);
  popToFirst(page?.state?.routes[0]?.state);
}
