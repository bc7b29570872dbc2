/*
 * Holds the names under which navigators register their screens and callers reach them. Each name
 * is a literal type, so the compiler can tell from it which parameters a screen takes. At run time
 * names are compared as text, and two constants with the same value are therefore one and the same
 * route. Names that form a tree are built by nestedRoutes, while NestedRoutes works out the same
 * texts as types. The actions at the end replace the root stack instead of adding to it. The
 * import is of a type, so loading the names loads no navigation code.
 */
import type { CommonActions } from '@react-navigation/native';

// Some names are older than what they name: a constant's value may differ from its name, and stays.
// Without `as const` a name would be any text as soon as it stands in a table.

// Start, session and root stack
export const MAIN_ROUTE = 'MAIN_ROUTE' as const;
export const SSO_CHECK = 'SSO_CHECK' as const;
/**
 * adminLoginNavigationAction resets to this name, so the root stack has to register it.
 */
export const LOGIN_ROUTE = 'LOGIN_ROUTE' as const;
export const RESET_PASSWORD = 'RESET_PASSWORD' as const;
export const UPGRADE_APP = 'UPGRADE_APP' as const;
export const SERVE_SOON = 'SERVE_SOON' as const;
/**
 * adminSelectRoleNavigationAction resets to this name, so the root stack has to register it.
 */
export const ADMIN_SELECT_ORG_USER_ROUTE = 'ADMIN_SELECT_ORG_USER_ROUTE' as const;
export const LOGOUT_ROUTE = 'LOGOUT_ROUTE' as const;
export const DRAWER_ROUTE = 'DRAWER_ROUTE' as const;

// Substitute jobs and schedule
export const ASSIGNMENTS_ROUTE = 'Assignments' as const;
export const AVAIL_JOB_LIST_ROUTE = 'AVAIL_JOB_LIST_ROUTE' as const;
/**
 * Takes a vacancyId, which must be a text. The compiler asks for it also on the way through
 * another page, as in navigate(ASSIGNMENTS_ROUTE, { screen: AVAIL_JOB_ROUTE }).
 */
export const AVAIL_JOB_ROUTE = 'AVAIL_JOB_ROUTE' as const;
export const AVAIL_JOB_SCHOOL_INFO = 'AVAIL_JOB_SCHOOL_INFO' as const;
export const AVAIL_JOB_LIST_FILTERS_SCREEN = 'AVAIL_JOB_LIST_FILTERS_SCREEN' as const;
export const AVAIL_JOB_LIST_LOCATION_SCREEN = 'AVAIL_JOB_LIST_LOCATION_SCREEN' as const;
export const AVAIL_JOB_LIST_ORG_SCREEN = 'AVAIL_JOB_LIST_ORG_SCREEN' as const;
/**
 * The value is what appears in the navigation state, so whoever looks through a logged state has
 * to search for "Schedule" and not for the constant.
 */
export const SCHEDULE_ROUTE = 'Schedule' as const;
export const MY_ASSIGNMENTS_ROUTE = 'MY_ASSIGNMENTS_ROUTE' as const;
export const ASSIGNMENT_ROUTE = 'ASSIGNMENT_ROUTE' as const;
export const SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS = 'SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS' as const;

// Substitute availability and school preferences
export const AVAILABILITY_ROUTE = 'Availability' as const;
export const MY_AVAILABILITY_ROUTE = 'MY_AVAILABILITY_ROUTE' as const;
export const EDIT_AVAILABILITY_ROUTE = 'EDIT_AVAILABILITY_ROUTE' as const;
export const NON_RECURRING_EVENT_ROUTE = 'NON_RECURRING_EVENT_ROUTE' as const;
export const ADD_NON_RECURRING_EVENT_ROUTE = 'ADD_NON_RECURRING_EVENT_ROUTE' as const;
export const SCHOOL_PREFERENCES = 'SCHOOL_PREFERENCES' as const;
export const SCHOOL_PREFERENCES_ROOT = 'SCHOOL_PREFERENCES_ROOT' as const;
export const SCHOOL_PREFERENCES_ADD = 'SCHOOL_PREFERENCES_ADD' as const;

