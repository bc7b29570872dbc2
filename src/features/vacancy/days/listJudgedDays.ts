import { format } from 'date-fns';
import type { JudgedDay } from '#/core/access/allowedActions';
import { convertStringToDate } from '../record/times';
import type { VacancyForm } from '../record/VacancyForm';

/** The days by which the rules judge what may be done: those of the server or, as it has none yet, those of the form. */
export function listJudgedDays(vacancy: VacancyForm): JudgedDay[] {
  if (vacancy.id) return vacancy.details ?? [];
  return Object.entries(vacancy.DATES ?? {}).map(([date, day]) => {
    const { START_TIME } = vacancy.SAME_FOR_ALL_DAYS ? vacancy : day;
    const time = START_TIME && convertStringToDate(START_TIME);
    return { startTimeLocal: time ? `${date} ${format(time, 'HH:mm')}` : date };
  });
}
