/*
 * Shows employees their own timesheet by giving SingleTimesheetStack their membership's id and the
 * employee routes. Leaving leads to the page named by returnTo, or one step back if none was
 * given.
 */
import { EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppSelector } from '#/core/store/rootState';
import { employeeTimesheetRoutes } from './frame/timesheetRoutes';
import { findOwnMembership } from './ownMembership';
import { SingleTimesheetStack } from './SingleTimesheetStack';

/** One's own timesheet of a pay period. */
export const EmployeeSingleTimesheetV2Stack = () => {
  // returnTo only matters for leaving. The remaining parameters say which sheet it is and are
  // passed on as its place.
  const { returnTo, ...place } = useRouteParams(EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN);
  const navigation = useTypedNavigation();
  const employeeId = useAppSelector(({ user }) => findOwnMembership(user, place.orgId)?.id) ?? '';
  return (
    <SingleTimesheetStack
      place={{ ...place, employeeId }}
      routes={employeeTimesheetRoutes}
      leave={() => (returnTo ? navigation.navigate(returnTo) : navigation.goBack())}
    />
  );
};
