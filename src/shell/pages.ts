// The pages that the role tables of both looks name. Each is a `lazyPage`, so its code loads when it is first opened.

export { AdminAbsence, EmployeeAbsence } from '#/features/absence';
export { AdminTasks } from '#/features/adminTasks';
export { AdminApprovalStack } from '#/features/approvals';
export { AvailabilityScreen } from '#/features/availability';
export { EmployeePTOBalances } from '#/features/balances';
export { BulletinBoard } from '#/features/bulletin';
export { AdminEmployeeCheckInStack } from '#/features/checkIn';
export { EmployeeTimesheetsHistoryStack } from '#/features/classicTimesheets';
export { CheckInStack, MyBarcode, TimeClock } from '#/features/clock';
export { AdminHome } from '#/features/dailyReport';
export { DeviceSettings } from '#/features/deviceSettings';
export { EmployeeSchedule } from '#/features/employeeSchedule';
export { JobsScreen, ScheduleScreen } from '#/features/jobs';
export { NotificationSettings, Notifications } from '#/features/notifications';
export { AdminPeopleStack } from '#/features/people';
export { SubstitutePreferencesStack } from '#/features/preferredSubstitutes';
export { ProfileStack } from '#/features/profile';
export { SchoolPreferences } from '#/features/schoolPreferences';
export {
  AdminApproveTimeV2Stack,
  AdminTimesheetsStack,
  AdminTimesheetsV2Stack,
} from '#/features/timesheetReview';
export { EmployeeTimesheetsV2Stack } from '#/features/timesheets';
export { AdminVacancy } from '#/features/vacancy';
export { AdminVerify } from '#/features/verification';
