// The state machine of the V2 clock: pure functions, which neither draw nor ask the server.

export * from './clockReducer';
export * from './clockTypes';
export type {
  CorrectionEntry,
  CorrectionState,
  IrrecoverableError,
  RecoverableError,
} from './corrections';
export {
  type CheckInRecord,
  type ClockStatusRecord,
  type CorrectableTimeEntry,
  getRelevantStatus,
} from './currentClock';
/** The choices of somebody who is both, with the questions that its pages ask. */
export * as employeeAndSubstituteFlow from './employeeAndSubstituteFlow';
export * as employeeFlow from './employeeFlow';
export type { FlowState } from './flowState';
export type { KindOf } from './mapStatesToActions';
export {
  autoFillCurrentAssignment,
  type CollectedInformation,
  getPositionsWithDisabledStatus,
  ipIsValidFor,
} from './selection';
export * from './selectors';
export type {
  AssignmentItem,
  ClockAssignment,
  ClockEmployee,
  ClockPosition,
  ClockSubstitute,
  CompletedServerData,
  EmployeeMembership,
  EmployeeServerData,
  SubstituteMembership,
  UserData,
} from './serverData';
export * as substituteFlow from './substituteFlow';
export { findSubstituteWork } from './substituteWork';
