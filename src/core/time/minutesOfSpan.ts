import { readDate } from './dates';
import { dateToMinutesFromMidnight } from './minutesFromMidnight';

export const DAY_MINUTES = 1440;

/** The time of day in whole minutes. */
export const minutesSinceMidnight = (time: Date | string) =>
  dateToMinutesFromMidnight(readDate(time)).minutesFromMidnight;

/** How long it lasts from one time of day to another; an end before the start lies on the next day. */
export const minutesOfSpan = (start: number, end: number) => (end < start ? end + DAY_MINUTES : end) - start;
