// The machine behind one timesheet: its states, what each accepts, and what its pages show. Pure functions, which neither
// draw nor ask the server.

export { findNotes } from './comments';
export {
  Connection,
  EntryId,
  LocalId,
  newLocalId,
  PartialDurationOrSpan,
} from './form/DayForm';
export { LONGEST_SHIFT } from './form/placeSpan';
export type { CurrentPayPeriod } from './payPeriod';
export { getHours } from './saving/timeEntryInputs';
export { findMissedBreaks } from './saving/validate';
export * from './selectors';
export { TimesheetV2Action } from './TimesheetV2Action';
export {
  isSameOpening,
  type LegalDisclaimer,
  MutationResult,
  type PayPeriod,
  type TimesheetNote,
  TimesheetV2State,
  type TimesheetView,
  type ValidationIssue,
  type ValidationReason,
} from './TimesheetV2State';
export { timesheetV2Reducer } from './timesheetV2Reducer';
