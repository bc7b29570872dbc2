import { listOpenHours } from '#/core/access/listOpenHours';
import { getToday } from '#/core/time/onNewDay';
import { dayPartToSeconds } from './times';
import type { ChosenFor, VacancyForm, WorkHours } from './VacancyForm';

const DAY = 24 * 3600;

/** What somebody is chosen for who is chosen now. */
export const describeWork = (vacancy: VacancyForm): ChosenFor => ({
  chosenOn: getToday(),
  positionTypeId: vacancy.POSITION_TYPE?.id,
  locationId: vacancy.LOCATION?.id,
  hours: Object.fromEntries(Object.keys(vacancy.DATES ?? {}).map((date) => [date, dayPartToSeconds(vacancy, date)])),
});

/** The hours of a day that it didn't have before. */
export const listNewHours = (before: WorkHours | undefined, now: WorkHours): WorkHours[] =>
  listOpenHours(before && toSpan(before), toSpan(now)).map(({ start, end }) => ({
    startTime: start,
    endTime: end % DAY,
  }));

/** Midnight, which is 0, can be the end. Whose hours nobody has chosen yet may last all day. */
const toSpan = ({ startTime = 0, endTime = DAY }: WorkHours) => ({ start: startTime, end: endTime || DAY });

export const isOfOneKind = (one: ChosenFor, other: ChosenFor) =>
  one.positionTypeId === other.positionTypeId && one.locationId === other.locationId;

/**
 * The work of a new vacancy that its substitute wasn't chosen for, which stays open, and the days that are theirs as they
 * are.
 */
export function splitWork(vacancy: VacancyForm, today = getToday()) {
  const work = describeWork(vacancy);
  const { SUBSTITUTE, chosenFor = work } = vacancy;
  const isSameKind = isOfOneKind(chosenFor, work);
  const open = Object.entries(work.hours).flatMap(([date, now]) => {
    const before = SUBSTITUTE && isSameKind ? chosenFor.hours[date] : undefined;
    return listNewHours(before, now).map((hours) => ({ date, ...hours }));
  });
  // Whether they came on a day that has passed since then, nobody knows yet.
  const isMissed = (date: string) => SUBSTITUTE !== undefined && chosenFor.chosenOn <= date && date < today;
  const isOpen = (date: string) => isMissed(date) || open.some((part) => part.date === date);
  const dates = Object.keys(work.hours);
  return {
    work,
    isSameKind,
    open: open.filter(({ date }) => !isMissed(date)),
    openDates: dates.filter(isOpen),
    theirs: dates.filter((date) => !isOpen(date)),
  };
}
