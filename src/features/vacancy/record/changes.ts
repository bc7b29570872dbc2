import { listBellSchedules } from './listBellSchedules';
import { titleOf } from './titleOf';
import type { LocationOption, PositionTypeOption, VacancyForm } from './VacancyForm';

/** What a position type brings along. Without one, what depends on it goes too. */
export function setPositionType(
  vacancy: VacancyForm,
  positionType: PositionTypeOption | undefined,
  [location]: readonly LocationOption[],
): VacancyForm {
  const schedules = listBellSchedules(location);
  return {
    ...vacancy,
    POSITION_TYPE: positionType,
    PAY_CODE: positionType?.payCode ?? undefined,
    CONTRACT: positionType?.defaultContract ?? undefined,
    VACANCY_TITLE: positionType ? titleOf(positionType) : '',
    LOCATION: location,
    BELL_SCHEDULE: schedules.length === 1 ? schedules[0] : undefined,
  };
}

export const setLocation = (vacancy: VacancyForm, location: LocationOption | undefined): VacancyForm => ({
  ...vacancy,
  LOCATION: location,
  BELL_SCHEDULE: undefined,
});

/** Turned off, every day begins with what held for all. Turned on, the days keep theirs, which count no more. */
export function setSameForAllDays(vacancy: VacancyForm, isOn: boolean): VacancyForm {
  if (isOn || !vacancy.SAME_FOR_ALL_DAYS) return { ...vacancy, SAME_FOR_ALL_DAYS: isOn };
  const { TIME, START_TIME, END_TIME, REASON, PAY_CODE, ACCOUNTING_CODE, DATES = {} } = vacancy;
  const shared = { TIME, START_TIME, END_TIME, REASON, PAY_CODE, ACCOUNTING_CODE };
  return {
    ...vacancy,
    SAME_FOR_ALL_DAYS: false,
    DATES: Object.fromEntries(Object.entries(DATES).map(([date, day]) => [date, { ...day, ...shared }])),
  };
}

/** The substitute may have brought a pay code, which goes too. */
export const removeSubstitute = (vacancy: VacancyForm): VacancyForm => ({
  ...vacancy,
  SUBSTITUTE: undefined,
  PAY_CODE: vacancy.POSITION_TYPE?.payCode ?? undefined,
});
