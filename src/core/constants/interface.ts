import type { CheckInStatus } from '#/core/api/schema.generated';

// The interface's own enumerations. Some values are stored on the phone or name a field of the server.

type ValueOf<T> = T[keyof T];

/** The role in which the interface runs. */
export const UserInterfaceType = {
  ADMIN_TYPE: 'ADMIN_TYPE',
  SUBSTITUTE_TYPE: 'SUBSTITUTE_TYPE',
  EMPLOYEE_TYPE: 'EMPLOYEE_TYPE',
} as const;
export type UserInterfaceType = ValueOf<typeof UserInterfaceType>;

/** Where the message of an error banner comes from. */
export const ErrorType = {
  CustomError: 'CustomError',
  GraphqlError: 'GraphqlError',
  SaveCalendarEvent: 'SaveCalendarEvent',
} as const;
export type ErrorType = ValueOf<typeof ErrorType>;

/** The keys of the administrator home's filters. */
export const HOME_FILTERS = {
  DATE: 'DATE',
  STATUS: 'STATUS',
  LOCATIONS: 'LOCATIONS',
  POSITION_TYPES: 'POSITION_TYPES',
  SHOW_ABSENCES: 'SHOW_ABSENCES',
  SHOW_VACANCIES: 'SHOW_VACANCIES',
} as const;
export type HOME_FILTERS = ValueOf<typeof HOME_FILTERS>;

export const TIMESHEETS_FILTERS = {
  SCHOOL_YEAR: 'SCHOOL_YEAR',
  PAY_PERIOD: 'PAY_PERIOD',
  LOCATIONS: 'LOCATIONS',
  POSITION_TYPES: 'POSITION_TYPES',
} as const;
export type TIMESHEETS_FILTERS = ValueOf<typeof TIMESHEETS_FILTERS>;

/** The keys of the filters with which a substitute is searched. */
export const ASSIGN_SUBSTITUTE_FILTERS = {
  QUALIFIED: 'QUALIFIED',
  AVAILABLE: 'AVAILABLE',
  FAVOURITES: 'FAVORITES',
} as const;
export type ASSIGN_SUBSTITUTE_FILTERS = ValueOf<typeof ASSIGN_SUBSTITUTE_FILTERS>;

export const AVAIL_JOB_PREFERENCES_FILTERS = {
  INVALID: 'INVALID',
  SHOW_FAVORITES: 'SHOW_FAVORITES',
  SHOW_FAVORITES_AND_DEFAULT: 'SHOW_FAVORITES_AND_DEFAULT',
  SHOW_ALL: 'SHOW_ALL',
} as const;
export type AVAIL_JOB_PREFERENCES_FILTERS = ValueOf<typeof AVAIL_JOB_PREFERENCES_FILTERS>;

/** The pickers of a substitute's availability, and the keys of what was picked. */
export const PICKER_TYPES = {
  DATE_FROM: 'DATE_FROM',
  DATE_TO: 'DATE_TO',
  AVAILABILITY_TYPE: 'AVAILABILITY_TYPE',
  TIME: 'TIME',
} as const;
export type PICKER_TYPES = ValueOf<typeof PICKER_TYPES>;

/** The pickers of the vacancy form, and the keys of what was chosen. */
export const CREATE_VACANCY_PICKER_TYPES = {
  POSITION_TYPE: 'POSITION_TYPE',
  CONTRACT: 'CONTRACT',
  LOCATION: 'LOCATION',
  BELL_SCHEDULE: 'BELL_SCHEDULE',
  DATES: 'DATES',
  REASON: 'REASON',
  ACCOUNTING_CODE: 'ACCOUNTING_CODE',
  PAY_CODE: 'PAY_CODE',
  FEATURE_FLAG: 'FEATURE_FLAG',
  TIME: 'TIME',
  SAME_FOR_ALL_DAYS: 'SAME_FOR_ALL_DAYS',
  SUBSTITUTE: 'SUBSTITUTE',
  VACANCY_TITLE: 'VACANCY_TITLE',
  START_TIME: 'START_TIME',
  END_TIME: 'END_TIME',
  NOTES: 'NOTES',
} as const;
export type CREATE_VACANCY_PICKER_TYPES = ValueOf<typeof CREATE_VACANCY_PICKER_TYPES>;

