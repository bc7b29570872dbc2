import type {
  ADMIN_APPROVE_TIME_TIMESHET_SCREEN,
  ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN,
  ADMIN_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN,
} from '#/core/routes/routeNames';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [ADMIN_APPROVE_TIME_TIMESHET_SCREEN]: {
      /** The employee's membership. */
      employeeId: string;
      orgId: string;
      payPeriodId: string;
      /** The approval to be decided. */
      approvalInboxTimeEntryId: string;
    };
    [ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN]: {
      orgId: string;
      /** The employee's membership. */
      employeeId: string;
      payPeriodId: string;
      /** What waits for this administrator's decision. */
      approvalStateIds: readonly string[];
    };
    [ADMIN_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN]: {
      payPeriodId: string;
      employeeId: string;
      /** The school year, as "yyyy-MM-dd". */
      fromDate: string;
      toDate: string;
    };
  }
}
