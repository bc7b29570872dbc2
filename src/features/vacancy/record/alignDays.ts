import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import { changeDays, setApart } from './changes';
import type { DayValues, VacancyForm } from './VacancyForm';
import { keepsItsValues } from './valuesOn';

export const valueKeys = [
  'TIME',
  'START_TIME',
  'END_TIME',
  'REASON',
  'PAY_CODE',
  'ACCOUNTING_CODE',
] as const satisfies readonly (keyof DayValues)[];

/**
 * The form with its days in the shape that they have in `vacancy`, so that they can be compared: a day may have values of its
 * own in one and share them in the other, or be settled in one alone.
 */
export function alignDays(form: VacancyForm, vacancy: VacancyForm, answer: VacancyForm) {
  const { DATES: apart } = setApart(form);
  return changeDays(form, (day, date) => {
    const mine = vacancy.DATES?.[date];
    const settled = [answer.DATES?.[date], mine].find(keepsItsValues);
    const isAlone = mine ? 'REASON' in mine : vacancy.isSetAside;
    if (!settled && !isAlone) return day;
    return { ...(apart?.[date] ?? day), ...(settled && { keptSchedule: settled.keptSchedule }) };
  });
}

/** What was said of all days isn't meant for those that have been settled since: only what was said of one alone stays. */
export const leaveSettled = (vacancy: VacancyForm, answer: VacancyForm) =>
  changeDays(vacancy, (day, date) => {
    const settled = answer.DATES?.[date];
    if (!settled || !keepsItsValues(settled)) return day;
    if (keepsItsValues(day)) return { ...day, keptSchedule: settled.keptSchedule };
    const own = vacancy.SAME_FOR_ALL_DAYS ? [] : valueKeys.filter((key) => !isDeepEqual(day[key], vacancy[key]));
    return { ...settled, ...Object.fromEntries(own.map((key) => [key, day[key]])) };
  });
