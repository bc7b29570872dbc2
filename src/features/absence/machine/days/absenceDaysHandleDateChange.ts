import type { DateStr } from '../foundations/dateStr';
import { OneOrMany } from '../foundations/OneOrMany';
import { AllocationsById } from '../reasons/AllocationsById';
import { getPlannedPositionIds } from '../times/unifyPlannedHours';
import { defaultTimes } from '../times/unifyTimes';
import type { AbsenceDayEntry, AbsenceDays } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { absenceFormContextToTimeContext } from './absenceFormContextToTimeContext';
import { canUseUnifiedAbsenceDay } from './canUseUnifiedAbsenceDay';
import { resolveDays } from './resolveDay';
import { shareSavedDay, toggleAbsenceDay } from './toggleAbsenceDay';

/** Fits the entries to the days that the form has now. */
export function absenceDaysHandleDateChange(days: AbsenceDays, context: AbsenceDaysContext): AbsenceDays {
  const { currentDays } = context;
  if (days.type === 'one') {
    const shared = withSavedDetails(days, context);
    const { getTimes, getReasons } = resolveDays(shared, context);
    return canUseUnifiedAbsenceDay(context, getTimes, getReasons) ? shared : toggleAbsenceDay(shared, context);
  }

  const values: Record<DateStr, AbsenceDayEntry> = {};
  for (const date of currentDays) {
    const entry = days.values[date] ?? makeEntry(date, days.values, context);
    if (entry) values[date] = entry;
  }
  const [first, ...others] = currentDays;
  return others.length > 0 ? OneOrMany.many(values) : OneOrMany.one(first === undefined ? undefined : values[first]);
}

/** Where saved days share their details, a new day among them gets these, too. */
function withSavedDetails(days: AbsenceDays, context: AbsenceDaysContext): AbsenceDays {
  const isSaved = (date: DateStr) => context.keptOriginalAbsenceDetails[date] !== undefined;
  return context.currentDays.every(isSaved) ? days : shareSavedDay(days, context.currentDays.find(isSaved), context);
}

/** A new day begins like another one of the form. A saved day needs no entry: it keeps what was saved. */
function makeEntry(
  date: DateStr,
  entries: Readonly<Record<DateStr, AbsenceDayEntry>>,
  context: AbsenceDaysContext,
): AbsenceDayEntry | undefined {
  if (context.keptOriginalAbsenceDetails[date]) return undefined;
  const { reasons, plannedHours } = getTemplate(date, entries, context) ?? {};
  const times = defaultTimes(absenceFormContextToTimeContext(context, date, reasons ?? AllocationsById.none()));
  return { times, ...(reasons && { reasons }), ...(plannedHours && { plannedHours }) };
}

function getTemplate(
  date: DateStr,
  entries: Readonly<Record<DateStr, AbsenceDayEntry>>,
  { currentDays, scheduleDateLookup }: AbsenceDaysContext,
): AbsenceDayEntry | undefined {
  const plannedOn = (day: DateStr) => getPlannedPositionIds(scheduleDateLookup[day]);
  const planned = plannedOn(date);
  const filledDays = currentDays.filter((day) => entries[day]);
  if (planned.length === 0) {
    const like = filledDays.find((day) => plannedOn(day).length === 0) ?? currentDays[0];
    return like === undefined ? undefined : { ...entries[like], plannedHours: undefined };
  }

  const inCommon = (day: DateStr) => plannedOn(day).filter((id) => planned.includes(id)).length;
  const most = Math.max(...filledDays.map(inCommon));
  const like = filledDays.find((day) => plannedOn(day).length > 0 && inCommon(day) === most);
  const template = like === undefined ? undefined : entries[like];
  if (!template?.plannedHours) return template;
  const { entries: hours, removedPositionIds } = template.plannedHours;
  return {
    ...template,
    plannedHours: {
      entries: Object.fromEntries(planned.flatMap((id) => (hours[id] ? [[id, hours[id]]] : []))),
      removedPositionIds: removedPositionIds.filter((id) => planned.includes(id)),
    },
  };
}
