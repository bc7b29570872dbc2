/*
 * Joins the route parameters, the organisation selected in the store and the administrator's
 * routes into one SingleTimesheetStack. Leaving that stack goes back in the navigator around it.
 */
import { ADMIN_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppSelector } from '#/core/store/rootState';
import { adminTimesheetRoutes, SingleTimesheetStack } from '#/features/timesheets';

/** Somebody else's timesheet, as an administrator sees it. */
export const AdminSingleTimesheetV2Stack = () => {
  const place = useRouteParams(ADMIN_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN);
  const orgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId ?? '');
  const { goBack } = useTypedNavigation();
  // orgId comes after the spread, so the organisation from the store wins over one that the route
  // might carry.
  return <SingleTimesheetStack place={{ ...place, orgId }} routes={adminTimesheetRoutes} leave={goBack} />;
};
