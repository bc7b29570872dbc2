/*
 * Holds what a substitute can reach on iOS: the tab bar, the registered pages and the rows of the
 * "More" drawer. Tabs and drawer rows point to a page by its route, which is the page row's name,
 * so a route used in either list needs an entry among the pages. Where a row depends on a feature,
 * its page repeats the same condition, and the two have to change together.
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
import { MATERIAL_COMMUNITY_ICON_SET, MATERIAL_ICON_SET } from '#/ui/theme/MaterialIcon';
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
import type { DrawerRow, TabRow } from './rows';

/**
 * The labels are looked up once, when the module loads. Without the clock feature four of these
 * five tabs remain.
 */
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
    // Runs before the clock opens, so that it doesn't show its last state. prepareFor leaves it
    // out while that page is guarded, because the reset would take unsaved work with it.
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
    countsUnread: true,
  },
];

/**
 * The first row matters: withFirstPage takes it for the page where the role begins, so it should
 * be one that needs no feature. For a person with none of the three features, the twelve rows come
 * down to nine.
 */
export const SUBSTITUTE_PAGES: PageRow[] = [
  { name: ASSIGNMENTS_ROUTE, Component: JobsScreen },
  { name: CLOCK_STACK, Component: TimeClock, predicate: showWhen('clock') },
  { name: SCHEDULE_ROUTE, Component: ScheduleScreen },
  { name: AVAILABILITY_ROUTE, Component: AvailabilityScreen },
  { name: NOTIFICATIONS_ROUTE_SUB, Component: Notifications },
  { name: PROFILE_ROUTE, Component: ProfileStack },
  { name: NOTIFICATION_SETTINGS_ROUTE_SUB, Component: NotificationSettings },
  { name: DEVICE_SETTINGS_ROUTE, Component: DeviceSettings },
  { name: SCHOOL_PREFERENCES, Component: SchoolPreferences },
  { name: BULLETIN_BOARD_SUB, Component: BulletinBoard },
  { name: MY_BARCODE_ROUTE, Component: MyBarcode, predicate: showWhen('can-use-kiosk') },
  { name: EMPLOYEE_TIMESHEETS_V2, Component: EmployeeTimesheetsV2Stack, predicate: showWhen('timesheet-v2') },
];

/**
 * Only the timesheets ask for a reset: left deep in their stack, they are rebuilt by openPage,
 * while the other pages are popped to their first screen.
 */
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
