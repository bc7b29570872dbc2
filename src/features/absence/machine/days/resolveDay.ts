import type { DateStr } from '../foundations/dateStr';
import { getOomEntry } from '../foundations/OneOrMany';
import { keyByKeyType } from '../foundations/records';
import { unifyReasons } from '../reasons/unifyReasons';
import type { AbsenceNeedsReplacementContext } from '../substitutes/AbsenceNeedsReplacement';
import { unifyNeedsReplacement } from '../substitutes/unifyNeedsReplacement';
import { getActivePositionIds } from '../times/getActivePositionIds';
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

/** What decides who needs a substitute on a day. */
export const getNeedsContext = (
  entry: AbsenceDayEntry | undefined,
  date: DateStr,
  context: AbsenceDaysContext,
): AbsenceNeedsReplacementContext => {
  const scheduleDate = context.scheduleDateLookup[date];
  return {
    date,
    effectivePositionLookup: keyByKeyType(context.effectivePositionLookup(date), ({ id }) => id),
    scheduleDate,
    times: resolveDay(entry, date, context).times,
    role: context.role,
    activePositionIds: getActivePositionIds(resolvePlannedHours(entry, date, context), scheduleDate),
  };
};

/** A saved day that was taken out and put back begins anew. */
export const resolveNeeds = (
  entry: AbsenceDayEntry | undefined,
  needsContext: AbsenceNeedsReplacementContext,
  { keptOriginalAbsenceDetails, originalAbsence, projectedAbsence }: AbsenceDaysContext,
) =>
  unifyNeedsReplacement(
    entry?.needsReplacement,
    needsContext,
    keptOriginalAbsenceDetails[needsContext.date] && originalAbsence,
    projectedAbsence,
  );
