export { TimesheetV2Action, timesheetV2Reducer } from './machine';
