import { lazyPage } from '#/ui/page/lazyPage';

export { writesUnderWay } from './day/saving/writesUnderWay';
export { timesheetReducer, updateTimeentriesAction } from './day/timeEntries';

// The timesheet of one pay period. The classic clock and the administrators' lists hold it, too.
export const TimesheetsByPeriod = lazyPage(
  async () => (await import('./period/TimesheetsByPeriod')).TimesheetsByPeriod,
);
export const TimesheetsSummary = lazyPage(async () => (await import('./summary/TimesheetsSummary')).TimesheetsSummary);
export const TimesheetsDay = lazyPage(async () => (await import('./day/TimesheetsDay')).TimesheetsDay);

export const EmployeeTimesheetsHistoryStack = lazyPage(
  async () => (await import('./history/EmployeeTimesheetsHistoryStack')).EmployeeTimesheetsHistoryStack,
);
