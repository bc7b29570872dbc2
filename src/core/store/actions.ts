/*
 * Names the store's actions and builds them, grouped by the part of the store that takes them. The
 * creators only make plain records; nothing changes until one is dispatched and a reducer or
 * workflow answers its type. The type strings are literal types through `as const`, which lets a
 * reducer such as `userReducer` build a union from the creators' return types and narrow the
 * payload in each case.
 */
import type { UserInterfaceType } from '#/core/constants/interface';
import type { SchoolYear } from '#/core/organisation/SchoolYear';
import type { TokenSet } from '#/core/session/identity';
import type { OrgUser, UserAccess, UserPickerState, UserProfile, UserRecord } from '#/core/session/person';

/** A received push message, as far as the app reads it. */
export interface PushMessage {
  /**
   * A value may be a string or an object, so a reader has to check which before using it.
   */
  data?: { [key: string]: string | object };
}

/** A phone calendar that the app may write to. */
export interface DeviceCalendar {
  id: string;
  title?: string;
}

// Taken by the background workflows, sign-out by the whole store.

export const REGISTER_FCM_DEVICE_ACTION = 'REGISTER_FCM_DEVICE_ACTION' as const;
/**
 * The external ID may be missing and is passed on as it came.
 */
export const registerFCMDevice = (userId: string, externalId: string | null | undefined) => ({
  type: REGISTER_FCM_DEVICE_ACTION,
  payload: { userId, externalId },
});

/**
 * The payload can hold a function, so this action doesn't survive being written out as JSON.
 */
export const PROCESS_MESSAGE = 'PROCESS_MESSAGE' as const;
/** `onProcessed` is called at the end, whether or not anything came of the message. */
export const processMessage = (payload: { message: PushMessage; onProcessed?: () => void }) => ({
  type: PROCESS_MESSAGE,
  payload,
});

export const LOGOUT_ACTION = 'LOGOUT_ACTION' as const;
export const logoutAction = () => ({ type: LOGOUT_ACTION });

// The `auth` slice.

export const UPDATE_AUTH_CREDENTIALS_ACTION = 'UPDATE_AUTH_CREDENTIALS_ACTION' as const;
/**
 * Takes the whole token set, whereas `updateAuthRefreshTokenAction` takes the refresh token alone.
 */
export const updateAuthCredentialsAction = (payload: TokenSet) => ({ type: UPDATE_AUTH_CREDENTIALS_ACTION, payload });

export const UPDATE_AUTH_REFRESH_TOKEN_ACTION = 'UPDATE_AUTH_REFRESH_TOKEN_ACTION' as const;
/**
 * The token may be undefined. `useGetUser` goes by whether `state.auth.refreshToken` is there, and
 * asks for nobody without it.
 */
export const updateAuthRefreshTokenAction = (payload: string | undefined) => ({
  type: UPDATE_AUTH_REFRESH_TOKEN_ACTION,
  payload,
});

export const SET_SIGNING_OUT = 'SET_SIGNING_OUT' as const;
/** The person wishes to leave: an app that ends meanwhile signs them out at its next start. */
export const setSigningOut = (payload: boolean) => ({ type: SET_SIGNING_OUT, payload });

// The `user` slice.

export const UPDATE_USER_ACTION = 'UPDATE_USER_ACTION' as const;
/**
 * `followServer` sends this before `takeMemberships`; the profile alone changes neither the roles
 * nor the selected membership.
 */
export const updateUserAction = (payload: UserProfile | null) => ({ type: UPDATE_USER_ACTION, payload });

export const UPDATE_USER_ACCESS_ACTION = 'UPDATE_USER_ACCESS_ACTION' as const;
/**
 * Takes no null, unlike `updateUserAction`: it can replace the access but not clear it.
 */
export const updateUserAccessAction = (payload: UserAccess) => ({ type: UPDATE_USER_ACCESS_ACTION, payload });

export const UPDATE_USER_INTERFACE_TYPE_ACTION = 'UPDATE_USER_INTERFACE_TYPE_ACTION' as const;
/**
 * Null takes the role away, which `followServer` reads as none chosen yet.
 */
export const updateUserInterfaceTypeAction = (payload: UserInterfaceType | null) => ({
  type: UPDATE_USER_INTERFACE_TYPE_ACTION,
  payload,
});

export const UPDATE_AVAILABLE_ITERFACE_TYPES_ACTION = 'UPDATE_AVAILABLE_ITERFACE_TYPES_ACTION' as const;
/**
 * Replaces the list as given, whereas `takeMemberships` derives it from the memberships.
 */
export const updateAvailableInterfaceTypesAction = (payload: UserInterfaceType[]) => ({
  type: UPDATE_AVAILABLE_ITERFACE_TYPES_ACTION,
  payload,
});

export const TOGGLE_UI_TYPE_PICKER_ACTION = 'TOGGLE_UI_TYPE_PICKER_ACTION' as const;
/**
 * Open state and type are stored together, so closing the picker also overwrites its type.
 */
