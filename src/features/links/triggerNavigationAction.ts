import { CommonActions, type NavigationState, type PartialState } from '@react-navigation/native';
import { assignmentWebLink } from '#/core/constants/app';
import { isAndroid } from '#/core/platform';
import { dispatch, navigationRef } from '#/core/routes/navigationRef';
import {
  DRAWER_ROUTE,
  LOGOUT_ROUTE,
  MAIN_ROUTE,
  MY_ASSIGNMENTS_ROUTE,
  SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS,
  SCHEDULE_ROUTE,
  UPGRADE_APP,
} from '#/core/routes/routeNames';
import type { Destination, RouteName } from '#/core/routes/routeParams';
import { closePages } from '#/core/session/unsavedWork';

type Route = Destination | Pick<PartialState<NavigationState>['routes'][number], 'name' | 'state'>;

const holding = (name: RouteName, ...routes: Route[]) => ({ name, state: { index: routes.length - 1, routes } });
const reset = (...routes: Route[]) =>
  closePages(() => dispatch(CommonActions.reset({ index: routes.length - 1, routes })));

/** Whoever is on the way out, or has to upgrade first, stays there. */
const holdingPages: readonly string[] = [LOGOUT_ROUTE, UPGRADE_APP];
export const isHeld = () =>
  navigationRef.isReady() && holdingPages.includes(navigationRef.getCurrentRoute()?.name ?? '');

/** Opens the assignment of a link from the web app, above the list of assignments. Any other link does nothing. */
export function triggerNavigationAction(link: string | null | undefined, afterSignIn = false) {
  if (!link?.startsWith(assignmentWebLink) || isHeld()) return;
  const [, assignmentId] = link.split(assignmentWebLink);
  const schedule = holding(
    SCHEDULE_ROUTE,
    { name: MY_ASSIGNMENTS_ROUTE },
    { name: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, params: { assignmentId } },
  );
  // Back from the schedule, Android shows the main page.
  if (isAndroid) reset({ name: MAIN_ROUTE }, holding(MAIN_ROUTE, schedule));
  else if (afterSignIn) reset(holding(MAIN_ROUTE, holding(DRAWER_ROUTE, schedule)));
  // The tabs, which are open, take it.
  else reset(schedule);
}
