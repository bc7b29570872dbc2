import { lazyPage } from '#/ui/page/lazyPage';

export { TimesheetV2Action, timesheetV2Reducer } from './machine';

export const EmployeeTimesheetsV2Stack = lazyPage(
  async () => (await import('./EmployeeTimesheetsV2Stack')).EmployeeTimesheetsV2Stack,
);
