import type { DateStr } from '../foundations/dateStr';
import type { AllocationsById } from '../reasons/AllocationsById';
import { canUseSameReasonsForEachDay } from '../reasons/canUseSameReasonsForEachDay';
import { canUseSameNeedsReplacementForEachDay } from '../substitutes/canUseSameNeedsReplacementForEachDay';
import type { AbsenceFormTimes } from '../times/AbsenceFormTimes';
import { canUseSameTimeForEachDay } from '../times/canUseSameTimeForEachDay';
import { canUseSamePositionsForEachDay } from '../times/getActivePositionIds';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { getSelectedReasons } from './absenceFormContextToTimeContext';

/** Whether one entry can stand for every day. */
export function canUseUnifiedAbsenceDay(
  context: AbsenceDaysContext,
  getTimes: (date: DateStr) => AbsenceFormTimes,
  getReasons: (date: DateStr) => AllocationsById,
): boolean {
  const { currentDays, scheduleDateLookup, effectiveAbsenceReasons, employee, originalAbsence } = context;
  const otherDates = Object.keys(originalAbsence?.details ?? {}).filter((date) => !context.originalDays[date]);
  return (
    canUseSameTimeForEachDay(
      currentDays,
      context.effectivePositionLookup,
      scheduleDateLookup,
      context.originalDays,
      (date) => getSelectedReasons(effectiveAbsenceReasons, date, getReasons(date)),
      context.canChangeTimes,
      getTimes,
    ) &&
    canUseSameReasonsForEachDay(currentDays, scheduleDateLookup, effectiveAbsenceReasons, getReasons, getTimes) &&
    canUseSamePositionsForEachDay(currentDays, scheduleDateLookup) &&
    canUseSameNeedsReplacementForEachDay({
      currentDays,
      employee,
      originalVacancies: originalAbsence?.vacancies,
      closedDates: [...(originalAbsence?.closedDetails.map(({ startDate }) => startDate) ?? []), ...otherDates],
    })
  );
}
