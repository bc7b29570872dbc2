/*
 * Gathers what the rest of the app needs from timesheet review: two reducers and four stacks. The
 * reducers are exported directly and load with this module, whereas a stack's module is imported
 * inside the function given to lazyPage.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export { adminTimesheetsFiltersReducer } from './classic/filters/adminTimesheetsFilters';
export { adminTimesheetsV2ListReducer } from './list/adminTimesheetsV2List';

// Organisations keep their time in classic timesheets or in V2.
export const AdminApproveTimeStack = lazyPage(
  async () => (await import('./classic/AdminApproveTimeStack')).AdminApproveTimeStack,
);
/**
 * The loader picks the one named export out of the imported module, so renaming a stack means
 * changing both the import and the property read here.
 */
export const AdminTimesheetsStack = lazyPage(
  async () => (await import('./classic/AdminTimesheetsStack')).AdminTimesheetsStack,
);
export const AdminApproveTimeV2Stack = lazyPage(
  async () => (await import('./inbox/AdminApproveTimeV2Stack')).AdminApproveTimeV2Stack,
);
export const AdminTimesheetsV2Stack = lazyPage(
  async () => (await import('./list/AdminTimesheetsV2Stack')).AdminTimesheetsV2Stack,
);
