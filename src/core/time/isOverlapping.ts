import { minutesOfSpan } from './minutesOfSpan';

/** Times of day in minutes. An end before the start lies on the next day. */
interface Span {
  start?: number;
  end?: number;
}

const covers = ({ start, end = start }: Span, minutes: number | undefined) =>
  start !== undefined &&
  end !== undefined &&
  minutes !== undefined &&
  minutesOfSpan(start, minutes) < minutesOfSpan(start, end);

/** Whether two spans share time. Of one that has no end yet, its start counts. */
export const isOverlapping = (one: Span, other: Span) => covers(one, other.start) || covers(other, one.start);