// Absence form
export const ABSENCE_CREATE_EDIT_FORM_ROUTE = 'ABSENCE_CREATE_EDIT_FORM_ROUTE' as const;
/**
 * Has the same value as ABSENCE_CREATE_EDIT_FORM_ROUTE, and so the same type: neither the
 * navigator nor the compiler can tell the two apart. They can stand for different screens only in
 * different stacks. On iOS openAbsence leads employees here by way of
 * EMPLOYEE_CREATE_ABSENCE_ROUTE.
 */
export const EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE = 'ABSENCE_CREATE_EDIT_FORM_ROUTE' as const;
/**
 * A third constant with that value. Where the look is not iOS, openAbsence opens it directly
 * inside EMPLOYEE_ABSENCE_ROUTE. Changing the value of one of the three separates it from the
 * parameters that are declared for the shared name.
 */
export const EMPLOYEE_ABSENCE_MAIN_ROUTE = 'ABSENCE_CREATE_EDIT_FORM_ROUTE' as const;
export const ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT = 'ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT' as const;
export const EDIT_DAY_ROUTE = 'EDIT_DAY_ROUTE' as const;
export const EDIT_REASONS_ROUTE = 'EDIT_REASONS_ROUTE' as const;
export const ABSENCE_POSITION_ROUTE = 'ABSENCE_POSITION_ROUTE' as const;
export const ABSENCE_NOTES_ROUTE = 'ABSENCE_NOTES_ROUTE' as const;
export const ABSENCE_NEEDS_REPLACEMENT_ROUTE = 'ABSENCE_NEEDS_REPLACEMENT_ROUTE' as const;
export const ABSENCE_NEEDS_REPLACEMENT_PERIODS_ROUTE = 'ABSENCE_NEEDS_REPLACEMENT_PERIODS_ROUTE' as const;
export const ABSENCE_VACANCY_ROUTE = 'ABSENCE_VACANCY_ROUTE' as const;
export const ABSENCE_VACANCY_NOTES_ROUTE = 'ABSENCE_VACANCY_NOTES_ROUTE' as const;
export const ABSENCE_VACANCY_DETAIL_ROUTE = 'ABSENCE_VACANCY_DETAIL_ROUTE' as const;
export const ABSENCE_VACANCY_DETAIL_ACCOUNTING_CODE_ROUTE = 'ABSENCE_VACANCY_DETAIL_ACCOUNTING_CODE_ROUTE' as const;
export const ABSENCE_SELECT_SUBSTITUTE_ROUTE = 'ABSENCE_SELECT_SUBSTITUTE_ROUTE' as const;
export const ABSENCE_SELECT_SUBSTITUTE_FILTERS_ROUTE = 'ABSENCE_SELECT_SUBSTITUTE_FILTERS_ROUTE' as const;

// Absence and vacancy entry
export const ADMIN_ADD_ROUTE = 'Add' as const;
/**
 * The value carries a suffix that the constant lacks.
 */
export const ADD_NEW = 'ADD_NEW_ROUTE' as const;
/**
 * Where openAbsence takes an administrator who names neither an absence nor an employee. With
 * either of them it goes to ABSENCE_CREATE_EDIT_FORM_ROUTE instead.
 */
export const CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE = 'CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE' as const;
/**
 * On iOS this is a step on the way and not the form itself: openAbsence and openVacancy both pass
 * through it, inside ADMIN_ADD_ROUTE, to the screen that they want. On the other look they leave
 * it out.
 */
export const CREATE_ABSENCE_FORM_ROUTE = 'CREATE_ABSENCE_FORM_ROUTE' as const;
/**
 * Its place depends on the look: on iOS a screen inside CREATE_ABSENCE_FORM_ROUTE, which receives
 * the vacancyId itself, otherwise a page of the shell.
 */
