import type { Dispatch } from 'redux';
import { CalendarDayType, DayPart } from '#/core/api/schema.generated';
import { readDate } from '#/core/time/dates';
import type { DayMark } from '#/ui/calendar/Day';
import { keepWorkedDays, meanWorkedDays, sortCalendarDates } from '../record/changes';
import { standsAlone } from '../record/holdings';
import type { VacancyForm, VacancyFormDay } from '../record/VacancyForm';
import { updateVacancyAction } from '../record/vacancyReducer';
import type { InitialParams } from '../server/useInitialParamsCreateVacancy';

/** A day of the vacancy, or one on which nobody works. */
export type MarkedDate = VacancyFormDay | (DayMark & { selectedByAdmin: false; type: CalendarDayType | null });

type Press = {
  markedDates: Readonly<Record<string, MarkedDate>>;
  day: { dateString: string };
  dispatch: Dispatch;
  vacancy: VacancyForm;
  /** The days of the vacancy as it was loaded. */
  savedDates?: VacancyForm['DATES'];
  initialParams: Pick<InitialParams, 'REASON' | 'TIME'>;
  earliestDateToAdd?: Date;
};

/** Adds the day that was tapped to the vacancy, or takes it off. From then on all days are alike. */
export function onCalendarDayPress({
  markedDates,
  day: { dateString },
  dispatch,
  vacancy,
  savedDates,
  initialParams,
  earliestDateToAdd,
}: Press) {
  const mark = markedDates[dateString];
  if (mark && 'type' in mark && mark.type === CalendarDayType.NonWorkDay) return;
  if (earliestDateToAdd && readDate(dateString) < earliestDateToAdd) return;

  const isProlonged = !savedDates?.[dateString] && standsAlone(dateString, vacancy.details);
  const { [dateString]: removed, ...others } = (isProlonged ? keepWorkedDays(vacancy) : vacancy).DATES ?? {};
  // Put back, a saved day is the same one: as a new day it would lose its substitute.
  const added = savedDates?.[dateString] ?? ({ selected: true, selectedByAdmin: true } as const);
  const record: VacancyForm = {
    ...vacancy,
    DATES: sortCalendarDates(removed ? others : { ...others, [dateString]: added }),
    SAME_FOR_ALL_DAYS: true,
    isSetAside: vacancy.isSetAside || vacancy.SAME_FOR_ALL_DAYS === false || undefined,
    REASON: vacancy.REASON ?? initialParams.REASON[0],
    TIME: vacancy.TIME ?? initialParams.TIME.find(({ id }) => id === DayPart.FullDay),
  };
  dispatch(updateVacancyAction(isProlonged && removed ? meanWorkedDays(record, savedDates) : record));
}