export const toggleUiTypePickerAction = (payload: UserPickerState) => ({ type: TOGGLE_UI_TYPE_PICKER_ACTION, payload });

/**
 * The string has another word order than the constant's name, so compare with the constant and not
 * with a string typed from its name.
 */
export const SELECT_ORG_USER_ACTION = 'SELECT_USER_ORG_ACTION' as const;
/**
 * Null is a real choice: `move` sends it when the person is to work in no single membership. The
 * external ID has an action of its own.
 */
export const selectOrgUserAction = (payload: OrgUser | null) => ({ type: SELECT_ORG_USER_ACTION, payload });

export const SELECT_ORG_USER_EXTERNAL_ID_ACTION = 'SELECT_ORG_USER_EXTERNAL_ID_ACTION' as const;
/**
 * The reducer stores undefined as null.
 */
export const selectOrgUserExternalIdAction = (payload: string | null | undefined) => ({
  type: SELECT_ORG_USER_EXTERNAL_ID_ACTION,
  payload,
});

export const SET_USER_ID = 'SET_USER_ID' as const;
export const setUserId = (payload: string) => ({ type: SET_USER_ID, payload });

export const UPDATE_ADMIN_ORG_USERS_LIST = 'UPDATE_ADMIN_ORG_USERS_LIST' as const;
/**
 * The reducer stores this list unfiltered, so the caller picks out the administrator's
 * memberships; `takeMemberships` does that itself.
 */
export const updateAdminOrgUsersList = (payload: OrgUser[]) => ({ type: UPDATE_ADMIN_ORG_USERS_LIST, payload });

/**
 * Roles, administrator's list and selected record change in one step, so no subscriber sees them
 * disagree.
 */
export const TAKE_MEMBERSHIPS = 'TAKE_MEMBERSHIPS' as const;
/** All memberships of the person, as the server has them now. */
export const takeMemberships = (payload: OrgUser[]) => ({ type: TAKE_MEMBERSHIPS, payload });

export const UPDATE_USER_APP_RATING = 'UPDATE_USER_APP_RATING' as const;
export const updateUserAppRating = () => ({ type: UPDATE_USER_APP_RATING });

export const POPULATE_IMPERSONATED_USER_DATA = 'POPULATE_IMPERSONATED_USER_DATA' as const;
/**
 * Replaces the user ID, role, selected membership, external ID and both lists at once. Whom the
 * administrator acts as is stored separately, by `setActingUserId`.
 */
export const populateImpersonatedUserData = (payload: UserRecord) => ({
  type: POPULATE_IMPERSONATED_USER_DATA,
  payload,
});

export const SET_ACTING_USER_ID = 'SET_ACTING_USER_ID' as const;
/**
 * A number, while `setUserId` takes a string, so the two can't be compared with `===` unconverted.
 */
export const setActingUserId = (payload: number | null) => ({ type: SET_ACTING_USER_ID, payload });
/**
 * Clears the acting ID alone; what `populateImpersonatedUserData` put into the slice stays until
 * other actions replace it.
 */
export const resetActingUserId = () => setActingUserId(null);

/** Sent by nobody: acting as another user ends with `resetActingUserId`. The absence machine still answers it. */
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
/**
 * Accepts null and undefined, so that an optional list can be handed on unchecked.
 */
export const setSchoolYearsAction = (payload: SchoolYear[] | null | undefined) => ({ type: SET_SCHOOL_YEARS, payload });

// The `calendar` slice.

export const SET_CALENDAR_ACCESS_GRANTED = 'SET_CALENDAR_ACCESS_GRANTED' as const;
export const setCalendarAccessGranted = (payload: boolean) => ({ type: SET_CALENDAR_ACCESS_GRANTED, payload });

export const SET_AVAILABLE_CALENDARS = 'SET_AVAILABLE_CALENDARS' as const;
/**
 * Both values sit on the action itself and not under `payload`, so a reducer has to read them
 * there.
 */
export const setAvailableCalendars = (calendars: DeviceCalendar[], updateSelectedCalendar: boolean) => ({
  type: SET_AVAILABLE_CALENDARS,
  calendars,
  updateSelectedCalendar,
});

export const SET_SELECTED_CALENDAR = 'SET_SELECTED_CALENDAR' as const;
/**
 * Takes a string, not a `DeviceCalendar`.
 */
export const setSelectedCalendar = (payload: string) => ({ type: SET_SELECTED_CALENDAR, payload });

export const SET_REMINDER_CALENDAR_VALUE = 'SET_REMINDER_CALENDAR_VALUE' as const;
export const setReminderCalendarValue = (payload: string) => ({ type: SET_REMINDER_CALENDAR_VALUE, payload });

// The `vacancy` slice.

export const SET_VACANCY_INITIAL_STATE = 'SET_VACANCY_INITIAL_STATE' as const;
export const setVacancyInitialState = () => ({ type: SET_VACANCY_INITIAL_STATE });
