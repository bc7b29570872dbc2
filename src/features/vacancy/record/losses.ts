import { isSettled } from '#/core/access/isSettled';
import { listNewHours } from './chosenFor';
import { listLeftDays } from './holdings';
import { dayPartToSeconds } from './times';
import type { SavedDay, VacancyForm } from './VacancyForm';
import { valuesOn } from './valuesOn';

/** What a save takes from substitutes. */
export interface Losses {
  takenOff: readonly SavedDay[];
  /** They aren't free for all of what these days have become. */
  busy: readonly SavedDay[];
}

/** The filled days that the next save takes off. */
export function listTakenOff(vacancy: VacancyForm) {
  const left = listLeftDays(vacancy);
  return (vacancy.details ?? []).filter((day) => day.assignment && !left.includes(day));
}

/** The saved days to come that get hours which they didn't have when somebody took them, or will have. */
export const listAddedWork = (vacancy: VacancyForm, initial: VacancyForm) =>
  Object.entries(vacancy.DATES ?? {}).flatMap(([date, { id }]) => {
    const day = vacancy.details?.find((one) => one.id === id);
    if (!day || isSettled(day) || !initial.DATES?.[date]) return [];
    const added = listNewHours(dayPartToSeconds(initial, date), dayPartToSeconds(vacancy, date));
    return added.length > 0 ? [{ day, work: added.map((hours) => ({ date, ...hours })) }] : [];
  });

/** Of these saved days, those whose pay code nobody has changed in the form. */
export const listUnpaid = (days: readonly SavedDay[], vacancy: VacancyForm, initial: VacancyForm) =>
  days.flatMap(({ id, startDate }) => {
    const [mine, before] = [vacancy, initial].map((form) => valuesOn(form, startDate ?? '')?.PAY_CODE?.id);
    return mine === before ? id : [];
  });

export type AddedWork = ReturnType<typeof listAddedWork>;
