import { lazyPage } from '#/ui/lazyPage';

export { calendarReducer } from './calendar/calendar';
export { processMessageSaga } from './calendar/processMessageSaga';
export { trackAppState, trackAppStateSaga } from './calendar/trackAppStateSaga';
export { availJobFiltersReducer } from './list/availJobFilters';
export type { AcceptVacancyMutation, GetVacancyByIdForSubQuery } from './operations.generated';
export { AcceptVacancyText, DismissVacancyText, GetVacancyByIdForSubText } from './operations.generated';

export const JobsScreen = lazyPage(async () => (await import('./list/JobsScreen')).JobsScreen);
export const ScheduleScreen = lazyPage(async () => (await import('./schedule/ScheduleScreen')).ScheduleScreen);
