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
import { MATERIAL_COMMUNITY_ICON_SET, MATERIAL_ICON_SET } from '#/ui/theme/MaterialIcon';
import { notBuiltYet } from '../notBuiltYet';
import { type PageRow, showWhen } from '../roleTables';
import type { DrawerRow, TabRow } from './rows';

export const SUBSTITUTE_TABS: TabRow[] = [
  {
    name: t('assignments'),
    route: ASSIGNMENTS_ROUTE,
    icon: { set: MATERIAL_ICON_SET, name: 'content-paste' },
  },
  {
    name: t('Time clock'),
    route: CLOCK_STACK,
    icon: { set: MATERIAL_ICON_SET, name: 'query-builder' },
    predicate: showWhen('clock'),
    onPress: (dispatch) => dispatch(resetClock()),
  },
  {
    name: t('schedule'),
    route: SCHEDULE_ROUTE,
    icon: { set: MATERIAL_COMMUNITY_ICON_SET, name: 'calendar-range' },
  },
  {
    name: t('availability'),
    route: AVAILABILITY_ROUTE,
    icon: { set: MATERIAL_ICON_SET, name: 'query-builder' },
  },
  {
    name: t('notifications'),
    route: NOTIFICATIONS_ROUTE_SUB,
    icon: { set: MATERIAL_COMMUNITY_ICON_SET, name: 'bell' },
  },
];

export const SUBSTITUTE_PAGES: PageRow[] = [
  { name: ASSIGNMENTS_ROUTE, getComponent: () => JobsScreen },
  { name: CLOCK_STACK, getComponent: notBuiltYet(t('Time clock')), predicate: showWhen('clock') },
  { name: SCHEDULE_ROUTE, getComponent: () => ScheduleScreen },
  { name: AVAILABILITY_ROUTE, getComponent: notBuiltYet(t('availability')) },
  { name: NOTIFICATIONS_ROUTE_SUB, getComponent: notBuiltYet(t('notifications')) },
  { name: PROFILE_ROUTE, getComponent: notBuiltYet(t('profile')) },
  { name: NOTIFICATION_SETTINGS_ROUTE_SUB, getComponent: notBuiltYet(t('notificationPreferences')) },
  { name: DEVICE_SETTINGS_ROUTE, getComponent: notBuiltYet(t('deviceSettings')) },
  { name: SCHOOL_PREFERENCES, getComponent: notBuiltYet(t('schoolPreferences')) },
  { name: BULLETIN_BOARD_SUB, getComponent: notBuiltYet(t('bulletinBoard')) },
  { name: MY_BARCODE_ROUTE, getComponent: notBuiltYet(t('myBarcode')), predicate: showWhen('can-use-kiosk') },
  { name: EMPLOYEE_TIMESHEETS_V2, getComponent: notBuiltYet(t('Timesheets')), predicate: showWhen('timesheet-v2') },
];

export const SUBSTITUTE_DRAWER_MENU_ITEMS: DrawerRow[] = [
  {
    name: t('Timesheets'),
    route: EMPLOYEE_TIMESHEETS_V2,
    predicate: showWhen('timesheet-v2'),
    resetOnNavigate: true,
  },
  { name: t('myBarcode'), route: MY_BARCODE_ROUTE, predicate: showWhen('can-use-kiosk') },
  { name: t('bulletinBoard'), route: BULLETIN_BOARD_SUB },
  { name: t('profile'), route: PROFILE_ROUTE },
  { name: t('notificationPreferences'), route: NOTIFICATION_SETTINGS_ROUTE_SUB },
  { name: t('schoolPreferences'), route: SCHOOL_PREFERENCES },
  { name: t('deviceSettings'), route: DEVICE_SETTINGS_ROUTE },
];
