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

/** When the phone's calendar reminds of an assignment. */
export const reminderValues = [
  { label: 'None', value: 'none' },
  { label: 'At time of event', value: 'onTime' },
  { label: '5 minutes before', value: '5minBefore' },
  { label: '10 minutes before', value: '10minBefore' },
  { label: '15 minutes before', value: '15minBefore' },
  { label: '30 minutes before', value: '30minBefore' },
  { label: '1 hour before', value: '1hBefore' },
  { label: '2 hours before', value: '2hBefore' },
  { label: '1 day before', value: '1dBefore' },
  { label: '2 days before', value: '2dBefore' },
  { label: '1 week before', value: '1wBefore' },
] as const;
