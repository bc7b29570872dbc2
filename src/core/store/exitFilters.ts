import { scopedVariant } from './scopedVariant';

// Sent when a page is opened from the menu: it shows its list, also when its filters were left open.

export const TIMESHEET_LIST_SCOPE = '@admin-timesheet-list';
export const CHECK_IN_LIST_SCOPE = '@admin-employee-check-in-list';

export const { exitFilters: exitTimesheetFilters } = scopedVariant(TIMESHEET_LIST_SCOPE, { exitFilters: {} });
export const { exitFilters: exitCheckInFilters } = scopedVariant(CHECK_IN_LIST_SCOPE, { exitFilters: {} });
