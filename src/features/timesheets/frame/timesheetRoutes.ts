/*
 * Lets the same timesheet pages work in two stacks, the owner's and the administrators', by giving
 * them the route names through a context. Two tables with the same keys map each page to its
 * screen in one of the stacks. Whoever provides the context picks a table and adds the way out;
 * pages read both through the hook and so need not know in which stack they stand.
 */
import { createContext, use } from 'react';
import {
  ADMIN_TIMESHEETS_V2_DAY_SCREEN,
  ADMIN_TIMESHEETS_V2_ENTRY_COMMENTS_SCREEN,
  ADMIN_TIMESHEETS_V2_ENTRY_WARNING_SCREEN,
  ADMIN_TIMESHEETS_V2_LOADING_SCREEN,
  ADMIN_TIMESHEETS_V2_SHEET_COMMENTS_SCREEN,
  ADMIN_TIMESHEETS_V2_SUMMARY_SCREEN,
  ADMIN_TIMESHEETS_V2_VIEW_SCREEN,
  ADMIN_TIMESHEETS_V2_WARNING_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_DAY_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_ENTRY_COMMENTS_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_ENTRY_WARNING_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_LOADING_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_SHEET_COMMENTS_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_SUMMARY_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_VIEW_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_WARNING_SCREEN,
} from '#/core/routes/routeNames';

/** For the owner of the sheet. */
export const employeeTimesheetRoutes = {
  loading: EMPLOYEE_TIMESHEETS_V2_LOADING_SCREEN,
  view: EMPLOYEE_TIMESHEETS_V2_VIEW_SCREEN,
  summary: EMPLOYEE_TIMESHEETS_V2_SUMMARY_SCREEN,
  warnings: EMPLOYEE_TIMESHEETS_V2_WARNING_SCREEN,
  sheetComments: EMPLOYEE_TIMESHEETS_V2_SHEET_COMMENTS_SCREEN,
  day: EMPLOYEE_TIMESHEETS_V2_DAY_SCREEN,
  dayWarnings: EMPLOYEE_TIMESHEETS_V2_ENTRY_WARNING_SCREEN,
  entryComments: EMPLOYEE_TIMESHEETS_V2_ENTRY_COMMENTS_SCREEN,
} as const;

/** For administrators, who look at somebody else's. */
export const adminTimesheetRoutes = {
  loading: ADMIN_TIMESHEETS_V2_LOADING_SCREEN,
  view: ADMIN_TIMESHEETS_V2_VIEW_SCREEN,
  summary: ADMIN_TIMESHEETS_V2_SUMMARY_SCREEN,
  warnings: ADMIN_TIMESHEETS_V2_WARNING_SCREEN,
  sheetComments: ADMIN_TIMESHEETS_V2_SHEET_COMMENTS_SCREEN,
  day: ADMIN_TIMESHEETS_V2_DAY_SCREEN,
  dayWarnings: ADMIN_TIMESHEETS_V2_ENTRY_WARNING_SCREEN,
  entryComments: ADMIN_TIMESHEETS_V2_ENTRY_COMMENTS_SCREEN,
} as const;

/**
 * Both tables need the same keys, as only a key that stands in both can be read from this union.
 * `as const` keeps their values readonly.
 */
export type TimesheetRoutes = typeof employeeTimesheetRoutes | typeof adminTimesheetRoutes;

interface TimesheetFrame {
  routes: TimesheetRoutes;
  /** Out of the timesheet, to where it was opened from. */
  leave: () => void;
}

/**
 * Undefined by default, so that the hook can tell a missing provider from a real frame.
 */
export const TimesheetFrameContext = createContext<TimesheetFrame | undefined>(undefined);

/**
 * Throws where no provider stands above, so callers can take `routes` and `leave` from the result
 * without a check of their own.
 */
export function useTimesheetFrame() {
  const frame = use(TimesheetFrameContext);
  if (!frame) throw new Error('A page of a timesheet stands outside of its stack.');
  return frame;
}
