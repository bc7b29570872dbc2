import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';

/** Minutes from midnight. An end past midnight is 1440 or more; an end without a start is unknown, too. */
export interface MinutesInterval {
  start?: number;
  end?: number;
}

export function makeMinutesInterval(start?: MinutesFromMidnight, end?: MinutesFromMidnight): MinutesInterval {
  if (!start) return {};
  const from = start.minutesFromMidnight;
  if (!end) return { start: from };
  const to = end.minutesFromMidnight;
  return { start: from, end: from > to ? to + 1440 : to };
}

const bothKnown = ({ start, end }: MinutesInterval) => start !== undefined && end !== undefined && { start, end };

const overlapTest = (isBefore: (a: number, b: number) => boolean) => (a: MinutesInterval, b: MinutesInterval) => {
  const [first, second] = [bothKnown(a), bothKnown(b)];
  return first && second ? isBefore(first.start, second.end) && isBefore(second.start, first.end) : false;
};

/** Those that only touch don't overlap. */
export const areMinutesIntervalsOverlapping = overlapTest((a, b) => a < b);

/** Those that touch overlap. */
export const areMinutesIntervalsOverlappingInclusive = overlapTest((a, b) => a <= b);
