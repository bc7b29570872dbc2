import type { DayValues, VacancyForm, VacancyFormDay } from './VacancyForm';

/** Whether a day is settled: what is meant for all days leaves it as it is. */
export const keepsItsValues = (day: VacancyFormDay | undefined) => day?.keptSchedule !== undefined;

/** What holds on a day: what the form says for all of them, or its own. */
export function valuesOn(
  vacancy: VacancyForm,
  date: string,
  isSameForAllDays = vacancy.SAME_FOR_ALL_DAYS,
): DayValues | undefined {
  const day = vacancy.DATES?.[date];
  return isSameForAllDays && !keepsItsValues(day) ? vacancy : day;
}
