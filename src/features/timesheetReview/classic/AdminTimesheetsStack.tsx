/*
 * Joins the screens on which an administrator browses classic timesheets into one native stack
 * that opens on the list. From the list the way leads to the filter page and its two pickers, or
 * to one timesheet by period with its summary and day pages. Those last three come from the
 * classic timesheets feature and are only registered here under the admin route names. Headers and
 * the back gesture are off for the whole stack, so its pages have to offer their own way back.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  ADMIN_TIMESHEETS_LIST_BY_PERIOD_DAY_SCREEN,
  ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN,
  ADMIN_TIMESHEETS_LIST_BY_PERIOD_SUMMARY_SCREEN,
  ADMIN_TIMESHEETS_LIST_FILTERS_SCREEN,
  ADMIN_TIMESHEETS_LIST_LOCATIONS_SCREEN,
  ADMIN_TIMESHEETS_LIST_POSITION_TYPES_SCREEN,
  ADMIN_TIMESHEETS_LIST_SCREEN,
} from '#/core/routes/routeNames';
import { TimesheetsByPeriod, TimesheetsDay, TimesheetsSummary } from '#/features/classicTimesheets';
import { AdminTimesheetsListFilters } from './filters/AdminTimesheetsListFilters';
import { AdminTimesheetsListFiltersLocations, AdminTimesheetsListFiltersPosTypes } from './filters/pickers';
import { AdminTimesheetsList } from './list/AdminTimesheetsList';

/**
 * The shared page is told by props which routes hold its summary and its single day. Both names
 * must stay registered in the stack below, or the page would point to screens this stack doesn't
 * have.
 */
const TimesheetsByPeriodWithRoutes = () => (
  <TimesheetsByPeriod
    summaryRoute={ADMIN_TIMESHEETS_LIST_BY_PERIOD_SUMMARY_SCREEN}
    singleDayRoute={ADMIN_TIMESHEETS_LIST_BY_PERIOD_DAY_SCREEN}
  />
);

/** All employees' classic timesheets, and any of them as its employee has it. */
export const AdminTimesheetsStack = createNativeStackNavigator({
  initialRouteName: ADMIN_TIMESHEETS_LIST_SCREEN,
  screenOptions: { headerShown: false, gestureEnabled: false },
  screens: {
    [ADMIN_TIMESHEETS_LIST_SCREEN]: AdminTimesheetsList,
    [ADMIN_TIMESHEETS_LIST_FILTERS_SCREEN]: AdminTimesheetsListFilters,
    [ADMIN_TIMESHEETS_LIST_LOCATIONS_SCREEN]: AdminTimesheetsListFiltersLocations,
    [ADMIN_TIMESHEETS_LIST_POSITION_TYPES_SCREEN]: AdminTimesheetsListFiltersPosTypes,
    [ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN]: TimesheetsByPeriodWithRoutes,
    [ADMIN_TIMESHEETS_LIST_BY_PERIOD_SUMMARY_SCREEN]: TimesheetsSummary,
    [ADMIN_TIMESHEETS_LIST_BY_PERIOD_DAY_SCREEN]: TimesheetsDay,
  },
}).getComponent();