export const ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE = 'ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE' as const;
/**
 * Receives the vacancyId where ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE is a page. The two need
 * different names, as openVacancy addresses one inside the other.
 */
export const ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT = 'ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT' as const;
export const ADMIN_CREATE_VACANCY_EDIT_DAY = 'ADMIN_CREATE_VACANCY_EDIT_DAY' as const;
export const ADMIN_CREATE_VACANCY_EDIT_ACC_CODES = 'ADMIN_CREATE_VACANCY_EDIT_ACC_CODES' as const;
export const VACANCY_NOTES_ROUTE = 'VACANCY_NOTES_ROUTE' as const;
export const PREARRANGE_SUB_FOR_VACANCY_ROUTE = 'PREARRANGE_SUB_FOR_VACANCY_ROUTE' as const;
export const ASSIGN_SUB_FILTERS_ROUTE = 'ASSIGN_SUB_FILTERS_ROUTE' as const;
/**
 * The page that openAbsence opens for whoever does not work as an administrator, also while the
 * role is still unknown.
 */
export const EMPLOYEE_ABSENCE_ROUTE = 'EMPLOYEE_ABSENCE_ROUTE' as const;
/**
 * A step that openAbsence takes on iOS only, between EMPLOYEE_ABSENCE_ROUTE and the form.
 */
export const EMPLOYEE_CREATE_ABSENCE_ROUTE = 'EMPLOYEE_CREATE_ABSENCE_ROUTE' as const;

// Administrator home, tasks, approvals and verification
export const ADMIN_HOME_ROUTE = 'Home' as const;
export const ADMIN_HOME_TODAY_ROUTE = 'ADMIN_HOME_TODAY_ROUTE' as const;
export const ADMIN_HOME_FILTERS = 'ADMIN_HOME_FILTERS' as const;
export const ADMIN_HOME_FILTERS_POSITION = 'ADMIN_HOME_FILTERS_POSITION' as const;
export const ADMIN_HOME_FILTERS_LOCATION = 'ADMIN_HOME_FILTERS_LOCATION' as const;
export const ADMIN_TASKS_ROUTE = 'Tasks' as const;
export const ADMIN_TASKS_LIST = 'ADMIN_TASKS_LIST' as const;
export const ADMIN_APPROVAL = 'ADMIN_APPROVAL' as const;
export const ADMIN_APPROVAL_LIST = 'ADMIN_APPROVAL_LIST' as const;
export const ADMIN_APPROVAL_DETAILS = 'ADMIN_APPROVAL_DETAILS' as const;
export const VERIFY_ADMIN_ROUTE = 'VERIFY_ADMIN_ROUTE' as const;
export const VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE = 'VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE' as const;
export const VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE_ROOT = 'VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE_ROOT' as const;
export const VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE =
  'VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE' as const;
export const VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE = 'VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE' as const;

// Administrator people and check-in
export const ADMIN_PEOPLE_ROUTE_ADMIN = 'ADMIN_PEOPLE_ROUTE_ADMIN' as const;
export const ADMIN_PEOPLE = 'ADMIN_PEOPLE' as const;
export const ADMIN_PEOPLE_LIST_ROUTE = 'ADMIN_PEOPLE_LIST_ROUTE' as const;
export const PERSON_ROUTE = 'PERSON_ROUTE' as const;
export const PROFILE_FOR_SUBSTITUTES = 'PROFILE_FOR_SUBSTITUTES' as const;
export const PERSON_SUB_ALL_ASSIGNMENTS = 'PERSON_SUB_ALL_ASSIGNMENTS' as const;
export const PERSON_SUB_AVAILABLE_ASSIGNMENTS = 'PERSON_SUB_AVAILABLE_ASSIGNMENTS' as const;
export const PERSON_EMPLOYEE_ALL_ABSENCES = 'PERSON_EMPLOYEE_ALL_ABSENCES' as const;
export const ADMIN_EMPLOYEE_CHECK_IN_ROUTE = 'ADMIN_EMPLOYEE_CHECK_IN_ROUTE' as const;
export const ADMIN_EMPLOYEE_CHECK_IN = 'ADMIN_EMPLOYEE_CHECK_IN' as const;
export const ADMIN_EMPLOYEE_CHECK_IN_DETAIL = 'ADMIN_EMPLOYEE_CHECK_IN_DETAIL' as const;
export const ADMIN_EMPLOYEE_CHECK_IN_FILTERS_POSITION = 'ADMIN_EMPLOYEE_CHECK_IN_FILTERS_POSITION' as const;
export const ADMIN_EMPLOYEE_CHECK_IN_FILTERS_LOCATION = 'ADMIN_EMPLOYEE_CHECK_IN_FILTERS_LOCATION' as const;

