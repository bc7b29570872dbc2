/*
 * Holds the administrator's two tables: the pages that the drawer navigator can show, and the rows
 * of the menu that open them. A row finds its page by `name` alone, so each name in the rows must
 * also stand in the pages. The two carry their own permissions and predicates, and a row is of use
 * only when both its own conditions and those of its page are met. `useAndroidRoleNavigation`
 * picks these tables by the interface type.
 */
import { PermissionEnum } from '#/core/api/schema.generated';
import {
  ADMIN_ADD_ROUTE,
  ADMIN_APPROVAL,
  ADMIN_APPROVE_TIME_V2,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT,
  ADMIN_EMPLOYEE_CHECK_IN_ROUTE,
  ADMIN_HOME_ROUTE,
  ADMIN_PEOPLE_ROUTE_ADMIN,
  ADMIN_TIMESHEETS_V2,
  BULLETIN_BOARD_ADMIN,
  NOTIFICATION_SETTINGS_ROUTE_ADMIN,
  NOTIFICATIONS_ROUTE_ADMIN,
  PROFILE_ROUTE,
  VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE,
} from '#/core/routes/routeNames';
import { exitCheckInFilters, exitTimesheetFilters } from '#/core/store/exitFilters';
import { t } from '#/core/text';
import {
  AdminAbsence,
  AdminApprovalStack,
  AdminApproveTimeV2Stack,
  AdminEmployeeCheckInStack,
  AdminHome,
  AdminPeopleStack,
  AdminTimesheetsV2Stack,
  AdminVacancy,
  AdminVerify,
  BulletinBoard,
  NotificationSettings,
  Notifications,
  ProfileStack,
} from '../pages';
import { type PageRow, showWhen } from '../roleTables';
import type { StructuredRoute } from './structuredRoutes';

const { AbsVacSave, AbsVacVerify, AbsVacView, AdminView, EmployeeView, SubstituteView, TimeEntryView, VacancyCreate } =
  PermissionEnum;

/**
 * Home comes first because the navigator starts at its first page. A page may ask for less than
 * its row does: the approval page names no permission while its row needs `AbsVacView`, and the
 * check-in page has no predicate while its row sits in a group that needs `timesheet-v2`. Such a
 * page can be there without a row in the menu.
 */
export const ADMIN_PAGES: PageRow[] = [
  { name: ADMIN_HOME_ROUTE, Component: AdminHome, permission: [AbsVacView] },
  { name: ADMIN_ADD_ROUTE, Component: AdminAbsence, permission: [AbsVacView], startsOver: true },
  { name: ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE, Component: AdminVacancy, permission: [AbsVacView] },
  { name: NOTIFICATIONS_ROUTE_ADMIN, Component: Notifications },
  { name: PROFILE_ROUTE, Component: ProfileStack },
  {
    name: ADMIN_PEOPLE_ROUTE_ADMIN,
    Component: AdminPeopleStack,
    permission: [EmployeeView, SubstituteView, AdminView],
  },
  { name: NOTIFICATION_SETTINGS_ROUTE_ADMIN, Component: NotificationSettings },
  { name: VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE, Component: AdminVerify, permission: [AbsVacVerify] },
  { name: ADMIN_APPROVAL, Component: AdminApprovalStack },
  { name: BULLETIN_BOARD_ADMIN, Component: BulletinBoard },
  { name: ADMIN_EMPLOYEE_CHECK_IN_ROUTE, Component: AdminEmployeeCheckInStack, permission: [TimeEntryView] },
  {
    name: ADMIN_TIMESHEETS_V2,
    Component: AdminTimesheetsV2Stack,
    permission: [TimeEntryView],
    predicate: showWhen('timesheet-v2'),
  },
  {
    name: ADMIN_APPROVE_TIME_V2,
    Component: AdminApproveTimeV2Stack,
    permission: [TimeEntryView],
    predicate: showWhen('timesheet-v2'),
  },
];

/**
 * The order here is the order in the menu. A group's own conditions come before those of its rows:
 * with `AbsVacSave` and `AbsVacVerify` but not `AbsVacView`, the whole "Absence & Vacancy" group
 * is missing, though two of its rows would pass. The labels are looked up while the module loads,
 * so the texts have to be ready by then.
 */
export const ADMIN_STRUCTURED_ROUTES: StructuredRoute[] = [
  { label: t('home'), name: ADMIN_HOME_ROUTE, permission: [AbsVacView] },
  {
    label: t('Absence & Vacancy'),
    multiroute: true,
    permission: [AbsVacView],
    subRoutes: [
      { label: t('createAbsence'), name: ADMIN_ADD_ROUTE, permission: [AbsVacSave] },
      {
        label: t('createVacancy'),
        name: ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
        // The page may be in front with a saved vacancy.
        params: { screen: ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT, params: { vacancyId: null } },
        permission: [AbsVacSave, VacancyCreate],
      },
      { label: t('Approve'), name: ADMIN_APPROVAL, permission: [AbsVacView] },
      { label: t('Verify'), name: VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE, permission: [AbsVacVerify] },
    ],
  },
  {
    label: t('Timesheets'),
    multiroute: true,
    predicate: showWhen('timesheet-v2'),
    subRoutes: [
      {
        label: t('Employee Check-In'),
        name: ADMIN_EMPLOYEE_CHECK_IN_ROUTE,
        permission: [TimeEntryView],
        resetOnNavigate: true,
        // `LeafDrawerItem` hands this to `prepareFor` together with the store's dispatch, ahead of
        // `openPage`, so it belongs to a press on the row and not to other ways of reaching the
        // page.
        onPress: (dispatch) => dispatch(exitCheckInFilters()),
      },
      {
        label: t('List'),
        name: ADMIN_TIMESHEETS_V2,
        permission: [TimeEntryView],
        resetOnNavigate: true,
        // A different action from the one of the check-in row, since each of the two lists has its
        // own filters to leave.
        onPress: (dispatch) => dispatch(exitTimesheetFilters()),
      },
      { label: t('Approve'), name: ADMIN_APPROVE_TIME_V2, permission: [TimeEntryView] },
    ],
  },
  { label: t('people'), name: ADMIN_PEOPLE_ROUTE_ADMIN, permission: [AdminView, EmployeeView, SubstituteView] },
  { label: t('bulletinBoard'), name: BULLETIN_BOARD_ADMIN },
  { label: t('notifications'), name: NOTIFICATIONS_ROUTE_ADMIN },
  {
    label: t('My Profile'),
    multiroute: true,
    subRoutes: [
      { label: t('editProfile'), name: PROFILE_ROUTE },
      { label: t('notificationPreferences'), name: NOTIFICATION_SETTINGS_ROUTE_ADMIN },
    ],
  },
];
