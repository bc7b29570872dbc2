import { DayPart } from '#/core/api/schema.generated';
import { compareTexts } from '#/core/utils/lists';
import { describeWork, isOfOneKind, splitWork } from './chosenFor';
import { listBellSchedules } from './listBellSchedules';
import { titleOf } from './titleOf';
import type {
  ChosenFor,
  DayValues,
  LocationOption,
  Option,
  PositionTypeOption,
  SavedDay,
  Substitute,
  VacancyForm,
  VacancyFormDay,
} from './VacancyForm';
import { keepsItsValues } from './valuesOn';

export const changeDays = (
  form: VacancyForm,
  change: (day: VacancyFormDay, date: string) => VacancyFormDay,
): VacancyForm => ({
  ...form,
  DATES: form.DATES && Object.fromEntries(Object.entries(form.DATES).map(([date, day]) => [date, change(day, date)])),
});

/** With that pay code on every day, also on those that have their own. */
function payAllDays(vacancy: VacancyForm, paid: Pick<DayValues, 'PAY_CODE'>): VacancyForm {
  const haveOwn = vacancy.SAME_FOR_ALL_DAYS === false || vacancy.isSetAside;
  const pay = (day: VacancyFormDay) => (keepsItsValues(day) ? day : { ...day, ...paid });
  return { ...(haveOwn ? changeDays(vacancy, pay) : vacancy), ...paid };
}

/** What a position type brings along. Without one, what depends on it goes too. */
export function setPositionType(
  vacancy: VacancyForm,
  positionType: PositionTypeOption | undefined,
  [location]: readonly LocationOption[],
): VacancyForm {
  const schedules = listBellSchedules(location);
  const changed = {
    ...vacancy,
    POSITION_TYPE: positionType,
    CONTRACT: positionType?.defaultContract ?? undefined,
    VACANCY_TITLE: positionType ? titleOf(positionType) : '',
    LOCATION: location,
    BELL_SCHEDULE: schedules.length === 1 ? schedules[0] : undefined,
  };
  return payAllDays(changed, { PAY_CODE: positionType?.payCode ?? undefined });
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
  const { TIME, START_TIME, END_TIME, REASON, PAY_CODE, ACCOUNTING_CODE, isSetAside } = vacancy;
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
  const keepsOwn = (day: VacancyFormDay) => keepsItsValues(day) || (isSetAside && 'REASON' in day);
  const apart = { ...vacancy, SAME_FOR_ALL_DAYS: false, isSetAside: undefined };
  return changeDays(apart, (day) => (keepsOwn(day) ? day : share(day)));
}

/** Each day with its own values, whether they differ or not. */
export const setApart = (vacancy: VacancyForm) => setSameForAllDays({ ...vacancy, isSetAside: undefined }, false);

/** A vacancy that is over gets a day that is to come: what is said of all days from now on isn't meant for the worked ones. */
export function keepWorkedDays(vacancy: VacancyForm): VacancyForm {
  const { DATES } = setSameForAllDays(vacancy, false);
  const keep = (day: VacancyFormDay): VacancyFormDay =>
    day.id && !keepsItsValues(day) ? { ...day, keptSchedule: vacancy.BELL_SCHEDULE ?? null } : day;
  return changeDays({ ...vacancy, DATES }, keep);
}

/** Without that day the vacancy is over again: what the form says is about the same days as when it was loaded. */
export function meanWorkedDays(vacancy: VacancyForm, loaded: VacancyForm['DATES'] = {}): VacancyForm {
  const days = Object.entries(vacancy.DATES ?? {});
  const isMeant = ([date]: (typeof days)[number]) => loaded[date] && !keepsItsValues(loaded[date]);
  const worked = days.find(isMeant)?.[1];
  if (!worked || !days.every(([, day]) => keepsItsValues(day))) return vacancy;
  const { TIME, START_TIME, END_TIME, REASON, PAY_CODE, ACCOUNTING_CODE, keptSchedule: schedule } = worked;
  // Somebody may have verified them since, and days that differ are shown together then.
  const isSetAside = vacancy.isSetAside || Object.values(loaded).some((day) => 'REASON' in day && !keepsItsValues(day));
  const release = ({ keptSchedule, ...day }: VacancyFormDay): VacancyFormDay =>
    isSetAside ? day : { selected: true, selectedByAdmin: true, id: day.id };
  return {
    ...vacancy,
    ...{ TIME, START_TIME, END_TIME, REASON, PAY_CODE, ACCOUNTING_CODE, BELL_SCHEDULE: schedule ?? undefined },
    isSetAside: isSetAside || undefined,
    DATES: Object.fromEntries(days.map((entry) => [entry[0], isMeant(entry) ? release(entry[1]) : entry[1]])),
  };
}