// Time clock page, the classic clock's screens, presence check-in and barcode
export const CLOCK_STACK = 'CLOCK_STACK' as const;
export const CLOCK_MAIN = 'CLOCK_MAIN' as const;
export const CLOCK_LOCATION = 'CLOCK_LOCATION' as const;
export const CLOCK_JOB = 'CLOCK_JOB' as const;
export const CLOCK_COMMENT = 'CLOCK_COMMENT' as const;
export const CHECKIN_STACK = 'CHECKIN_STACK' as const;
export const MY_BARCODE_ROUTE = 'MY_BARCODE_ROUTE' as const;
export const MY_BARCODE = 'MY_BARCODE' as const;

// Classic timesheets
export const TIMESHEETS_SCREEN = 'TIMESHEETS_SCREEN' as const;
export const TIMESHEETS_SUMMARY_SCREEN = 'TIMESHEETS_SUMMARY_SCREEN' as const;
export const TIMESHEETS_DAY_SCREEN = 'TIMESHEETS_DAY_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_HISTORY_STACK = 'EMPLOYEE_TIMESHEETS_HISTORY_STACK' as const;
export const EMPLOYEE_TIMESHEETS_BY_YEAR_SCREEN_ROOT = 'EMPLOYEE_TIMESHEETS_BY_YEAR_SCREEN_ROOT' as const;
export const EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN = 'EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SUMMARY_SCREEN =
  'EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SUMMARY_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN =
  'EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN' as const;

// Timesheets of employees and substitutes
export const EMPLOYEE_TIMESHEETS_V2 = 'EMPLOYEE_TIMESHEETS_V2' as const;
/**
 * The V2 names differ from the classic ones throughout, so screens of both kinds can be registered
 * side by side.
 */
export const EMPLOYEE_TIMESHEETS_V2_LIST_SCREEN = 'EMPLOYEE_TIMESHEETS_V2_LIST_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN = 'EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN =
  'EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_V2_LOADING_SCREEN = 'EMPLOYEE_TIMESHEETS_V2_LOADING_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_V2_VIEW_SCREEN = 'EMPLOYEE_TIMESHEETS_V2_VIEW_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_V2_SUMMARY_SCREEN = 'EMPLOYEE_TIMESHEETS_V2_SUMMARY_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_V2_WARNING_SCREEN = 'EMPLOYEE_TIMESHEETS_V2_WARNING_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_V2_ENTRY_WARNING_SCREEN = 'EMPLOYEE_TIMESHEETS_V2_ENTRY_WARNING_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_V2_DAY_SCREEN = 'EMPLOYEE_TIMESHEETS_V2_DAY_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_V2_SHEET_COMMENTS_SCREEN = 'EMPLOYEE_TIMESHEETS_V2_SHEET_COMMENTS_SCREEN' as const;
export const EMPLOYEE_TIMESHEETS_V2_ENTRY_COMMENTS_SCREEN = 'EMPLOYEE_TIMESHEETS_V2_ENTRY_COMMENTS_SCREEN' as const;

