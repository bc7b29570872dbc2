/*
 * Decides whether one entry of times can stand for all chosen days. Cheap tests come first: the
 * number of days, then whether saved days may be changed, then whether the days allow the same day
 * parts. The periods are worked out and compared only if some day is taken period by period, since
 * other times don't refer to period ids.
 */
import { compareTexts } from '#/core/utils/lists';
import type { ScheduleDateLookup } from '../calendar/AbsenceV2UIState';
import type { DateStr } from '../foundations/dateStr';
import { arraysAreEqual, elementsAreEqual } from '../foundations/lists';
import type { ParsedReason } from '../loading/parseEffectiveAbsenceReason';
import type { ParsedPosition } from '../loading/parseEmployee';
import { getAllowedDayParts } from '../schedules/getAllowedDayParts';
import type { ParsedSchedulePeriod } from '../schedules/parseSchedule';
import { getScheduledPositionPeriodsForTimes } from '../substitutes/getScheduledPositionPeriodsForTimes';
import type { AbsenceFormTimes } from './AbsenceFormTimes';

/**
 * Times are compared by their minutes, as two objects for the same time aren't identical.
 */
const arePeriodsEqual = (a: ParsedSchedulePeriod, b: ParsedSchedulePeriod) =>
  a.positionId === b.positionId &&
  a.id === b.id &&
  a.startTime.minutesFromMidnight === b.startTime.minutesFromMidnight &&
  a.endTime.minutesFromMidnight === b.endTime.minutesFromMidnight &&
  a.name === b.name &&
  a.needsReplacement === b.needsReplacement &&
  a.isHalfDayMorningEnd === b.isHalfDayMorningEnd &&
  a.isHalfDayAfternoonStart === b.isHalfDayAfternoonStart;

/**
 * Sorts a copy, since the list belongs to the caller. The sort is stable, so the order within a
 * position survives and still counts: a1, b1, a2 matches b1, a1, a2, but not b1, a2, a1.
 */
const byPosition = (periods: readonly ParsedSchedulePeriod[]) =>
  [...periods].sort((a, b) => compareTexts(a.positionId, b.positionId));

/** Periods of different positions may stand among each other in another order. */
const haveSamePeriods = (a: readonly ParsedSchedulePeriod[], b: readonly ParsedSchedulePeriod[]) =>
  arraysAreEqual(a, b, arePeriodsEqual) || arraysAreEqual(byPosition(a), byPosition(b), arePeriodsEqual);

/**
 * What the allowed day parts of a day are derived from.
 */
interface Ways {
  positions: readonly ParsedPosition[];
  reasons: readonly ParsedReason[];
}

/**
 * Compares the items by identity and in order, without looking inside them.
 */
const areSame = <Item>(a: readonly Item[], b: readonly Item[]) => arraysAreEqual(a, b, Object.is);

/**
 * Sorted, so that the same parts in another order count as equal.
 */
const dayPartsOf = ({ positions, reasons }: Ways) => getAllowedDayParts(positions, reasons).sort();

/** Most days have the very same positions and reasons. */
const allowSameDayParts = (a: Ways, b: Ways) =>
  (areSame(a.positions, b.positions) && areSame(a.reasons, b.reasons)) || areSame(dayPartsOf(a), dayPartsOf(b));

/** Whether every day can be taken in the same ways and, where periods are chosen, has the same ones. */
export function canUseSameTimeForEachDay(
  currentDays: readonly DateStr[],
  effectivePositionLookup: (date: DateStr) => readonly ParsedPosition[],
  scheduleDateLookup: ScheduleDateLookup,
  originalDays: Readonly<Record<DateStr, string>>,
  getReasons: (date: DateStr) => readonly ParsedReason[],
  canChangeTimes: (absenceDetailId: string) => boolean,
  getTimes: (date: DateStr) => AbsenceFormTimes,
): boolean {
  // A single day, or none, has nothing to differ from.
  if (currentDays.length < 2) return true;
  // Days without a saved id are new and leave the list. If no day was saved, the check below
  // passes on an empty list.
  const savedIds = currentDays.map((date) => originalDays[date]).filter((id) => id !== undefined);
  if (!savedIds.every(canChangeTimes)) return false;

  const ways = currentDays.map((date) => ({ positions: effectivePositionLookup(date), reasons: getReasons(date) }));
  if (!elementsAreEqual(ways, allowSameDayParts)) return false;
  // One such day is enough to require equal periods on all of them.
  if (!currentDays.some((date) => getTimes(date).type === 'periodByPeriod')) return true;

  // A date that the lookup doesn't know counts as a day without scheduled positions. Each day is
  // narrowed by its own times before the comparison.
  const periods = currentDays.map((date) => {
    const { scheduledPositions = [] } = scheduleDateLookup[date] ?? {};
    return getScheduledPositionPeriodsForTimes(scheduledPositions, getTimes(date));
  });
  return elementsAreEqual(periods, haveSamePeriods);
}
