import { t } from '#/core/text';
import { notBuiltYet } from '#/ui/page/notBuiltYet';

// The pages that the role tables of both looks name. A feature that is built takes the place of its line:
// `export { BulletinBoard } from '#/features/bulletin';`. It gives a `lazyPage`, so its code loads when it is first opened.

export { AdminAbsence, EmployeeAbsence } from '#/features/absence';
export { AvailabilityScreen } from '#/features/availability';
export { CheckInStack, MyBarcode, TimeClock } from '#/features/clock';
export { DeviceSettings } from '#/features/deviceSettings';
export { JobsScreen, ScheduleScreen } from '#/features/jobs';
export { ProfileStack } from '#/features/profile';
export { SchoolPreferences } from '#/features/schoolPreferences';
export const AdminApprovalStack = notBuiltYet(t('Approve'));
export const AdminApproveTimeV2Stack = notBuiltYet(t('Approve'));
export const AdminEmployeeCheckInStack = notBuiltYet(t('Employee Check-In'));
export const AdminHome = notBuiltYet(t('home'));
export const AdminPeopleStack = notBuiltYet(t('people'));
export const AdminTasks = notBuiltYet(t('tasks'));
export const AdminTimesheetsStack = notBuiltYet(t('Timesheets'));
export const AdminTimesheetsV2Stack = notBuiltYet(t('Timesheets'));
export const AdminVacancy = notBuiltYet(t('createVacancy'));
export const AdminVerify = notBuiltYet(t('Verify'));
export { EmployeePTOBalances } from '#/features/balances';
export { BulletinBoard } from '#/features/bulletin';
export { EmployeeTimesheetsHistoryStack } from '#/features/classicTimesheets';
export { EmployeeSchedule } from '#/features/employeeSchedule';
export { NotificationSettings, Notifications } from '#/features/notifications';
export { SubstitutePreferencesStack } from '#/features/preferredSubstitutes';
export { EmployeeTimesheetsV2Stack } from '#/features/timesheets';
