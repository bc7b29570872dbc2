import type { UserInterfaceType } from '#/core/constants/interface';
import type { SchoolYear } from '#/core/organisation/SchoolYear';
import type { TokenSet } from '#/core/session/identity';
import type { OrgUser, UserAccess, UserPickerState, UserProfile, UserRecord } from '#/core/session/person';

/** A received push message, as far as the app reads it. */
export interface PushMessage {
  data?: { [key: string]: string | object };
}

/** A phone calendar that the app may write to. */
export interface DeviceCalendar {
  id: string;
  title?: string;
}

/** An event that the app wrote into the phone's calendar for one day of an assignment. */
export interface SavedCalendarEvent {
  eventId: string;
  assignmentId: string;
  calendarId: string;
  id: string;
}

// Session, sign-in and push: taken by the background workflows, sign-out by the whole store.

export const ON_AUTH_ACTION = 'ON_AUTH_ACTION' as const;
export const onAuthAction = () => ({ type: ON_AUTH_ACTION });

export const LOGIN_WITH_PASSWORD_ACTON = 'LOGIN_WITH_PASSWORD_ACTON' as const;
export const loginWithPasswordAction = (payload: {
  username: string;
  password: string;
  initialLink?: string | null;
}) => ({ type: LOGIN_WITH_PASSWORD_ACTON, payload });

export const SSO_EMAIL_AUTH_ACTION = 'SSO_EMAIL_AUTH_ACTION' as const;
export const ssoEmailAuth = (payload: { username: string; initialLink?: string | null }) => ({
  type: SSO_EMAIL_AUTH_ACTION,
  payload,
});

export const RESET_PASSWORD = 'RESET_PASSWORD' as const;
export const resetPassword = (payload: { email: string }) => ({ type: RESET_PASSWORD, payload });

export const REGISTER_FCM_DEVICE_ACTION = 'REGISTER_FCM_DEVICE_ACTION' as const;
export const registerFCMDevice = (userId: string, externalId: string | null | undefined) => ({
  type: REGISTER_FCM_DEVICE_ACTION,
  payload: { userId, externalId },
});

export const PROCESS_MESSAGE = 'PROCESS_MESSAGE' as const;
/** `onProcessed` is called at the end, whether or not anything came of the message. */
export const processMessage = (payload: { message: PushMessage; onProcessed?: () => void }) => ({
  type: PROCESS_MESSAGE,
  payload,
});

export const GO_TO_LOGIN_ACTION = 'GO_TO_LOGIN_ACTION' as const;

export const LOGOUT_ACTION = 'LOGOUT_ACTION' as const;
export const logoutAction = () => ({ type: LOGOUT_ACTION });

// The `auth` slice.

export const UPDATE_AUTH_CREDENTIALS_ACTION = 'UPDATE_AUTH_CREDENTIALS_ACTION' as const;
export const updateAuthCredentialsAction = (payload: TokenSet) => ({ type: UPDATE_AUTH_CREDENTIALS_ACTION, payload });

export const UPDATE_AUTH_REFRESH_TOKEN_ACTION = 'UPDATE_AUTH_REFRESH_TOKEN_ACTION' as const;
export const updateAuthRefreshTokenAction = (payload: string | undefined) => ({
  type: UPDATE_AUTH_REFRESH_TOKEN_ACTION,
  payload,
});

export const SET_SIGNING_OUT = 'SET_SIGNING_OUT' as const;
/** The person wishes to leave: an app that ends meanwhile signs them out at its next start. */
export const setSigningOut = (payload: boolean) => ({ type: SET_SIGNING_OUT, payload });

// The `user` slice.

export const UPDATE_USER_ACTION = 'UPDATE_USER_ACTION' as const;
export const updateUserAction = (payload: UserProfile | null) => ({ type: UPDATE_USER_ACTION, payload });

export const UPDATE_USER_ACCESS_ACTION = 'UPDATE_USER_ACCESS_ACTION' as const;
export const updateUserAccessAction = (payload: UserAccess) => ({ type: UPDATE_USER_ACCESS_ACTION, payload });

export const UPDATE_USER_INTERFACE_TYPE_ACTION = 'UPDATE_USER_INTERFACE_TYPE_ACTION' as const;
export const updateUserInterfaceTypeAction = (payload: UserInterfaceType | null) => ({
  type: UPDATE_USER_INTERFACE_TYPE_ACTION,
  payload,
});

export const UPDATE_AVAILABLE_ITERFACE_TYPES_ACTION = 'UPDATE_AVAILABLE_ITERFACE_TYPES_ACTION' as const;
export const updateAvailableInterfaceTypesAction = (payload: UserInterfaceType[]) => ({
  type: UPDATE_AVAILABLE_ITERFACE_TYPES_ACTION,
  payload,
});

export const TOGGLE_UI_TYPE_PICKER_ACTION = 'TOGGLE_UI_TYPE_PICKER_ACTION' as const;
export const toggleUiTypePickerAction = (payload: UserPickerState) => ({ type: TOGGLE_UI_TYPE_PICKER_ACTION, payload });