/** Days are listed and sent in the order in which they stand here. */
export const sortCalendarDates = <Day>(dates: Readonly<Record<string, Day>>): Record<string, Day> =>
  Object.fromEntries(Object.entries(dates).sort(([a], [b]) => compareTexts(a, b)));

/** Who takes a new vacancy, with the pay code that comes or goes with them. */
export const setSubstitute = (
  vacancy: VacancyForm,
  SUBSTITUTE: Substitute | undefined,
  paid: Pick<DayValues, 'PAY_CODE'>,
) => payAllDays({ ...vacancy, SUBSTITUTE, chosenFor: SUBSTITUTE && describeWork(vacancy) }, paid);

export const removeSubstitute = (vacancy: VacancyForm) =>
  setSubstitute(vacancy, undefined, { PAY_CODE: vacancy.POSITION_TYPE?.payCode ?? undefined });

/** Its substitute works elsewhere on these days by now: they are open, and the form says so. */
export function openDays(vacancy: VacancyForm, dates: readonly string[]): VacancyForm {
  const { chosenFor = describeWork(vacancy) } = vacancy;
  const hours = Object.entries(chosenFor.hours).filter(([date]) => !dates.includes(date));
  return { ...vacancy, chosenFor: { ...chosenFor, hours: Object.fromEntries(hours) } };
}

/** The substitute of a new vacancy can also do what it has become on some days. Where nothing is left to them, they go. */
export function followWork(vacancy: VacancyForm, work: ChosenFor, free: readonly string[]): VacancyForm {
  const { chosenFor, SUBSTITUTE, PAY_CODE } = vacancy;
  const before = chosenFor && isOfOneKind(chosenFor, work) ? chosenFor.hours : {};
  const added = Object.fromEntries(Object.entries(work.hours).filter(([date]) => free.includes(date)));
  const { chosenOn } = chosenFor ?? work;
  const followed = { ...vacancy, chosenFor: { ...work, chosenOn, hours: { ...before, ...added } } };
  if (splitWork(followed).theirs.length > 0) return followed;
  // Their pay code goes with them, but not one that somebody has chosen since.
  return PAY_CODE?.id === SUBSTITUTE?.payCodeId ? removeSubstitute(vacancy) : { ...vacancy, SUBSTITUTE: undefined };
}

/** Days of a saved vacancy that somebody has got, or lost: the server decided it, and the form has nothing to save. */
export const giveDays = (
  vacancy: VacancyForm,
  dayIds: readonly string[],
  assignment: SavedDay['assignment'] | undefined,
  SUBSTITUTE?: Substitute,
): VacancyForm => ({
  ...vacancy,
  SUBSTITUTE,
  details: vacancy.details?.map((day) =>
    dayIds.includes(day.id)
      ? { ...day, assignment: assignment ?? null, assignmentId: assignment?.id ?? null, isFilled: Boolean(assignment) }
      : day,
  ),
});

/**
 * The pay code that comes with whoever gets these days of a saved vacancy, or goes with them. Nobody has decided on it yet:
 * the form has it to save.
 */
export function payDays(present: VacancyForm, dayIds: readonly string[], PAY_CODE: Option | undefined): VacancyForm {
  const isPaid = ({ id = '' }: VacancyFormDay) => dayIds.includes(id);
  const paySettled = (day: VacancyFormDay) =>
    keepsItsValues(day) && isPaid(day) && PAY_CODE ? { ...day, PAY_CODE } : day;
  const vacancy = changeDays(present, paySettled);
  const apart = setSameForAllDays(vacancy, false);
  const days = Object.values(apart.DATES ?? {}).filter((day) => !keepsItsValues(day));
  if (!PAY_CODE || days.every((day) => !isPaid(day) || day.PAY_CODE?.id === PAY_CODE.id)) return vacancy;
  if (vacancy.SAME_FOR_ALL_DAYS && days.every(isPaid)) return payAllDays(vacancy, { PAY_CODE });
  // Whether days that were set aside get their own values back is asked before the save.
  return changeDays(vacancy.isSetAside ? vacancy : apart, (day, date) =>
    isPaid(day) ? { ...day, ...apart.DATES?.[date], PAY_CODE } : day,
  );
}
