import { listOpenHours } from '#/core/access/listOpenHours';
import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import {
  areMinutesIntervalsOverlapping,
  areMinutesIntervalsOverlappingInclusive,
  makeMinutesInterval,
} from '../foundations/MinutesInterval';

interface Timed {
  times: { from: MinutesFromMidnight; to: MinutesFromMidnight };
}

const haveSameStart = (a: Timed, b: Timed) => a.times.from.minutesFromMidnight === b.times.from.minutesFromMidnight;

export const haveSameTimes = (a: Timed, b: Timed) =>
  haveSameStart(a, b) && a.times.to.minutesFromMidnight === b.times.to.minutesFromMidnight;

const intervalOf = ({ times }: Timed) => makeMinutesInterval(times.from, times.to);
const touch = (a: Timed, b: Timed) => areMinutesIntervalsOverlappingInclusive(intervalOf(a), intervalOf(b));

export interface SavedShift extends Timed {
  assignment?: unknown;
}

/** Whether a shift can go on with a saved one. Nobody who was to come until noon works from noon on. */
export const canGoOnWith = (saved: SavedShift, shift: Timed) =>
  saved.assignment ? areMinutesIntervalsOverlapping(intervalOf(saved), intervalOf(shift)) : touch(saved, shift);

/** Whether somebody who comes for one shift is there for all of another. */
export function covers(chosen: Timed, shift: Timed) {
  const [{ start: from = 0, end: to = 0 }, { start = 0, end = 0 }] = [intervalOf(chosen), intervalOf(shift)];
  return listOpenHours({ start: from, end: to }, { start, end }).length === 0;
}

const getCommonMinutes = (a: Timed, b: Timed) => {
  const [{ start = 0, end = 0 }, other] = [intervalOf(a), intervalOf(b)];
  return Math.min(end, other.end ?? 0) - Math.max(start, other.start ?? 0);
};

/**
 * Finds the shifts of a day again among those that it had: each by its times, else by its id, its start, or the most
 * common time. No shift stands for two.
 */
export function pairShifts<Now extends Timed, Before extends Timed>(
  now: readonly Now[],
  before: readonly Before[],
  haveSameId: (now: Now, before: Before) => boolean = () => false,
): Map<Now, Before> {
  const pairs = new Map<Now, Before>();
  const left = new Set(before);
  for (const areAlike of [haveSameTimes, haveSameId, haveSameStart, touch]) {
    for (const shift of now) {
      if (pairs.has(shift)) continue;
      const [found] = [...left]
        .filter((one) => areAlike(shift, one))
        .sort((a, b) => getCommonMinutes(shift, b) - getCommonMinutes(shift, a));
      if (!found) continue;
      pairs.set(shift, found);
      left.delete(found);
    }
  }
  return pairs;
}
