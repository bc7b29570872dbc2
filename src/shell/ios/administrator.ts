/*
 * Holds the administrator's tabs, pages and menu rows as plain tables. Tabs and rows name a page
 * by its route, and the page table says which component stands behind that route. Each table is
 * filtered by permission and predicate before it is drawn, and the order left over is the order on
 * screen. A new destination therefore needs an entry among the pages as well as a tab or row that
 * leads there.
 */
import { PermissionEnum } from '#/core/api/schema.generated';
import {
  ADMIN_ADD_ROUTE,
  ADMIN_EMPLOYEE_CHECK_IN_ROUTE,
  ADMIN_HOME_ROUTE,
  ADMIN_PEOPLE_ROUTE_ADMIN,
  ADMIN_TASKS_ROUTE,
  ADMIN_TIMESHEETS_STACK,
  ADMIN_TIMESHEETS_V2,
  BULLETIN_BOARD_ADMIN,
  NOTIFICATION_SETTINGS_ROUTE_ADMIN,
  NOTIFICATIONS_ROUTE_ADMIN,
  PROFILE_ROUTE,
  VERIFY_ADMIN_ROUTE,
} from '#/core/routes/routeNames';
import { setVacancyInitialState } from '#/core/store/actions';
import { exitCheckInFilters, exitTimesheetFilters } from '#/core/store/exitFilters';
import { t } from '#/core/text';
import { MATERIAL_COMMUNITY_ICON_SET, MATERIAL_ICON_SET } from '#/ui/theme/MaterialIcon';
import {
  AdminAbsence,
  AdminEmployeeCheckInStack,
  AdminHome,
  AdminPeopleStack,
  AdminTasks,
  AdminTimesheetsStack,
  AdminTimesheetsV2Stack,
  AdminVerify,
  BulletinBoard,
  NotificationSettings,
  Notifications,
  ProfileStack,
} from '../pages';
import { type PageRow, showWhen } from '../roleTables';
import type { DrawerRow, TabRow } from './rows';

const { AbsVacSave, AbsVacVerify, AbsVacView, AdminView, EmployeeView, SubstituteView, TimeEntryView } = PermissionEnum;

/**
 * Adding asks for AbsVacSave here and AbsVacView among the pages, so the tab appears for those who
 * have both. With AbsVacView alone the page exists but has no tab.
 */
export const ADMIN_TABS: TabRow[] = [
  {
    name: t('home'),
    route: ADMIN_HOME_ROUTE,
    icon: { set: MATERIAL_ICON_SET, name: 'home' },
    permission: [AbsVacView],
  },
  {
    name: t('add'),
    route: ADMIN_ADD_ROUTE,
    icon: { set: MATERIAL_COMMUNITY_ICON_SET, name: 'plus-circle' },
    permission: [AbsVacSave],
    // This puts the vacancy in the store back to its initial state, while startsOver on the page's
    // entry deals with the screens opened in it. The two belong together.
    onPress: (dispatch) => dispatch(setVacancyInitialState()),
  },
  {
    name: t('tasks'),
    route: ADMIN_TASKS_ROUTE,
    icon: { set: MATERIAL_COMMUNITY_ICON_SET, name: 'format-list-bulleted-type' },
  },
  {
    name: t('notifications'),
    route: NOTIFICATIONS_ROUTE_ADMIN,
    icon: { set: MATERIAL_COMMUNITY_ICON_SET, name: 'bell' },
    countsUnread: true,
  },
];

/**
 * The first permitted page counts as the one in front until another is named, so the order
 * matters. Home and adding both need AbsVacView; without it tasks comes first.
 */
export const ADMIN_PAGES: PageRow[] = [
  { name: ADMIN_HOME_ROUTE, Component: AdminHome, permission: [AbsVacView] },
  { name: ADMIN_ADD_ROUTE, Component: AdminAbsence, permission: [AbsVacView], startsOver: true },
  { name: ADMIN_TASKS_ROUTE, Component: AdminTasks },
  { name: NOTIFICATIONS_ROUTE_ADMIN, Component: Notifications },
  { name: PROFILE_ROUTE, Component: ProfileStack },
  {
    name: ADMIN_PEOPLE_ROUTE_ADMIN,
    Component: AdminPeopleStack,
    permission: [EmployeeView, SubstituteView, AdminView],
  },
  { name: ADMIN_EMPLOYEE_CHECK_IN_ROUTE, Component: AdminEmployeeCheckInStack, permission: [TimeEntryView] },
  { name: NOTIFICATION_SETTINGS_ROUTE_ADMIN, Component: NotificationSettings },
  { name: VERIFY_ADMIN_ROUTE, Component: AdminVerify, permission: [AbsVacVerify] },
  { name: BULLETIN_BOARD_ADMIN, Component: BulletinBoard },
  {
    name: ADMIN_TIMESHEETS_STACK,
    Component: AdminTimesheetsStack,
    permission: [TimeEntryView],
    predicate: showWhen('timesheet-v1'),
  },
  {
    name: ADMIN_TIMESHEETS_V2,
    Component: AdminTimesheetsV2Stack,
    permission: [TimeEntryView],
    predicate: showWhen('timesheet-v2'),
  },
];

/**
 * The two timesheet rows share a label, but their features exclude each other, so at most one is
 * shown. The conditions repeat those in ADMIN_PAGES and must change together with them, because
 * the menu doesn't check that a row's page exists.
 */
export const ADMIN_DRAWER_MENU_ITEMS: DrawerRow[] = [
  {
    name: t('Timesheets'),
    route: ADMIN_TIMESHEETS_STACK,
    permission: [TimeEntryView],
    predicate: showWhen('timesheet-v1'),
  },
  {
    name: t('Timesheets'),
    route: ADMIN_TIMESHEETS_V2,
    permission: [TimeEntryView],
    predicate: showWhen('timesheet-v2'),
    // The row for the older timesheets has no such step; these filters are left behind for the
    // newer pages alone.
    onPress: (dispatch) => dispatch(exitTimesheetFilters()),
  },
  {
    name: t('Employee Check-In'),
    route: ADMIN_EMPLOYEE_CHECK_IN_ROUTE,
    permission: [TimeEntryView],
    // Uses its own action, so opening the check-in page doesn't touch the timesheet filters.
    onPress: (dispatch) => dispatch(exitCheckInFilters()),
  },
  { name: t('people'), route: ADMIN_PEOPLE_ROUTE_ADMIN, permission: [SubstituteView, EmployeeView, AdminView] },
  { name: t('bulletinBoard'), route: BULLETIN_BOARD_ADMIN },
  { name: t('profile'), route: PROFILE_ROUTE },
  { name: t('notificationPreferences'), route: NOTIFICATION_SETTINGS_ROUTE_ADMIN },
];
