import { DayOfWeek } from '#/core/api/schema.generated';

export const DATE_FORMATS = { DATE: 'yyyy-MM-dd' } as const;

/** The order of the weekdays wherever days are sorted or joined to runs. */
export const daysOfWeekOrdered: readonly DayOfWeek[] = [
  DayOfWeek.Sunday,
  DayOfWeek.Monday,
  DayOfWeek.Tuesday,
  DayOfWeek.Wednesday,
  DayOfWeek.Thursday,
  DayOfWeek.Friday,
  DayOfWeek.Saturday,
];
