import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import { sortCalendarDates } from './changes';
import type { VacancyForm } from './VacancyForm';

/** What makes a vacancy a changed one. Who takes it is decided at once, and the rest can't change. */
const comparedKeys = [
  'LOCATION',
  'BELL_SCHEDULE',
  'TIME',
  'REASON',
  'DATES',
  'START_TIME',
  'END_TIME',
  'VACANCY_TITLE',
  'ACCOUNTING_CODE',
  'PAY_CODE',
  'SAME_FOR_ALL_DAYS',
  'NOTES',
] as const satisfies readonly (keyof VacancyForm)[];

const findChanged = (vacancy: VacancyForm, initial: VacancyForm) =>
  comparedKeys.filter((key) => !isDeepEqual(vacancy[key], initial[key]));

export const isUnchanged = (vacancy: VacancyForm, initial: VacancyForm) => findChanged(vacancy, initial).length === 0;

/** The ids that the server gave the days. A day that it doesn't have is a new one. */
export const giveDayIds = (
  vacancy: VacancyForm,
  idOf: (date: string, id?: string) => string | undefined,
): VacancyForm => ({
  ...vacancy,
  DATES:
    vacancy.DATES &&
    Object.fromEntries(Object.entries(vacancy.DATES).map(([date, day]) => [date, { ...day, id: idOf(date, day.id) }])),
});

/** The entries of `answer`, but mine where I have changed them since they were as in `initial`. */
function mergeEach<Entries extends object>(mine?: Entries, initial?: Entries, answer?: Entries): Entries {
  const merged = { ...answer, ...mine } as Entries;
  for (const key of Object.keys(merged) as (keyof Entries)[]) {
    const entry = isDeepEqual(mine?.[key], initial?.[key]) ? answer?.[key] : mine?.[key];
    if (entry === undefined) delete merged[key];
    else merged[key] = entry;
  }
  return merged;
}

/** The vacancy as the server has it now, with what somebody has changed since it was loaded as `initial`. */
export function takeAnswer(vacancy: VacancyForm, initial: VacancyForm, answer: VacancyForm): VacancyForm {
  const changed: Partial<VacancyForm> = Object.fromEntries(
    findChanged(vacancy, initial).map((key) => [key, vacancy[key]]),
  );
  // Somebody else may have changed another day, or the other note.
  if (changed.DATES) changed.DATES = sortCalendarDates(mergeEach(vacancy.DATES, initial.DATES, answer.DATES));
  if (changed.NOTES) changed.NOTES = mergeEach(vacancy.NOTES, initial.NOTES, answer.NOTES);
  // The search knows the picture of the one who was just assigned, the answer the address.
  const { SUBSTITUTE: assigned } = answer;
  const isSame = assigned?.id !== undefined && assigned.id === vacancy.SUBSTITUTE?.employeeId;
  const SUBSTITUTE = isSame ? { ...vacancy.SUBSTITUTE, ...assigned } : assigned;
  const { createdVacancyId, isSetAside } = vacancy;
  return giveDayIds(
    { ...answer, ...changed, SUBSTITUTE, createdVacancyId, isSetAside },
    (date) => answer.DATES?.[date]?.id,
  );
}
