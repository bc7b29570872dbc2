/*
 * Builds the navigator that starts at the list by year and holds the pages of a pay period, its
 * summary and a single day. The navigator's own header is off for all of them.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  EMPLOYEE_TIMESHEETS_BY_YEAR_SCREEN_ROOT,
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN,
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN,
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SUMMARY_SCREEN,
} from '#/core/routes/routeNames';
import { TimesheetsDay } from '../day/TimesheetsDay';
import { TimesheetsByPeriod } from '../period/TimesheetsByPeriod';
import { TimesheetsSummary } from '../summary/TimesheetsSummary';
import { TimesheetsByYear } from './TimesheetsByYear';

/**
 * The period page gets its onward routes as props, and this ties it to the summary and day screens
 * of this stack. Defined outside any render, it stays the same component, so the page isn't
 * mounted anew.
 */
const TimesheetsByPeriodWithRoute = () => (
  <TimesheetsByPeriod
    summaryRoute={EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SUMMARY_SCREEN}
    singleDayRoute={EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN}
  />
);

/** An employee's timesheets by school year, with all that they lead to. */
export const EmployeeTimesheetsHistoryStack = createNativeStackNavigator({
  initialRouteName: EMPLOYEE_TIMESHEETS_BY_YEAR_SCREEN_ROOT,
  screenOptions: { headerShown: false },
  screens: {
    [EMPLOYEE_TIMESHEETS_BY_YEAR_SCREEN_ROOT]: TimesheetsByYear,
    [EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN]: TimesheetsByPeriodWithRoute,
    [EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SUMMARY_SCREEN]: TimesheetsSummary,
    [EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN]: TimesheetsDay,
  },
}).getComponent();
