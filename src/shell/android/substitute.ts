/*
 * Holds the substitute's two tables: the pages for the drawer navigator and the menu rows that
 * open them by `name`. Neither table asks for a permission, so two substitutes' menus differ only
 * by the features behind the predicates. Each predicate is written on both the page and its row,
 * and the two have to stay the same, or a page would lose its row.
 */
import {
  ASSIGNMENTS_ROUTE,
  AVAILABILITY_ROUTE,
  BULLETIN_BOARD_SUB,
  CLOCK_STACK,
  DEVICE_SETTINGS_ROUTE,
  EMPLOYEE_TIMESHEETS_V2,
  MY_BARCODE_ROUTE,
  NOTIFICATION_SETTINGS_ROUTE_SUB,
  NOTIFICATIONS_ROUTE_SUB,
  PROFILE_ROUTE,
  SCHEDULE_ROUTE,
  SCHOOL_PREFERENCES,
} from '#/core/routes/routeNames';
import { resetClock } from '#/core/store/resetClock';
import { t } from '#/core/text';
import {
  AvailabilityScreen,
  BulletinBoard,
  DeviceSettings,
  EmployeeTimesheetsV2Stack,
  JobsScreen,
  MyBarcode,
  NotificationSettings,
  Notifications,
  ProfileStack,
  ScheduleScreen,
  SchoolPreferences,
  TimeClock,
} from '../pages';
import { type PageRow, showWhen } from '../roleTables';
import type { StructuredRoute } from './structuredRoutes';

/**
 * Nine of the twelve pages have no condition, so the navigator has screens whatever features are
 * on, and it starts at the assignments. The order of the rest need not follow the menu.
 */
export const SUBSTITUTE_PAGES: PageRow[] = [
  { name: ASSIGNMENTS_ROUTE, Component: JobsScreen },
  { name: SCHEDULE_ROUTE, Component: ScheduleScreen },
  { name: AVAILABILITY_ROUTE, Component: AvailabilityScreen },
  { name: NOTIFICATIONS_ROUTE_SUB, Component: Notifications },
  { name: SCHOOL_PREFERENCES, Component: SchoolPreferences },
  { name: PROFILE_ROUTE, Component: ProfileStack },
  { name: NOTIFICATION_SETTINGS_ROUTE_SUB, Component: NotificationSettings },
  { name: DEVICE_SETTINGS_ROUTE, Component: DeviceSettings },
  { name: BULLETIN_BOARD_SUB, Component: BulletinBoard },
  { name: EMPLOYEE_TIMESHEETS_V2, Component: EmployeeTimesheetsV2Stack, predicate: showWhen('timesheet-v2') },
  { name: CLOCK_STACK, Component: TimeClock, predicate: showWhen('clock') },
  { name: MY_BARCODE_ROUTE, Component: MyBarcode, predicate: showWhen('can-use-kiosk') },
];

/**
 * This order is what the person sees. Each page above has one row here, with notification settings
 * and the profile inside the "My Profile" group. That group has no condition, and neither have its
 * two rows, so it is never empty.
 */
export const SUB_STRUCTURED_ROUTES: StructuredRoute[] = [
  { label: t('assignments'), name: ASSIGNMENTS_ROUTE },
  { label: t('mySchedule'), name: SCHEDULE_ROUTE },
  { label: t('manageAvailability'), name: AVAILABILITY_ROUTE },
  { label: t('schoolPreferences'), name: SCHOOL_PREFERENCES },
  {
    label: t('Time clock'),
    name: CLOCK_STACK,
    predicate: showWhen('clock'),
    // Sent for a press on this row, as in the employee's table, which opens the same `CLOCK_STACK`
    // page.
    onPress: (dispatch) => dispatch(resetClock()),
  },
  { label: t('bulletinBoard'), name: BULLETIN_BOARD_SUB },
  { label: t('notifications'), name: NOTIFICATIONS_ROUTE_SUB },
  { label: t('myBarcode'), name: MY_BARCODE_ROUTE, predicate: showWhen('can-use-kiosk') },
  {
    label: t('Timesheets'),
    name: EMPLOYEE_TIMESHEETS_V2,
    predicate: showWhen('timesheet-v2'),
    resetOnNavigate: true,
  },
  {
    label: t('My Profile'),
    multiroute: true,
    subRoutes: [
      { label: t('editProfile'), name: PROFILE_ROUTE },
      { label: t('notificationPreferences'), name: NOTIFICATION_SETTINGS_ROUTE_SUB },
    ],
  },
  { label: t('deviceSettings'), name: DEVICE_SETTINGS_ROUTE },
];