// Administrator timesheet lists and time approval, classic
export const ADMIN_TIMESHEETS_STACK = 'ADMIN_TIMESHEETS_STACK' as const;
export const ADMIN_TIMESHEETS_LIST_SCREEN = 'ADMIN_TIMESHEETS_LIST_SCREEN' as const;
export const ADMIN_TIMESHEETS_LIST_FILTERS_SCREEN = 'ADMIN_TIMESHEETS_LIST_FILTERS_SCREEN' as const;
export const ADMIN_TIMESHEETS_LIST_LOCATIONS_SCREEN = 'ADMIN_TIMESHEETS_LIST_LOCATIONS_SCREEN' as const;
export const ADMIN_TIMESHEETS_LIST_POSITION_TYPES_SCREEN = 'ADMIN_TIMESHEETS_LIST_POSITION_TYPES_SCREEN' as const;
export const ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN = 'ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN' as const;
export const ADMIN_TIMESHEETS_LIST_BY_PERIOD_SUMMARY_SCREEN = 'ADMIN_TIMESHEETS_LIST_BY_PERIOD_SUMMARY_SCREEN' as const;
export const ADMIN_TIMESHEETS_LIST_BY_PERIOD_DAY_SCREEN = 'ADMIN_TIMESHEETS_LIST_BY_PERIOD_DAY_SCREEN' as const;
/**
 * The value has no "_STACK" at its end. It is also the beginning of other names here, which does
 * no harm as long as names are compared whole.
 */
export const ADMIN_APPROVE_TIME_STACK = 'ADMIN_APPROVE_TIME' as const;
/**
 * The value says "LIST" where the constant says "TIMESHEET_INBOX", so a search for one does not
 * find the other.
 */
export const ADMIN_APPROVE_TIME_TIMESHEET_INBOX_SCREEN = 'ADMIN_APPROVE_TIME_LIST_SCREEN' as const;
export const ADMIN_APPROVE_TIME_TIMESHET_SCREEN = 'ADMIN_APPROVE_TIME_TIMESHET_SCREEN' as const;

// Administrator timesheet lists and time approval, V2
export const ADMIN_TIMESHEETS_V2 = 'ADMIN_TIMESHEETS_V2' as const;
export const ADMIN_TIMESHEETS_V2_LIST_SCREEN = 'ADMIN_TIMESHEETS_V2_LIST_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_LIST_MAIN_SCREEN = 'ADMIN_TIMESHEETS_V2_LIST_MAIN_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_LIST_FILTERS_SCREEN = 'ADMIN_TIMESHEETS_V2_LIST_FILTERS_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_LIST_LOCATION_SCREEN = 'ADMIN_TIMESHEETS_V2_LIST_LOCATION_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_LIST_POSITION_TYPE_SCREEN = 'ADMIN_TIMESHEETS_V2_LIST_POSITION_TYPE_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_LIST_STATUS_SCREEN = 'ADMIN_TIMESHEETS_V2_LIST_STATUS_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_LIST_EXCEPTION_SCREEN = 'ADMIN_TIMESHEETS_V2_LIST_EXCEPTION_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN = 'ADMIN_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_LOADING_SCREEN = 'ADMIN_TIMESHEETS_V2_LOADING_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_VIEW_SCREEN = 'ADMIN_TIMESHEETS_V2_VIEW_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_SUMMARY_SCREEN = 'ADMIN_TIMESHEETS_V2_SUMMARY_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_WARNING_SCREEN = 'ADMIN_TIMESHEETS_V2_WARNING_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_ENTRY_WARNING_SCREEN = 'ADMIN_TIMESHEETS_V2_ENTRY_WARNING_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_DAY_SCREEN = 'ADMIN_TIMESHEETS_V2_DAY_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_SHEET_COMMENTS_SCREEN = 'ADMIN_TIMESHEETS_V2_SHEET_COMMENTS_SCREEN' as const;
export const ADMIN_TIMESHEETS_V2_ENTRY_COMMENTS_SCREEN = 'ADMIN_TIMESHEETS_V2_ENTRY_COMMENTS_SCREEN' as const;
export const ADMIN_APPROVE_TIME_V2 = 'ADMIN_APPROVE_TIME_V2' as const;
export const ADMIN_APPROVE_TIME_V2_INBOX_SCREEN = 'ADMIN_APPROVE_TIME_V2_INBOX_SCREEN' as const;
export const ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN = 'ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN' as const;

