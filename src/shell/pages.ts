import { t } from '#/core/text';
import { notBuiltYet } from './notBuiltYet';

// The pages that the role tables of both looks name. A feature that is built takes the place of its line:
// `export { BulletinBoard } from '#/features/bulletin';`. It gives a `lazyPage`, so its code loads when it is first opened.

export { AvailabilityScreen } from '#/features/availability';
export { JobsScreen, ScheduleScreen } from '#/features/jobs';

export const AdminAbsence = notBuiltYet(t('createAbsence'));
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
export const BulletinBoard = notBuiltYet(t('bulletinBoard'));
export const CheckInStack = notBuiltYet(t('Check in'));
export const DeviceSettings = notBuiltYet(t('deviceSettings'));
export const EmployeeAbsence = notBuiltYet(t('createAbsence'));
export const EmployeePTOBalances = notBuiltYet(t('My PTO Balances'));
export const EmployeeSchedule = notBuiltYet(t('mySchedule'));
export const EmployeeTimesheetsHistoryStack = notBuiltYet(t('Timesheets'));
export const EmployeeTimesheetsV2Stack = notBuiltYet(t('Timesheets'));
export const MyBarcode = notBuiltYet(t('myBarcode'));
export const Notifications = notBuiltYet(t('notifications'));
export const NotificationSettings = notBuiltYet(t('notificationPreferences'));
export const ProfileStack = notBuiltYet(t('profile'));
export const SchoolPreferences = notBuiltYet(t('schoolPreferences'));
export const SubstitutePreferencesStack = notBuiltYet(t('Substitute Preferences'));
export const TimeClock = notBuiltYet(t('Time clock'));
