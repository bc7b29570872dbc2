import type { LocationOption } from './VacancyForm';

export const listBellSchedules = (location: LocationOption | undefined) =>
  location?.workDaySchedules?.filter((schedule) => schedule !== null) ?? [];
