import { DayPart } from '#/core/api/schema.generated';
import { listBellSchedules } from './listBellSchedules';
import { titleOf } from './titleOf';
import type {
  LocationOption,
  Option,
  PositionTypeOption,
  Substitute,
  VacancyForm,
  VacancyFormDay,
} from './VacancyForm';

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

/**
 * Turned off, every day begins with what held for all, or again with its own where the calendar alone had turned it on.
 * Turned on, the days keep theirs, which count no more.
 */
export function setSameForAllDays(vacancy: VacancyForm, isOn: boolean): VacancyForm {
  if (isOn || !vacancy.SAME_FOR_ALL_DAYS) return { ...vacancy, SAME_FOR_ALL_DAYS: isOn };
  const { TIME, START_TIME, END_TIME, REASON, PAY_CODE, ACCOUNTING_CODE, DATES = {}, isSetAside } = vacancy;
  // Of days that differ in their hours or codes, the form shows none for all until some are chosen.
  const share = (day: VacancyFormDay): VacancyFormDay => ({
    ...day,
    REASON,
    PAY_CODE,
    ...(TIME && { TIME, START_TIME, END_TIME }),
    ...(TIME?.id === DayPart.Hourly && {
      START_TIME: START_TIME ?? day.START_TIME,
      END_TIME: END_TIME ?? day.END_TIME,
    }),
    ...(ACCOUNTING_CODE && { ACCOUNTING_CODE }),
  });
  const keepsOwn = (day: VacancyFormDay) => isSetAside && 'REASON' in day;
  return {
    ...vacancy,
    SAME_FOR_ALL_DAYS: false,
    isSetAside: undefined,
    DATES: Object.fromEntries(Object.entries(DATES).map(([date, day]) => [date, keepsOwn(day) ? day : share(day)])),
  };
}

/** Each day with its own values, whether they differ or not. */
export const setApart = (vacancy: VacancyForm) => setSameForAllDays({ ...vacancy, isSetAside: undefined }, false);

/** Days are listed and sent in the order in which they stand here. */
export const sortCalendarDates = <Day>(dates: Readonly<Record<string, Day>>): Record<string, Day> =>
  Object.fromEntries(Object.entries(dates).sort(([a], [b]) => Number(a > b) - Number(a < b)));

/**
 * Who takes the vacancy, with the pay code that comes or goes with them. Where each day of a saved one has its own, the
 * form would have something to save that nobody sees.
 */
export const setSubstitute = (
  vacancy: VacancyForm,
  SUBSTITUTE: Substitute | undefined,
  payCode: Option | undefined,
): VacancyForm => ({
  ...vacancy,
  SUBSTITUTE,
  PAY_CODE: vacancy.id && !vacancy.SAME_FOR_ALL_DAYS ? vacancy.PAY_CODE : payCode,
});

export const removeSubstitute = (vacancy: VacancyForm) =>
  setSubstitute(vacancy, undefined, vacancy.POSITION_TYPE?.payCode ?? undefined);
