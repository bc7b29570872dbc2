import type {
  CLOCK_STACK,
  EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN,
} from '#/core/routes/routeNames';

/** The page from which somebody came: going back leads there. */
interface Origin {
  returnTo: typeof CLOCK_STACK;
}

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    /** It opens the timesheet each time it shows, so the way back can't lead through it. */
    [EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN]: Origin & {
      /** Of somebody's several organisations, the one in which they clock. */
      orgId?: string;
    };
    [EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN]: Partial<Origin> & {
      payPeriodId: string;
      orgId: string;
      /** The school year, as "yyyy-MM-dd". */
      fromDate: string;
      toDate: string;
    };
  }
}
