/*
 * Holds the employee's tabs, pages and menu rows as plain tables, joined by route names. Many
 * entries depend on features worked out from the person's positions, others on permissions, and
 * some on nothing. A tab needs its own condition and that of its page to hold; a menu row is
 * checked by its own alone. Where a feature guards a page, the same feature guards the tab or row
 * that leads to it.
 */
import { PermissionEnum } from '#/core/api/schema.generated';
import {
  BULLETIN_BOARD_EMPLOYEE,
  CHECKIN_STACK,
  CLOCK_STACK,
  EMPLOYEE_ABSENCE_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
  EMPLOYEE_PTO_BALANCES_STACK,
  EMPLOYEE_SCHEDULE_ROUTE,
  EMPLOYEE_TIMESHEETS_HISTORY_STACK,
  EMPLOYEE_TIMESHEETS_V2,
  MY_BARCODE_ROUTE,
  NOTIFICATION_SETTINGS_ROUTE_EMPLOYEE,
  NOTIFICATIONS_ROUTE_EMPLOYEE,
  PROFILE_ROUTE,
  SUBSTITUTE_PREFS_STACK,
} from '#/core/routes/routeNames';
import { startAbsence } from '#/core/store/resetAbsence';
import { resetClock } from '#/core/store/resetClock';
import { t } from '#/core/text';
import { MATERIAL_COMMUNITY_ICON_SET, MATERIAL_ICON_SET } from '#/ui/theme/MaterialIcon';
import {
  BulletinBoard,
  CheckInStack,
  EmployeeAbsence,
  EmployeePTOBalances,
  EmployeeSchedule,
  EmployeeTimesheetsHistoryStack,
  EmployeeTimesheetsV2Stack,
  MyBarcode,
  NotificationSettings,
  Notifications,
  ProfileStack,
  SubstitutePreferencesStack,
  TimeClock,
} from '../pages';
import { type PageRow, showWhen } from '../roleTables';
import type { DrawerRow, TabRow } from './rows';

const { AbsVacSave, AbsVacView, EmployeeSaveFavoriteSubs, EmployeeViewBalances } = PermissionEnum;

/**
 * The clock and check-in can both appear, although they share an icon. Presence looks at the first
 * employing organisation and the clock at all of them: check-in only in the first and the app's
 * clock in the second give both tabs. With all five tabs and "More", the bar holds six buttons.
 */
export const EMPLOYEE_TABS: TabRow[] = [
  {
    name: t('schedule'),
    route: EMPLOYEE_SCHEDULE_ROUTE,
    icon: { set: MATERIAL_COMMUNITY_ICON_SET, name: 'calendar-range' },
    permission: [AbsVacView],
  },
  {
    name: t('Time clock'),
    route: CLOCK_STACK,
    icon: { set: MATERIAL_ICON_SET, name: 'query-builder' },
    predicate: showWhen('clock'),
    // A press on the tab prepares for it even when the clock is already in front, so the reset
    // isn't limited to arriving from another page.
    onPress: (dispatch) => dispatch(resetClock()),
  },
  {
    name: t('Check in'),
    route: CHECKIN_STACK,
    icon: { set: MATERIAL_ICON_SET, name: 'query-builder' },
    predicate: showWhen('presence'),
  },
  {
    name: t('absence'),
    route: EMPLOYEE_ABSENCE_ROUTE,
    icon: { set: MATERIAL_COMMUNITY_ICON_SET, name: 'plus-circle' },
    permission: [AbsVacSave],
    // Belongs together with paramsInFront below. The action is meant for any press, whereas the
    // parameters are passed on only if the absence page is in front already; they lead through two
    // nested screens to the form, with null for the absence being edited. Coming from another
    // page, the tab passes no parameters.
    onPress: (dispatch) => dispatch(startAbsence()),
    // A blank form, whatever the page shows.
    paramsInFront: {
      screen: EMPLOYEE_CREATE_ABSENCE_ROUTE,
      params: { screen: EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE, params: { editingAbsence: null } },
    },
  },
  {
    name: t('notifications'),
    route: NOTIFICATIONS_ROUTE_EMPLOYEE,
    icon: { set: MATERIAL_COMMUNITY_ICON_SET, name: 'bell' },
    countsUnread: true,
  },
];

/**
 * The schedule asks for nothing, so there is a first page to fall back on whatever the permissions
 * are. Its tab does ask for AbsVacView: without that permission the schedule can be in front while
 * no tab is lit. The two timesheet pages exclude each other, as their features do.
 */
export const EMPLOYEE_PAGES: PageRow[] = [
  { name: EMPLOYEE_SCHEDULE_ROUTE, Component: EmployeeSchedule },
  { name: CHECKIN_STACK, Component: CheckInStack, predicate: showWhen('presence') },
  { name: CLOCK_STACK, Component: TimeClock, predicate: showWhen('clock') },
  { name: EMPLOYEE_ABSENCE_ROUTE, Component: EmployeeAbsence, permission: [AbsVacView] },
  { name: NOTIFICATIONS_ROUTE_EMPLOYEE, Component: Notifications },
  { name: PROFILE_ROUTE, Component: ProfileStack },
  { name: NOTIFICATION_SETTINGS_ROUTE_EMPLOYEE, Component: NotificationSettings },
  { name: BULLETIN_BOARD_EMPLOYEE, Component: BulletinBoard },
  { name: EMPLOYEE_PTO_BALANCES_STACK, Component: EmployeePTOBalances, permission: [EmployeeViewBalances] },
  { name: SUBSTITUTE_PREFS_STACK, Component: SubstitutePreferencesStack, permission: [EmployeeSaveFavoriteSubs] },
  { name: MY_BARCODE_ROUTE, Component: MyBarcode, predicate: showWhen('can-use-kiosk') },
  {
    name: EMPLOYEE_TIMESHEETS_HISTORY_STACK,
    Component: EmployeeTimesheetsHistoryStack,
    predicate: showWhen('timesheet-v1'),
  },
  { name: EMPLOYEE_TIMESHEETS_V2, Component: EmployeeTimesheetsV2Stack, predicate: showWhen('timesheet-v2') },
];

/**
 * Of these rows only the newer timesheets set resetOnNavigate, which the menu hands on to
 * openPage. The older ones carry the same label under the opposite feature, so a person sees at
 * most one. Balances and substitute preferences repeat the permissions of their pages, and both
 * places must be kept in step.
 */
export const EMPLOYEE_DRAWER_MENU_ITEMS: DrawerRow[] = [
  { name: t('Timesheets'), route: EMPLOYEE_TIMESHEETS_HISTORY_STACK, predicate: showWhen('timesheet-v1') },
  {
    name: t('Timesheets'),
    route: EMPLOYEE_TIMESHEETS_V2,
    predicate: showWhen('timesheet-v2'),
    resetOnNavigate: true,
  },
  { name: t('myBarcode'), route: MY_BARCODE_ROUTE, predicate: showWhen('can-use-kiosk') },
  { name: t('bulletinBoard'), route: BULLETIN_BOARD_EMPLOYEE },
  { name: t('My PTO Balances'), route: EMPLOYEE_PTO_BALANCES_STACK, permission: [EmployeeViewBalances] },
  { name: t('Substitute Preferences'), route: SUBSTITUTE_PREFS_STACK, permission: [EmployeeSaveFavoriteSubs] },
  { name: t('profile'), route: PROFILE_ROUTE },
  { name: t('notificationPreferences'), route: NOTIFICATION_SETTINGS_ROUTE_EMPLOYEE },
];