export const PickerSelectorType = {
  ROLE: 'ROLE',
  ORG: 'ORG',
} as const;
export type PickerSelectorType = ValueOf<typeof PickerSelectorType>;

/** The fields of a classic timesheet's entry, by the names that its editor uses. */
export const TIMEENTRY_PARAMS = {
  id: 'id',
  rowVersion: 'rowVersion',
  location: 'location',
  position: 'position',
  startTime: 'effectiveStart',
  endTime: 'effectiveEnd',
  breakDuration: 'effectiveBreakDuration',
  job: 'job',
  notes: 'notes',
} as const;
export type TIMEENTRY_PARAMS = ValueOf<typeof TIMEENTRY_PARAMS>;

export const TIMEENTRY_TIMEPROPS = {
  effectiveStart: 'effectiveStart',
  effectiveEnd: 'effectiveEnd',
  scheduledStart: 'scheduledStart',
  scheduledEnd: 'scheduledEnd',
  breakDuration: 'effectiveBreakDuration',
} as const;
export type TIMEENTRY_TIMEPROPS = ValueOf<typeof TIMEENTRY_TIMEPROPS>;

/** The two lists of an employee's substitute preferences. */
export const MEMBERS_STATUSES = {
  FAVOURITES: 'favoriteSubstituteMembers',
  BLOCKED: 'blockedSubstituteMembers',
} as const;
export type MEMBERS_STATUSES = ValueOf<typeof MEMBERS_STATUSES>;

export const UserNotificationType = {
  ReceiveInAppNotifications: 'receiveInAppNotifications',
  ReceiveEmailNotifications: 'receiveEmailNotifications',
  ReceiveSmsNotifications: 'receiveSmsNotifications',
} as const;
export type UserNotificationType = ValueOf<typeof UserNotificationType>;

/** The preference that the sound editor writes. */
export const EDIT_SOUND_MODE = {
  DEFAULT_SOUND: 'mobileAppDefaultSound',
  NEW_ASSIGNMENT_SOUND: 'mobileAppAvailableAssignmentSound',
} as const;
export type EDIT_SOUND_MODE = ValueOf<typeof EDIT_SOUND_MODE>;

/** The notification sounds by file name. */
export const SOUND_NAMES: Readonly<Record<string, string>> = {
  default: 'Device default',
  'alarma.mp3': 'Alarma',
  'alarm_frenzy.mp3': 'Frenzy',
  'jingle_bells_sms.mp3': 'Jingle Bells',
  'metallic.mp3': 'Metallic',
  'open_your_eyes_and_see.mp3': 'Open Your Eyes',
  'brellan_w446.mp3': 'Brellan 446',
  'brellan_w453.mp3': 'Brellan 453',
  'piece_of_cake.mp3': 'Piece of Cake',
  'pluck.mp3': 'Pluck',
  'serious_strike.mp3': 'Serious Strike',
};

/** What is said of a person's check-in. */
export const CHECKED_IN_STATUS: Record<CheckInStatus | 'UNKNOWN', string> = {
  ABSENCE: 'Absent',
  CHECKED_IN: 'Checked In',
  CHECKED_IN_UNSCHEDULED: 'Checked In (Unscheduled)',
  INVALID: 'Invalid',
  MISSING: 'Missing',
  NOT_CHECKED_IN: 'Not Checked In',
  UNKNOWN: 'Cannot determine',
};

/** The keys of the daily report's sections. */
export const DetailPropTypes = {
  Unfilled: 'Unfilled',
  Filled: 'Filled',
  NoSubRequired: 'NoSubRequired',
  Closed: 'Closed',
  All: 'All',
} as const;
export type DetailPropTypes = ValueOf<typeof DetailPropTypes>;

/** The names of the daily report's sections, which are also the values of its status filter. */
export const DetailTypes = {
  Unfilled: 'Unfilled',
  Filled: 'Filled',
  NoSubRequired: 'No sub required',
  Closed: 'Closed',
  All: 'All',
} as const;
export type DetailTypes = ValueOf<typeof DetailTypes>;

export const SchoolStatus = {
  Favorites: 'favorites',
  Hidden: 'hidden',
} as const;
export type SchoolStatus = ValueOf<typeof SchoolStatus>;

export const schoolStatusArray = [
  { value: SchoolStatus.Favorites, label: 'Favorites' },
  { value: SchoolStatus.Hidden, label: 'Hidden' },
] as const;
