/*
 * Declares the records that the selectors fill and the pages read; nothing here runs. A sheet is
 * made of weeks and these of days, while an open day lists the ids of its entries, whose details
 * are selected one by one. Pages get names and permissions ready to show and needn't look into the
 * state.
 */
import type { TimeEntryStatus, TimeSheetStatus } from '#/core/api/schema.generated';
import type { Connection, EntryId, LocalId, PartialDurationOrSpan } from '../form/DayForm';
import type { CurrentPayPeriod } from '../payPeriod';

// What the pages show. Times are hours unless said otherwise.

export type TimesheetFlag = 'absence' | 'overtime';

export interface OverviewDay {
  date: Date;
  totalPaidTime: number;
  flags: TimesheetFlag[];
  /** The titles of its warnings. */
  exceptions: string[];
  /**
   * Says only that shifts are scheduled. Together with no time entries it marks a day that the
   * schedule might fill.
   */
  hasExpectedShifts: boolean;
  hasTimeEntries: boolean;
}

export interface OverviewWeek {
  startDate: Date;
  /** The sixth day after the start, also where the pay period ends earlier. */
  endDate: Date;
  totalPaidTime: number;
  days: OverviewDay[];
}

export interface TimesheetOverview {
  period: CurrentPayPeriod;
  name: string;
  totalPaidTime: number;
  flags: TimesheetFlag[];
  /**
   * Counts the warnings of the sheets and of their entries together.
   */
  exceptionCount: number;
  /**
   * Covers the notes on the sheets, with additions and deletions under way already counted;
   * comments on entries are not included.
   */
  commentCount: number;
  weeks: OverviewWeek[];
  canSubmitTimesheet: boolean;
  /**
   * Also true while days filled from the schedule are being saved.
   */
  isSubmitting: boolean;
  /** Days as "yyyy-MM-dd". */
  autoFillableDays?: string[];
}

export interface TimesheetSummary {
  period: CurrentPayPeriod;
  totalPaidTime: number;
  totalUnpaidTime: number;
  scheduledTime: number;
  regularTime: number;
  overTime: number;
  doubleTime: number;
  compTime?: number;
  workTime: number;
  absenceTime: number;
  holidayTime: number;
  payDates: { date: Date; totalPaidTime: number; status: TimeSheetStatus | null }[];
  positions: { name: string; jobs: { name: string; time: number }[] }[];
}

export interface ExceptionItem {
  date: Date;
  title: string;
  message: string;
}

export interface CommentItem {
  commentId: LocalId;
  name: string;
  contents: string;
  timestamp?: Date;
  canBeEdited: boolean;
  canBeDeleted: boolean;
  adminOnly: boolean;
}

export interface DayDetails {
  day: Date;
  period: CurrentPayPeriod;
  formState: 'hasChanges' | 'clean';
  totalPaidTime: number;
  scheduledTime: number;
  exceptionCount: number;
  entryIds: EntryId[];
  canAddEntries: boolean;
  showQuickFill: boolean;
  isSaving: boolean;
}

/** Minutes as the organisation keeps them. */
export type SnapFunction = (minutes: number) => number;

export interface PositionInformationNames {
  positionId: string;
  positionName: string;
  locationName: string;
  /**
   * Missing for a scheduled shift of an assignment. Where it is present, id and name can still be
   * empty.
   */
  job?: { id: string; name: string };
  snapDuration: SnapFunction;
  snapStartTime: SnapFunction;
  snapEndTime: SnapFunction;
}

export interface EditingPermissions {
  time: boolean;
  breaks: boolean;
  positionInfo: boolean;
  comments: boolean;
  delete: boolean;
}

export interface EntryDetails {
  id: EntryId;
  /**
   * The assignment or absence that the entry belongs to, if there is one.
   */
  attachedTo?: Connection;
  /** Minutes, like all times of an entry. */
  time: PartialDurationOrSpan;
  /**
   * Start of the scheduled shift in minutes since midnight, missing when there is no shift or it
   * has no start.
   */
  defaultStart?: number;
  defaultEnd?: number;
  positionInformation?: PositionInformationNames;
  breaks: { id: LocalId; time: PartialDurationOrSpan }[];
  allowMultipleBreaks: boolean;
  commentCount: number;
  /** Only for a saved entry without unsaved changes. */
  status?: TimeEntryStatus;
  editingPermissions: EditingPermissions;
}

export interface PickerOption {
  /**
   * For a position this joins the position id and the location id with a comma; for a job it is
   * the job id alone.
   */
  id: string;
  title: string;
  /**
   * The name of the location, or empty for a job.
   */
  text: string;
}
