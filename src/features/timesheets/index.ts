/*
 * Gathers what the timesheets feature offers to the rest of the app; helpers, hooks and the
 * reducer are exported directly, the two stacks by way of lazyPage.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export { tzFreeFormat } from './frame/formatters';
export { adminTimesheetRoutes } from './frame/timesheetRoutes';
export { composeTimesheetV2DateTitle, getSharedListInformation } from './list/listInformation';
export { settleLeftSave } from './loading/settleLeftSave';
export { useOpenSheet } from './loading/useOpenSheet';
export { useSendFresh } from './loading/useSendFresh';
export { TimesheetV2Action, timesheetV2Reducer } from './machine';
export { useGetPagedTimeSheetListQuery } from './operations.generated';

/**
 * The import stays inside the function, so the stack's module is asked for only when that runs. A
 * static import would load it together with this index.
 */
export const EmployeeTimesheetsV2Stack = lazyPage(
  async () => (await import('./EmployeeTimesheetsV2Stack')).EmployeeTimesheetsV2Stack,
);
/** One timesheet, for whoever may look at it. */
export const SingleTimesheetStack = lazyPage(async () => (await import('./SingleTimesheetStack')).SingleTimesheetStack);
