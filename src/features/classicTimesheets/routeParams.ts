import type { LabelledPayPeriod } from '#/core/organisation/useGetPayPeriods';
import type {
  ADMIN_TIMESHEETS_LIST_BY_PERIOD_DAY_SCREEN,
  ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN,
  ADMIN_TIMESHEETS_LIST_BY_PERIOD_SUMMARY_SCREEN,
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN,
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN,
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SUMMARY_SCREEN,
  TIMESHEETS_DAY_SCREEN,
  TIMESHEETS_SCREEN,
  TIMESHEETS_SUMMARY_SCREEN,
} from '#/core/routes/routeNames';
import type { ReportWeek } from './period/report';

/** The pages under which each of them stands: the clock's, the employee's list's, and the administrators'. */
export type SummaryRoute =
  | typeof TIMESHEETS_SUMMARY_SCREEN
  | typeof EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SUMMARY_SCREEN
  | typeof ADMIN_TIMESHEETS_LIST_BY_PERIOD_SUMMARY_SCREEN;
export type DayRoute =
  | typeof TIMESHEETS_DAY_SCREEN
  | typeof EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN
  | typeof ADMIN_TIMESHEETS_LIST_BY_PERIOD_DAY_SCREEN;

interface PeriodParams {
  /** The pay period shown first, if it isn't the present one. */
  periodId?: string;
  /** The school year whose periods are offered, if it isn't the present one. */
  selectedYearId?: string;
  /** Whose timesheet, if it isn't one's own. */
  employeeId?: string;
}

/** The figures as they were when the summary was asked for, in hours. */
interface SummaryParams {
  reportHasAbsence: boolean;
  reportHasOvertime: boolean;
  reportHasErrors: boolean;
  reportTotal: number;
  overtimeDuration: number;
  doubleTimeDuration: number;
  /** Missing without a timesheet. */
  reportByJob?: Record<string, number>;
  positionType?: string;
  selectedPeriod?: LabelledPayPeriod;
  grouppedReportByWeek: ReportWeek[];
}

interface DayParams {
  selectedPeriod: { id: string };
  date: string;
  employeeId: string;
  orgId: string;
}

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [TIMESHEETS_SCREEN]: PeriodParams;
    [EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN]: PeriodParams;
    [ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN]: PeriodParams;
    [TIMESHEETS_SUMMARY_SCREEN]: SummaryParams;
    [EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SUMMARY_SCREEN]: SummaryParams;
    [ADMIN_TIMESHEETS_LIST_BY_PERIOD_SUMMARY_SCREEN]: SummaryParams;
    [TIMESHEETS_DAY_SCREEN]: DayParams;
    [EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN]: DayParams;
    [ADMIN_TIMESHEETS_LIST_BY_PERIOD_DAY_SCREEN]: DayParams;
  }
}