// Employee schedule, balances and substitute preferences
export const EMPLOYEE_SCHEDULE_ROUTE = 'EMPLOYEE_SCHEDULE_ROUTE' as const;
export const EMPLOYEE_SCHEDULE_ROUTE_ROOT = 'EMPLOYEE_SCHEDULE_ROUTE_ROOT' as const;
export const EMPLOYEE_SCHEDULE_MAIN_ROUTE = 'EMPLOYEE_SCHEDULE_MAIN_ROUTE' as const;
export const EMPLOYEE_PTO_BALANCES_STACK = 'EMPLOYEE_PTO_BALANCES_STACK' as const;
export const EMPLOYEE_PTO_BALANCES_SCREEN = 'EMPLOYEE_PTO_BALANCES_SCREEN' as const;
export const SUBSTITUTE_PREFS_STACK = 'SUBSTITUTE_PREFS_STACK' as const;
export const SUBSTITUTE_PREFS_MAIN_SCREEN = 'SUBSTITUTE_PREFS_MAIN_SCREEN' as const;
export const SUBSTITUTE_PREFS_ADD_SCREEN = 'SUBSTITUTE_PREFS_ADD_SCREEN' as const;

// Notifications, notification settings, bulletin board, profile and device settings
export const NOTIFICATIONS_ROUTE_ADMIN = 'NOTIFICATIONS_ROUTE_ADMIN' as const;
export const NOTIFICATIONS_ROUTE_EMPLOYEE = 'NOTIFICATIONS_ROUTE_EMPLOYEE' as const;
export const NOTIFICATIONS_ROUTE_SUB = 'NOTIFICATIONS_ROUTE_SUB' as const;
export const NOTIFICATIONS_LIST_ROUTE = 'NOTIFICATIONS_LIST_ROUTE' as const;
export const NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS = 'NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS' as const;
export const NOTIFICATION_SETTINGS_ROUTE_ADMIN = 'NOTIFICATION_SETTINGS_ROUTE_ADMIN' as const;
export const NOTIFICATION_SETTINGS_ROUTE_EMPLOYEE = 'NOTIFICATION_SETTINGS_ROUTE_EMPLOYEE' as const;
export const NOTIFICATION_SETTINGS_ROUTE_SUB = 'NOTIFICATION_SETTINGS_ROUTE_SUB' as const;
export const NOTIFICATIONS_SETTINGS_MAIN_ROUTE = 'NOTIFICATIONS_SETTINGS_MAIN_ROUTE' as const;
export const CHANGE_NOTIFICATIONS_ROUTE = 'CHANGE_NOTIFICATIONS_ROUTE' as const;
export const NOTIFICATION_SETTINGS_EDIT_SOUND = 'NOTIFICATION_SETTINGS_EDIT_SOUND' as const;
export const BULLETIN_BOARD_ADMIN = 'BULLETIN_BOARD_ADMIN' as const;
export const BULLETIN_BOARD_EMPLOYEE = 'BULLETIN_BOARD_EMPLOYEE' as const;
export const BULLETIN_BOARD_SUB = 'BULLETIN_BOARD_SUB' as const;
/**
 * A name of its own beside those of the three roles: opening it does not open any of theirs.
 */
export const BULLETIN_BOARD = 'BULLETIN_BOARD' as const;
export const BULLETIN_BOARD_SINGLE_POST_ROUTE = 'BULLETIN_BOARD_SINGLE_POST_ROUTE' as const;
export const PROFILE_ROUTE = 'Profile' as const;
export const EDIT_PROFILE_ROUTE = 'EDIT_PROFILE_ROUTE' as const;
export const DEVICE_SETTINGS_ROUTE = 'DEVICE_SETTINGS_ROUTE' as const;
export const DEVICE_SETTINGS_ROUTE_ROOT = 'DEVICE_SETTINGS_ROUTE_ROOT' as const;

