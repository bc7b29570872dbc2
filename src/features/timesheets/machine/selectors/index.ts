export { selectCanAddComment, selectComments } from './comments';
export { selectDay } from './day';
export {
  selectEntry,
  selectIsEntered,
  selectJobOptions,
  selectNight,
  selectPositionOptions,
  selectSavedInstead,
  selectTimeSetting,
} from './entry';
export { selectExceptions, selectTimeEntries, selectTimesheetV2Overview } from './overview';
export * from './providers';
export type * from './records';
export {
  selectCanAddEntries,
  selectCanEditTimeEntry,
  selectCanSubmitTimesheet,
  selectClosedEdits,
  selectCurrentPayPeriod,
  selectDisableAutoSubmit,
  selectEffectivePositions,
  selectEmployeeAutoFill,
  selectSubstituteAutoFill,
  selectTimesheetUser,
  selectUserPermissions,
} from './rights';
export {
  selectActingUser,
  selectCommentTimesheet,
  selectFocusedTimesheet,
  selectHasUnsavedDay,
  selectLoadedTimesheet,
  selectUnfocusedTimesheet,
  selectWriteFailure,
} from './states';
export { selectSummary } from './summary';
export { makeSnapFunction } from './validTimes';