export const SELECT_ORG_USER_ACTION = 'SELECT_USER_ORG_ACTION' as const;
export const selectOrgUserAction = (payload: OrgUser | null) => ({ type: SELECT_ORG_USER_ACTION, payload });

export const SELECT_ORG_USER_EXTERNAL_ID_ACTION = 'SELECT_ORG_USER_EXTERNAL_ID_ACTION' as const;
export const selectOrgUserExternalIdAction = (payload: string | null | undefined) => ({
  type: SELECT_ORG_USER_EXTERNAL_ID_ACTION,
  payload,
});

export const SET_USER_ID = 'SET_USER_ID' as const;
export const setUserId = (payload: string) => ({ type: SET_USER_ID, payload });

export const UPDATE_ADMIN_ORG_USERS_LIST = 'UPDATE_ADMIN_ORG_USERS_LIST' as const;
export const updateAdminOrgUsersList = (payload: OrgUser[]) => ({ type: UPDATE_ADMIN_ORG_USERS_LIST, payload });

export const TAKE_MEMBERSHIPS = 'TAKE_MEMBERSHIPS' as const;
/** All memberships of the person, as the server has them now. */
export const takeMemberships = (payload: OrgUser[]) => ({ type: TAKE_MEMBERSHIPS, payload });

export const UPDATE_USER_APP_RATING = 'UPDATE_USER_APP_RATING' as const;
export const updateUserAppRating = () => ({ type: UPDATE_USER_APP_RATING });

export const POPULATE_IMPERSONATED_USER_DATA = 'POPULATE_IMPERSONATED_USER_DATA' as const;
export const populateImpersonatedUserData = (payload: UserRecord) => ({
  type: POPULATE_IMPERSONATED_USER_DATA,
  payload,
});

export const SET_ACTING_USER_ID = 'SET_ACTING_USER_ID' as const;
export const setActingUserId = (payload: number | null) => ({ type: SET_ACTING_USER_ID, payload });
export const resetActingUserId = () => setActingUserId(null);

/** Sent by nobody: acting as another user ends with `resetActingUserId`. The absence engine still answers it. */
export const RESET_ACTING_USER_ID = 'RESET_ACTING_USER_ID' as const;

// The `ui` slice.

export const REFETCH_JOBS_LIST = 'REFETCH_JOBS_LIST' as const;
export const refetchJobsList = (payload: boolean) => ({ type: REFETCH_JOBS_LIST, payload });

export const REFETCH_JOB_LIST_ON_NOTIFICATION_RECEIVE = 'REFETCH_JOB_LIST_ON_NOTIFICATION_RECEIVE' as const;
export const refetchJobListOnNotificationReceive = (payload: boolean) => ({
  type: REFETCH_JOB_LIST_ON_NOTIFICATION_RECEIVE,
  payload,
});

/** Sent by nobody yet; the choice is stored all the same. */
export const SET_SHOW_ACKNOWLEDGED = 'SET_SHOW_ACKNOWLEDGED' as const;

// The `schoolYears` slice.

export const SET_SCHOOL_YEARS = 'SET_SCHOOL_YEARS' as const;
export const setSchoolYearsAction = (payload: SchoolYear[] | null | undefined) => ({ type: SET_SCHOOL_YEARS, payload });

// The `calendar` slice.

export const SAVE_CALENDAR_EVENTS_IDS = 'SAVE_CALENDAR_EVENTS_IDS' as const;
export const saveCalendarEventsIds = (payload: SavedCalendarEvent[]) => ({ type: SAVE_CALENDAR_EVENTS_IDS, payload });

export const REMOVE_CALENDAR_EVENT_ID = 'REMOVE_CALENDAR_EVENT_ID' as const;
export const removeCalendarEventId = (payload: Pick<SavedCalendarEvent, 'assignmentId'>) => ({
  type: REMOVE_CALENDAR_EVENT_ID,
  payload,
});

export const REMOVE_CALENDAR_EVENT_IDS = 'REMOVE_CALENDAR_EVENT_IDS' as const;
export const removeCalendarEventIds = (payload: Pick<SavedCalendarEvent, 'assignmentId'>[]) => ({
  type: REMOVE_CALENDAR_EVENT_IDS,
  payload,
});

export const SET_CALENDAR_ACCESS_GRANTED = 'SET_CALENDAR_ACCESS_GRANTED' as const;
export const setCalendarAccessGranted = (payload: boolean) => ({ type: SET_CALENDAR_ACCESS_GRANTED, payload });

export const SET_AVAILABLE_CALENDARS = 'SET_AVAILABLE_CALENDARS' as const;
export const setAvailableCalendars = (calendars: DeviceCalendar[], updateSelectedCalendar: boolean) => ({
  type: SET_AVAILABLE_CALENDARS,
  calendars,
  updateSelectedCalendar,
});

export const SET_SELECTED_CALENDAR = 'SET_SELECTED_CALENDAR' as const;
export const setSelectedCalendar = (payload: string) => ({ type: SET_SELECTED_CALENDAR, payload });

