import type { DateStr } from '../foundations/dateStr';
import { getOomEntry } from '../foundations/OneOrMany';
import { unifyReasons } from '../reasons/unifyReasons';
import { unifyPlannedHours } from '../times/unifyPlannedHours';
import { unifyTimes } from '../times/unifyTimes';
import type { AbsenceDayEntry, AbsenceDays } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { absenceFormContextToTimeContext } from './absenceFormContextToTimeContext';

/** What is in force on a day: what its entry holds, else what was saved, else the defaults. */
export function resolveDay(entry: AbsenceDayEntry | undefined, date: DateStr, context: AbsenceDaysContext) {
  const reasons = unifyReasons(entry?.reasons, {
    detail: context.keptOriginalAbsenceDetails[date],
    allReasons: context.effectiveAbsenceReasons,
    balanceLookups: context.absenceReasonBalances,
    defaultTrackingType: context.defaultTrackingType,
  });
  const timeContext = absenceFormContextToTimeContext(context, date, reasons);
  return { reasons, timeContext, times: unifyTimes(entry?.times, timeContext) };
}

export const resolvePlannedHours = (entry: AbsenceDayEntry | undefined, date: DateStr, context: AbsenceDaysContext) =>
  unifyPlannedHours(entry?.plannedHours, {
    originalAbsenceDetail: context.keptOriginalAbsenceDetails[date],
    scheduleDate: context.scheduleDateLookup[date],
  });

/** The times and the reasons of every day of the form. Each day is resolved once, and only when it is asked for. */
export function resolveDays(days: AbsenceDays, context: AbsenceDaysContext) {
  const resolved = new Map<DateStr, ReturnType<typeof resolveDay>>();
  const resolve = (date: DateStr) => {
    const day = resolved.get(date) ?? resolveDay(getOomEntry(days, date), date, context);
    resolved.set(date, day);
    return day;
  };
  return { getTimes: (date: DateStr) => resolve(date).times, getReasons: (date: DateStr) => resolve(date).reasons };
}
