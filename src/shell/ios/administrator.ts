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
import { exitCheckInFilters, exitTimesheetFilters } from '#/core/store/exitFilters';
import { t } from '#/core/text';
import { MATERIAL_COMMUNITY_ICON_SET, MATERIAL_ICON_SET } from '#/ui/theme/MaterialIcon';
import { notBuiltYet } from '../notBuiltYet';
import { type PageRow, showWhen } from '../roleTables';
import type { DrawerRow, TabRow } from './rows';

const { AbsVacSave, AbsVacVerify, AbsVacView, AdminView, EmployeeView, SubstituteView, TimeEntryView } = PermissionEnum;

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
  },
];

export const ADMIN_PAGES: PageRow[] = [
  { name: ADMIN_HOME_ROUTE, getComponent: notBuiltYet(t('home')) },
  { name: ADMIN_ADD_ROUTE, getComponent: notBuiltYet(t('add')), permission: [AbsVacView] },
  { name: ADMIN_TASKS_ROUTE, getComponent: notBuiltYet(t('tasks')) },
  { name: NOTIFICATIONS_ROUTE_ADMIN, getComponent: notBuiltYet(t('notifications')) },
  { name: PROFILE_ROUTE, getComponent: notBuiltYet(t('profile')) },
  {
    name: ADMIN_PEOPLE_ROUTE_ADMIN,
    getComponent: notBuiltYet(t('people')),
    permission: [EmployeeView, SubstituteView, AdminView],
  },
  {
    name: ADMIN_EMPLOYEE_CHECK_IN_ROUTE,
    getComponent: notBuiltYet(t('Employee Check-In')),
    permission: [TimeEntryView],
  },
  { name: NOTIFICATION_SETTINGS_ROUTE_ADMIN, getComponent: notBuiltYet(t('notificationPreferences')) },
  { name: VERIFY_ADMIN_ROUTE, getComponent: notBuiltYet(t('Verify')), permission: [AbsVacVerify] },
  { name: BULLETIN_BOARD_ADMIN, getComponent: notBuiltYet(t('bulletinBoard')) },
  {
    name: ADMIN_TIMESHEETS_STACK,
    getComponent: notBuiltYet(t('Timesheets')),
    permission: [TimeEntryView],
    predicate: showWhen('timesheet-v1'),
  },
  {
    name: ADMIN_TIMESHEETS_V2,
    getComponent: notBuiltYet(t('Timesheets')),
    permission: [TimeEntryView],
    predicate: showWhen('timesheet-v2'),
  },
];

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
    onPress: (dispatch) => dispatch(exitTimesheetFilters()),
  },
  {
    name: t('Employee Check-In'),
    route: ADMIN_EMPLOYEE_CHECK_IN_ROUTE,
    permission: [TimeEntryView],
    onPress: (dispatch) => dispatch(exitCheckInFilters()),
  },
  { name: t('people'), route: ADMIN_PEOPLE_ROUTE_ADMIN, permission: [SubstituteView, EmployeeView, AdminView] },
  { name: t('bulletinBoard'), route: BULLETIN_BOARD_ADMIN },
  { name: t('profile'), route: PROFILE_ROUTE },
  { name: t('notificationPreferences'), route: NOTIFICATION_SETTINGS_ROUTE_ADMIN },
];