export const SET_REMINDER_CALENDAR_VALUE = 'SET_REMINDER_CALENDAR_VALUE' as const;
export const setReminderCalendarValue = (payload: string) => ({ type: SET_REMINDER_CALENDAR_VALUE, payload });

// Slices whose records only their features know: a reducer names the record by
// `ReturnType<typeof updateVacancyAction<Vacancy>>`.

export const DISMISS_VACANCY = 'DISMISS_VACANCY' as const;
export const dismissVacancy = (payload: string) => ({ type: DISMISS_VACANCY, payload });

export const UPDATE_AVAIL_JOB_FILTERS = 'UPDATE_AVAIL_JOB_FILTERS' as const;
export const updateAvailJobFiltersAction = <Filters>(payload: Filters) => ({ type: UPDATE_AVAIL_JOB_FILTERS, payload });

export const UPDATE_AVAIL_JOB_RAW_FILTERS = 'UPDATE_AVAIL_JOB_RAW_FILTERS' as const;
export const updateAvailJobRawFiltersAction = <Filters>(payload: Filters) => ({
  type: UPDATE_AVAIL_JOB_RAW_FILTERS,
  payload,
});

export const UPDATE_VACANCY = 'UPDATE_VACANCY' as const;
export const updateVacancyAction = <Vacancy>(payload: Vacancy) => ({ type: UPDATE_VACANCY, payload });

export const SET_VACANCY_NOTES = 'SET_VACANCY_NOTES' as const;

export const SET_VACANCY_INITIAL_STATE = 'SET_VACANCY_INITIAL_STATE' as const;
export const setVacancyInitialState = () => ({ type: SET_VACANCY_INITIAL_STATE });

export const SET_INITIAL_EDITING_VACANCY = 'SET_INITIAL_EDITING_VACANCY' as const;
export const setInitialEditingVacancyAction = <Vacancy>(payload: Vacancy) => ({
  type: SET_INITIAL_EDITING_VACANCY,
  payload,
});

export const UPDATE_ASSIGN_SUB_FILTERS = 'UPDATE_ASSIGN_SUB_FILTERS' as const;
export const updateAsignSubFiltersAction = <Filters>(payload: Filters) => ({
  type: UPDATE_ASSIGN_SUB_FILTERS,
  payload,
});

export const UPDATE_ADMIN_HOME_FILTERS_ACTION = 'UPDATE_ADMIN_HOME_FILTERS_ACTION' as const;
export const updateAdminHomeFiltersAction = <Filters>(payload: Filters) => ({
  type: UPDATE_ADMIN_HOME_FILTERS_ACTION,
  payload,
});

export const UPDATE_ADMIN_HOME_RAW_FILTERS_ACTION = 'UPDATE_ADMIN_HOME_RAW_FILTERS_ACTION' as const;
export const updateAdminHomeRawFilters = <Filters>(payload: Filters) => ({
  type: UPDATE_ADMIN_HOME_RAW_FILTERS_ACTION,
  payload,
});

export const UPDATE_ADMIN_HOME_FILTERS_BOTH_DATES = 'UPDATE_ADMIN_HOME_FILTERS_BOTH_DATES' as const;
export const updateAdminHomeBothDatesAction = (payload: string) => ({
  type: UPDATE_ADMIN_HOME_FILTERS_BOTH_DATES,
  payload,
});

export const UPDATE_ADMIN_HOME_FILTERS_BOTH_STATUS = 'UPDATE_ADMIN_HOME_FILTERS_BOTH_STATUS' as const;
export const updateAdminHomeFiltersBothStatusAction = <Status>(payload: Status) => ({
  type: UPDATE_ADMIN_HOME_FILTERS_BOTH_STATUS,
  payload,
});

export const RESET_ALL_ADMIN_HOME_FILTERS = 'RESET_ALL_ADMIN_HOME_FILTERS' as const;
export const resetAllAdminHomeFilters = () => ({ type: RESET_ALL_ADMIN_HOME_FILTERS });

export const UPDATE_ADMIN_TIMESHEETS_FILTERS = 'UPDATE_ADMIN_TIMESHEETS_FILTERS' as const;
export const updateAdminTimesheetsFiltersAction = <Filters>(payload: Filters) => ({
  type: UPDATE_ADMIN_TIMESHEETS_FILTERS,
  payload,
});

export const UPDATE_ADMIN_TIMESHEETS_RAW_FILTERS = 'UPDATE_ADMIN_TIMESHEETS_RAW_FILTERS' as const;
export const updateAdminTimesheetsRawFiltersAction = <Filters>(payload: Filters) => ({
  type: UPDATE_ADMIN_TIMESHEETS_RAW_FILTERS,
  payload,
});

export const UPDATE_TIMEENTRIES_ACTION = 'UPDATE_TIMEENTRIES_ACTION' as const;
export const updateTimeentriesAction = <TimeEntries>(payload: TimeEntries) => ({
  type: UPDATE_TIMEENTRIES_ACTION,
  payload,
});
