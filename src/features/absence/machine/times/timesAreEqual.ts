/*
 * Tells whether two form times say the same: they must be of one kind, and then the fields of that
 * kind must match.
 */
import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import { combineWhenAlike } from '../foundations/unions';
import type { AbsenceFormTimes } from './AbsenceFormTimes';

/**
 * Two missing times are equal, and a missing one differs from midnight, since undefined is not 0.
 */
const isSameTime = (a: MinutesFromMidnight | undefined, b: MinutesFromMidnight | undefined) =>
  a?.minutesFromMidnight === b?.minutesFromMidnight;

export function timesAreEqual(a: AbsenceFormTimes, b: AbsenceFormTimes): boolean {
  const both = combineWhenAlike(a, b);
  switch (both?.type) {
    case 'invalid':
      return true;
    case 'simple':
      return both.value1.dayPart === both.value2.dayPart;
    case 'hourly':
      return (
        isSameTime(both.value1.startTime, both.value2.startTime) && isSameTime(both.value1.endTime, both.value2.endTime)
      );
    case 'periodByPeriod':
      return both.value1.startPeriod === both.value2.startPeriod && both.value1.endPeriod === both.value2.endPeriod;
    default:
      // Times of different kinds end up here, even when both are empty.
      return false;
  }
}
