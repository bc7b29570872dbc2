import type { CLOCK_STACK, EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN } from '#/core/routes/routeNames';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    /** The page from which somebody came: going back leads there. */
    [EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN]: { returnTo?: typeof CLOCK_STACK };
  }
}
