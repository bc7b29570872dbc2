/*
 * Gathers what the rest of the app uses of the jobs feature: reducers, sagas, helpers, server
 * operations and screens. Sagas and helpers are exported directly and load with this module,
 * whereas screens go through lazyPage, each with a callback that imports its module.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export { calendarReducer } from './calendar/calendar';
export { getDeviceSettings, saveDeviceSettings } from './calendar/deviceSettings';
export { processMessageSaga } from './calendar/processMessageSaga';
export { restoreDeviceSettings } from './calendar/restoreDeviceSettings';
export { syncCalendar } from './calendar/syncCalendar';
export { trackAppState, trackAppStateSaga } from './calendar/trackAppStateSaga';
export { findInterest } from './findInterest';
export { getDistrictTitle } from './getDistrictTitle';
export { findOwnAssignment } from './job/findOwnAssignment';
export { nameAssignment, readOwnDays } from './job/readOwnDays';
export { availJobFiltersReducer } from './list/availJobFilters';
export {
  AcceptVacancy,
  DismissVacancy,
  GetAssignmentDays,
  GetSpecificAssignment,
  GetVacancyByIdForSub,
  type SubJobSearchQuery,
  useSubJobSearchQuery,
} from './operations.generated';
export { useAssignmentCancellationReasons } from './schedule/useAssignmentCancellationReasons';
export { useCancelAssignment } from './schedule/useCancelAssignment';
export type { EmployeeInfoProfile, LocationInfoProfile } from './school/profiles';

/** Asks whether to cancel an assignment. Mounted closed, it is there at once when it opens. */
export const CancelAssignment = lazyPage(async () => (await import('./schedule/CancelAssignment')).CancelAssignment);
/**
 * The import stands inside the callback, so this module doesn't load the screen by itself. A plain
 * re-export would pull the screen and its imports in at once. The callback also picks the named
 * export, as the imported module is an object and not the component.
 */
export const JobsScreen = lazyPage(async () => (await import('./list/JobsScreen')).JobsScreen);
export const ScheduleScreen = lazyPage(async () => (await import('./schedule/ScheduleScreen')).ScheduleScreen);
export const NotificationsAssignmentMultipleDays = lazyPage(
  async () => (await import('./schedule/NotificationsAssignmentMultipleDays')).NotificationsAssignmentMultipleDays,
);
export const InfoProfile = lazyPage(async () => (await import('./school/InfoProfile')).InfoProfile);
