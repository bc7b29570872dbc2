import type { ApprovalStatus, DayPart, VacancyAvailability } from '#/core/api/schema.generated';
import type { CreateVacancyInitialParamsQuery, GetVacancyByIdQuery } from '../operations.generated';

type RowOf<Group extends { all: readonly unknown[] | null } | null> = NonNullable<
  NonNullable<NonNullable<Group>['all']>[number]
>;

export type SavedVacancy = NonNullable<NonNullable<GetVacancyByIdQuery['vacancy']>['byId']>;
export type SavedDetail = NonNullable<NonNullable<SavedVacancy['details']>[number]>;

export type PositionTypeOption = RowOf<CreateVacancyInitialParamsQuery['positionType']>;
export type LocationOption = RowOf<CreateVacancyInitialParamsQuery['location']>;
export type BellSchedule = NonNullable<NonNullable<LocationOption['workDaySchedules']>[number]>;
export type BellVariant = NonNullable<NonNullable<BellSchedule['variants']>[number]>;

/** What a list offers, and what is chosen from it. */
export interface Option {
  id: string;
  name: string | null;
}

export interface DayPartOption {
  id: DayPart;
  name: string;
}

/** An accounting code and its share in percent, which may be the text that is being typed. */
export interface AccCodeRow {
  id: string | null;
  name: string | null;
  allocation: number | string;
}

/** A local date-time of which only the time of day counts: a text with its offset, or a date. */
export type TimeOfDay = string | Date;

/** What holds for all days of a vacancy or, in an entry of `DATES`, for one. */
export interface DayValues {
  TIME?: DayPartOption;
  START_TIME?: TimeOfDay;
  END_TIME?: TimeOfDay;
  REASON?: Option;
  PAY_CODE?: Option;
  ACCOUNTING_CODE?: AccCodeRow[];
}

export interface VacancyFormDay extends DayValues {
  selected: true;
  /** Tells the day from the calendar's marks of days without work. */
  selectedByAdmin: true;
  /** Of a day that the server has. */
  id?: string;
  /** Further shifts of that day. The form can't show them: a save leaves them as they are. */
  otherShifts?: VacancyFormDay[];
  /** The bell schedule of a settled day, which keeps its own values also while the others are alike. */
  keptSchedule?: BellSchedule | null;
}

/** A candidate of the search, or the employee who has the saved vacancy: that one has no `employeeId`. */
export interface Substitute {
  id?: string;
  employeeId?: string;
  firstName: string;
  lastName: string;
  avatarThumbUrl?: string | null;
  formattedPhone?: string | null;
  email?: string | null;
  payCodeId?: string | null;
  isRejected?: boolean;
  /** Whether they were free when they were chosen. */
  levelAvailable?: VacancyAvailability | null;
}

/** A day as the server has it, for the rules of what may be done with it, and who has it. */
export type SavedDay = Pick<
  SavedDetail,
  | 'id'
  | 'startDate'
  | 'startTimeLocal'
  | 'verifiedAtUtc'
  | 'lockedForExtracts'
  | 'isClosed'
  | 'assignmentId'
  | 'assignment'
> & { isFilled: boolean };

/** Seconds from midnight. What nobody has chosen yet is missing. */
export interface WorkHours {
  startTime?: number;
  endTime?: number;
}

/** The kind of work, and the hours by day, that somebody was chosen for. */
export interface ChosenFor {
  /** The day on which they were chosen. */
  chosenOn: string;
  positionTypeId: string | undefined;
  locationId: string | undefined;
  hours: Record<string, WorkHours>;
}

export interface VacancyNotes {
  notesToReplacement?: string | null;
  adminOnlyNotes?: string | null;
}

/**
 * The vacancy that an administrator creates or changes, as all pages of the form share it. It is never changed in place:
 * whoever changes something sends a new one whole, by `updateVacancyAction`.
 */
export interface VacancyForm extends DayValues {
  POSITION_TYPE?: PositionTypeOption;
  VACANCY_TITLE?: string;
  CONTRACT?: Option;
  LOCATION?: LocationOption;
  BELL_SCHEDULE?: BellSchedule;
  /** By day, "yyyy-MM-dd", in their order. */
  DATES?: Record<string, VacancyFormDay>;
  /** True: the values of the form hold for every day. False: each day has its own. */
  SAME_FOR_ALL_DAYS?: boolean;
  /** The days had values of their own until one was added or taken off: turning the switch off brings them back. */
  isSetAside?: boolean;
  SUBSTITUTE?: Substitute;
  /** What the substitute of a new vacancy is known to be free for. Whatever else it has by now stays open. */
  chosenFor?: ChosenFor;
  NOTES?: VacancyNotes;

  /** The saved vacancy that is being changed. A new one has none until it is created. */
  id?: string;
  /** As which it was read: nobody else's later change is overwritten. */
  rowVersion?: string | null;
  isClosed?: boolean;
  approvalStatus?: ApprovalStatus | null;
  isApprovedForSubJobSearch?: boolean;
  details?: SavedDay[];
  /** Several substitutes share its days, or one day has several shifts: the web app can change what the form can't. */
  isComplex?: boolean;

  /** A new vacancy as it was last sent, and those that it must not be taken for. It stays when the vacancy is created. */
  sent?: { form: VacancyForm; before: readonly string[] };
  /** The write of this vacancy that isn't over yet, also when the form was left and opened again. */
  underWay?: Promise<void>;
  /** The id that the last save answered with. */
  createdVacancyId?: string;
}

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

/** A picker of the form or of a day's page. */
export type VacancyPicker = (typeof CREATE_VACANCY_PICKER_TYPES)[keyof typeof CREATE_VACANCY_PICKER_TYPES];