// Videos, shown in several stacks
export const VIDEO_PLAYER_SCREEN = 'VIDEO_PLAYER_SCREEN' as const;

/**
 * A leaf is marked by true, and an object is a group with names of its own. Nothing else is
 * allowed, which lets nestedRoutes tell the two apart by a single comparison.
 */
type RouteShape = { readonly [key: string]: true | RouteShape };

/**
 * Repeats in types what nestedRoutes does with values: V2ClockRoutes.midFlow.idleSubstitute.none
 * has the type "V2ClockRoute.midFlow.idleSubstitute.none" and not just string. Each group also
 * gets a root with its own path. The two must be changed together, since the compiler does not
 * compare them.
 */
export type NestedRoutes<Root extends string, Shape extends RouteShape> = { readonly root: Root } & {
  readonly [Key in keyof Shape & string]: Shape[Key] extends RouteShape
    ? NestedRoutes<`${Root}.${Key}`, Shape[Key]>
    : `${Root}.${Key}`;
};

/** Names each leaf of a shape by its path: `{ day: { notes: true } }` under "Sheet" gives "Sheet.day.notes". */
export function nestedRoutes<const Root extends string, const Shape extends RouteShape>(
  root: Root,
  shape: Shape,
): NestedRoutes<Root, Shape> {
  // Goes down one level per call, with the path so far as the new root. For "Sheet" and { day: {
  // notes: true } }, day is a group, so the inner call gets "Sheet.day" and returns { notes:
  // "Sheet.day.notes", root: "Sheet.day" }.
  const entries = Object.entries(shape).map(([key, value]) => {
    const name = `${root}.${key}`;
    return [key, value === true ? name : nestedRoutes(name, value)];
  });
  // The root comes last and would replace an entry of that name, so no key of a shape may be
  // called root. Object.fromEntries gives any here, which is why a mismatch with the declared type
  // would go unnoticed.
  return { ...Object.fromEntries(entries), root };
}

/**
 * Shared by two groups of the V2 clock, whose names still differ because the path goes into them:
 * "V2ClockRoute.midFlow.employee.none" and "V2ClockRoute.midFlow.employeeAndSubstitute.none". A
 * step added here appears in both. Without `as const` the values would be of type boolean, which a
 * RouteShape does not accept.
 */
const employeeSteps = {
  none: true,
  corrections: true,
  selectingEmployee: true,
  selectingPosition: true,
  selectingJob: true,
  selectingLocation: true,
} as const;

/** The screens of the V2 clock, one for each of its states. */
export const V2ClockRoutes = nestedRoutes('V2ClockRoute', {
  loading: true,
  midFlow: {
    employee: employeeSteps,
    employeeAndSubstitute: { ...employeeSteps, selectingOrgAssignment: true },
    activeSubstitute: { none: true, corrections: true, selectingAssignment: true },
    idleSubstitute: { none: true, corrections: true },
  },
  confirmation: true,
  submitting: true,
  error: true,
});

/**
 * Unlike the names from nestedRoutes these carry no path, so "default" is distinct only within its
 * own navigator.
 */
export const CheckInRoutes = { default: 'default', locationSelection: 'locationSelection' } as const;

/**
 * Replaces the whole stack with a single route, which leaves nothing to go back to. A navigator
 * that does not know the name passes the action on to its parent, so it takes effect at the root
 * even when dispatched from deep inside. That works only while no nested navigator registers the
 * same name. The action is written out by hand because CommonActions is imported as a type.
 */
const resetTo = (name: string): CommonActions.Action => ({ type: 'RESET', payload: { index: 0, routes: [{ name }] } });

/**
 * A constant and not a function, as the action depends on nothing. It can be dispatched again and
 * again, and one route remains each time.
 */
export const mainRouteNavigationAction = resetTo(MAIN_ROUTE);
export const adminSelectRoleNavigationAction = resetTo(ADMIN_SELECT_ORG_USER_ROUTE);
export const adminLoginNavigationAction = resetTo(LOGIN_ROUTE);
