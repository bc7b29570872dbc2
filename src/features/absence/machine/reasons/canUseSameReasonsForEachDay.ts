/*
 * Decides whether one set of reasons can serve all the chosen days. It first compares the reasons
 * offered by the windows that the days touch, and only if some day is shared by several reasons
 * does it compare the days' lengths. Amounts are the cause: they add up to one length only.
 */
import { DayPart } from '#/core/api/schema.generated';
import { roundToHundredths } from '#/core/utils/roundToHundredths';
import type { ScheduleDateLookup } from '../calendar/AbsenceV2UIState';
import { type DateStr, dateStr } from '../foundations/dateStr';
import { arraysAreEqual, elementsAreEqual } from '../foundations/lists';
import type { ParsedEffectiveAbsenceReason } from '../loading/parseEffectiveAbsenceReason';
import type { AbsenceFormTimes } from '../times/AbsenceFormTimes';
import type { AllocationsById } from './AllocationsById';

/** How long the employee is away, as far as several reasons can share it. */
function getHours(date: DateStr, scheduleDateLookup: ScheduleDateLookup, times: AbsenceFormTimes) {
  const positions = scheduleDateLookup[date]?.scheduledPositions;
  // Undefined means that the length is unknown, which is not the same as zero hours.
  if (!positions || times.type === 'invalid') return undefined;
  const minutes = positions.reduce((sum, position) => sum + (position.fullWorkdayDuration ?? 0), 0);
  const hours = roundToHundredths(minutes / 60);
  const isHalf =
    times.type === 'simple' && (times.dayPart === DayPart.HalfDayMorning || times.dayPart === DayPart.HalfDayAfternoon);
  // Positions of 300 and 150 minutes make 7.5 hours, and half of that is 3.75.
  return isHalf ? roundToHundredths(hours / 2) : hours;
}

/** Whether every day offers the same reasons and, when several share a day, is as long as the others. */
export function canUseSameReasonsForEachDay(
  currentDays: readonly DateStr[],
  scheduleDateLookup: ScheduleDateLookup,
  effectiveAbsenceReasons: readonly ParsedEffectiveAbsenceReason[],
  getReasons: (date: DateStr) => AllocationsById,
  getTimes: (date: DateStr) => AbsenceFormTimes,
): boolean {
  // Ids are sorted so that the same reasons in another order still count as the same; map has made
  // a new array, so the window keeps its own order.
  const offered = effectiveAbsenceReasons
    .filter((window) => currentDays.some((date) => dateStr.isWithinInterval(date, window)))
    .map((window) => window.absenceReasons.map(({ id }) => id).sort());
  if (!elementsAreEqual(offered, (a, b) => arraysAreEqual(a, b, Object.is))) return false;
  if (!currentDays.some((date) => getReasons(date).type === 'multiple')) return true;

  const lengths = currentDays
    .map((date) => getHours(date, scheduleDateLookup, getTimes(date)))
    .filter((hours) => hours !== undefined);
  // Days of unknown length were left out, so they never prevent sharing.
  return elementsAreEqual(lengths, Object.is);
}
