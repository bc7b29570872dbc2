// The machine behind one timesheet: its states, what each accepts, and what its pages show. Pure functions, which neither
// draw nor ask the server.

export { findNotes } from './comments';
export {
  Connection,
  type DayForm,
  EntryId,
  LocalId,
  newLocalId,
  PartialDurationOrSpan,
} from './form/DayForm';
export { type EntryTimeSetting, getEffectivePositions } from './form/timeSetting';
export { timeFromPartialDurationOrSpan } from './form/times';
export { type CurrentPayPeriod, getCurrentPayPeriod, isLockedStatus } from './payPeriod';
export { getHours } from './saving/timeEntryInputs';
export { findBreaksOutside } from './saving/validate';
export * from './selectors';
export { TimesheetV2Action } from './TimesheetV2Action';
export {
  type EntryCommentsState,
  type FocusedState,
  isSameOpening,
  type LegalDisclaimer,
  type LoadedState,
  MutationResult,
  type PayPeriod,
  type SummaryState,
  TimeLabel,
  type TimesheetNote,
  type TimesheetUser,
  TimesheetV2State,
  type TimesheetView,
  type ValidationIssue,
  type ValidationReason,
  type WriteFailure,
} from './TimesheetV2State';
export { timesheetV2Reducer } from './timesheetV2Reducer';
