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
import { JobsScreen, ScheduleScreen } from '#/features/jobs';
import { notBuiltYet } from '../notBuiltYet';
import { type PageRow, showWhen } from '../roleTables';
import type { StructuredRoute } from './structuredRoutes';

export const SUBSTITUTE_PAGES: PageRow[] = [
  { name: ASSIGNMENTS_ROUTE, getComponent: () => JobsScreen },
  { name: SCHEDULE_ROUTE, getComponent: () => ScheduleScreen },
  { name: AVAILABILITY_ROUTE, getComponent: notBuiltYet(t('manageAvailability')) },
  { name: NOTIFICATIONS_ROUTE_SUB, getComponent: notBuiltYet(t('notifications')) },
  { name: SCHOOL_PREFERENCES, getComponent: notBuiltYet(t('schoolPreferences')) },
  { name: PROFILE_ROUTE, getComponent: notBuiltYet(t('editProfile')) },
  { name: NOTIFICATION_SETTINGS_ROUTE_SUB, getComponent: notBuiltYet(t('notificationPreferences')) },
  { name: DEVICE_SETTINGS_ROUTE, getComponent: notBuiltYet(t('deviceSettings')) },
  { name: BULLETIN_BOARD_SUB, getComponent: notBuiltYet(t('bulletinBoard')) },
  { name: EMPLOYEE_TIMESHEETS_V2, getComponent: notBuiltYet(t('Timesheets')), predicate: showWhen('timesheet-v2') },
  { name: CLOCK_STACK, getComponent: notBuiltYet(t('Time clock')), predicate: showWhen('clock') },
  { name: MY_BARCODE_ROUTE, getComponent: notBuiltYet(t('myBarcode')), predicate: showWhen('can-use-kiosk') },
];

export const SUB_STRUCTURED_ROUTES: StructuredRoute[] = [
  { label: t('assignments'), name: ASSIGNMENTS_ROUTE },
  { label: t('mySchedule'), name: SCHEDULE_ROUTE },
  { label: t('manageAvailability'), name: AVAILABILITY_ROUTE },
  { label: t('schoolPreferences'), name: SCHOOL_PREFERENCES },
  {
    label: t('Time clock'),
    name: CLOCK_STACK,
    predicate: showWhen('clock'),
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
