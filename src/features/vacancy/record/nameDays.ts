import { readDate } from '#/core/time/dates';
import { getContiguousDateIntervals, getIntervalDisplayText } from '#/core/time/intervals';

type Day = string | { startTimeLocal: string };

/** "March 8-10, 2027" */
export const nameDays = (days: readonly Day[]) =>
  getIntervalDisplayText(
    getContiguousDateIntervals(days.map((day) => readDate(typeof day === 'string' ? day : day.startTimeLocal))),
  );
