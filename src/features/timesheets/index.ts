export { TimesheetV2Action } from './timesheetV2Action';
