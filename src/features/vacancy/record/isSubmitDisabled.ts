import { DayPart } from '#/core/api/schema.generated';
import { dayPartToSeconds } from './times';
import type { VacancyForm } from './VacancyForm';

/** Whether a write is under way, or something is missing that the server needs. */
export function isSubmitDisabled(isBusy: boolean, vacancy: VacancyForm | undefined) {
  if (isBusy || !vacancy) return true;
  const { SAME_FOR_ALL_DAYS, TIME, START_TIME, END_TIME } = vacancy;
  const needed = [
    vacancy.POSITION_TYPE,
    vacancy.VACANCY_TITLE,
    vacancy.CONTRACT,
    vacancy.LOCATION,
    vacancy.BELL_SCHEDULE,
    Object.keys(vacancy.DATES ?? {}).length,
    vacancy.REASON,
    !SAME_FOR_ALL_DAYS || TIME,
    !SAME_FOR_ALL_DAYS || TIME?.id !== DayPart.Hourly || (START_TIME && END_TIME),
  ];
  return !needed.every(Boolean);
}

/** The first day that is to last some hours, but nobody has said which. */
export const findDayWithoutHours = (vacancy: VacancyForm) =>
  Object.keys(vacancy.DATES ?? {}).find((date) => {
    const { startTime, endTime } = dayPartToSeconds(vacancy, date);
    return startTime === undefined || endTime === undefined;
  });
