import { lazyPage } from '#/ui/page/lazyPage';

export { calendarReducer } from './calendar/calendar';
export { getDeviceSettings, saveDeviceSettings } from './calendar/deviceSettings';
export { processMessageSaga } from './calendar/processMessageSaga';
export { restoreDeviceSettings } from './calendar/restoreDeviceSettings';
export { addCalendarEvents } from './calendar/syncCalendar';
export { trackAppState, trackAppStateSaga } from './calendar/trackAppStateSaga';
export { findOwnAssignment } from './job/findOwnAssignment';
export { availJobFiltersReducer } from './list/availJobFilters';
export {
  AcceptVacancy,
  DismissVacancy,
  GetMobileEmployeeSchedulePageInfo,
  GetVacancyByIdForSub,
} from './operations.generated';
export { useAssignmentCancellationReasons } from './schedule/useAssignmentCancellationReasons';

export const JobsScreen = lazyPage(async () => (await import('./list/JobsScreen')).JobsScreen);
export const ScheduleScreen = lazyPage(async () => (await import('./schedule/ScheduleScreen')).ScheduleScreen);
export const NotificationsAssignmentMultipleDays = lazyPage(
  async () => (await import('./schedule/NotificationsAssignmentMultipleDays')).NotificationsAssignmentMultipleDays,
);
