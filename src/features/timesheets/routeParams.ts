import type {
  CLOCK_STACK,
  EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN,
} from '#/core/routes/routeNames';

/** The page from which somebody came: going back leads there. */
interface Origin {
  returnTo?: typeof CLOCK_STACK;
}

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN]: Origin;
    [EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN]: Origin & {
      payPeriodId: string;
      orgId: string;
      /** The school year, as "yyyy-MM-dd". */
      fromDate: string;
      toDate: string;
    };
  }
}
