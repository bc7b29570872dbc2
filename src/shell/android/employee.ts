/*
 * Holds the employee's two tables: the pages for the drawer navigator and the menu rows that open
 * them by `name`. Each page here has one row, either at the top or in the "My Profile" group, so a
 * new page needs an entry in both tables. Permissions and feature predicates are given separately
 * in each. These tables also serve a person whose interface type is not set, as `tablesOf` falls
 * back to them.
 */
import { PermissionEnum } from '#/core/api/schema.generated';
import {
  BULLETIN_BOARD_EMPLOYEE,
  CHECKIN_STACK,
  CLOCK_STACK,
  EMPLOYEE_ABSENCE_MAIN_ROUTE,
  EMPLOYEE_ABSENCE_ROUTE,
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
import type { StructuredRoute } from './structuredRoutes';

const { AbsVacSave, AbsVacView, EmployeeSaveFavoriteSubs, EmployeeViewBalances } = PermissionEnum;

/**
 * The schedule stands first and asks for nothing, so it is there for everyone with these tables
 * and is where the navigator starts. The absence page needs `AbsVacView` while its row needs
 * `AbsVacSave`; with just one of the two, "Create Absence" does not appear in the menu.
 */
export const EMPLOYEE_PAGES: PageRow[] = [
  { name: EMPLOYEE_SCHEDULE_ROUTE, Component: EmployeeSchedule },
  { name: EMPLOYEE_ABSENCE_ROUTE, Component: EmployeeAbsence, permission: [AbsVacView] },
  { name: PROFILE_ROUTE, Component: ProfileStack },
  { name: NOTIFICATIONS_ROUTE_EMPLOYEE, Component: Notifications },
  { name: NOTIFICATION_SETTINGS_ROUTE_EMPLOYEE, Component: NotificationSettings },
  { name: BULLETIN_BOARD_EMPLOYEE, Component: BulletinBoard },
  { name: EMPLOYEE_PTO_BALANCES_STACK, Component: EmployeePTOBalances, permission: [EmployeeViewBalances] },
  { name: SUBSTITUTE_PREFS_STACK, Component: SubstitutePreferencesStack, permission: [EmployeeSaveFavoriteSubs] },
  { name: MY_BARCODE_ROUTE, Component: MyBarcode, predicate: showWhen('can-use-kiosk') },
  { name: CLOCK_STACK, Component: TimeClock, predicate: showWhen('clock') },
  { name: CHECKIN_STACK, Component: CheckInStack, predicate: showWhen('presence') },
  {
    name: EMPLOYEE_TIMESHEETS_HISTORY_STACK,
    Component: EmployeeTimesheetsHistoryStack,
    predicate: showWhen('timesheet-v1'),
  },
  { name: EMPLOYEE_TIMESHEETS_V2, Component: EmployeeTimesheetsV2Stack, predicate: showWhen('timesheet-v2') },
];

/**
 * Two rows are called "Timesheets", each with its own page and feature: `timesheet-v1` for the
 * history and `timesheet-v2` for the newer stack. The label therefore does not identify a row; the
 * name does.
 */
export const EMPLOYEE_STRUCTURED_ROUTES: StructuredRoute[] = [
  { label: t('mySchedule'), name: EMPLOYEE_SCHEDULE_ROUTE },
  {
    label: t('createAbsence'),
    name: EMPLOYEE_ABSENCE_ROUTE,
    // Goes with the params below: this acts on the store and they act on the route. An absence
    // that was being edited lives on in the route until `editingAbsence` is set to null.
    onPress: (dispatch) => dispatch(startAbsence()),
    // A blank form, whatever the page showed before.
    params: { screen: EMPLOYEE_ABSENCE_MAIN_ROUTE, params: { editingAbsence: null } },
    permission: [AbsVacSave],
  },
  {
    label: t('Time clock'),
    name: CLOCK_STACK,
    predicate: showWhen('clock'),
    // The clock and the check-in rows send the same reset, so both pages start from the same state
    // when opened from the menu.
    onPress: (dispatch) => dispatch(resetClock()),
  },
  {
    label: t('Check in'),
    name: CHECKIN_STACK,
    predicate: showWhen('presence'),
    // Belongs to the row, so reaching the page in another way does not send it.
    onPress: (dispatch) => dispatch(resetClock()),
  },
  { label: t('myBarcode'), name: MY_BARCODE_ROUTE, predicate: showWhen('can-use-kiosk') },
  { label: t('Timesheets'), name: EMPLOYEE_TIMESHEETS_HISTORY_STACK, predicate: showWhen('timesheet-v1') },
  {
    label: t('Timesheets'),
    name: EMPLOYEE_TIMESHEETS_V2,
    predicate: showWhen('timesheet-v2'),
    resetOnNavigate: true,
  },
  { label: t('bulletinBoard'), name: BULLETIN_BOARD_EMPLOYEE },
  { label: t('My PTO Balances'), name: EMPLOYEE_PTO_BALANCES_STACK, permission: [EmployeeViewBalances] },
  { label: t('Substitute preferences'), name: SUBSTITUTE_PREFS_STACK, permission: [EmployeeSaveFavoriteSubs] },
  { label: t('notifications'), name: NOTIFICATIONS_ROUTE_EMPLOYEE },
  {
    label: t('My Profile'),
    multiroute: true,
    subRoutes: [
      { label: t('editProfile'), name: PROFILE_ROUTE },
      { label: t('notificationPreferences'), name: NOTIFICATION_SETTINGS_ROUTE_EMPLOYEE },
    ],
  },
];
