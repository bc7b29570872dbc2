/*
 * Pins the texts for pay periods, date ranges, times of day and comment counts. The pay period
 * cases lie within one month, across two months and across the turn of a year.
 */
import { formatCommentCount, formatDateRange, formatTimesheetDates, minToFormattedTime } from './formatters';

/**
 * Takes months from 1 to 12, while Date counts them from 0: day(3, 1) is local midnight on March
 * 1.
 */
const day = (month: number, date: number, year = 2024) => new Date(year, month - 1, date);

test.each([
  [{ startDate: day(3, 1), endDate: day(3, 14), payDate: day(3, 20), withYear: true }, 'Mar 1 - 14, 2024 (Mar 20)'],
  [{ startDate: day(2, 26), endDate: day(3, 10), payDate: day(3, 15) }, 'Feb 26 - Mar 10 (Mar 15)'],
  [{ startDate: day(3, 1), endDate: day(3, 14), payDate: day(3, 20), bothMonths: true }, 'Mar 1 - Mar 14 (Mar 20)'],
  [{ startDate: day(12, 25), endDate: day(1, 7, 2025), withYear: true }, 'Dec 25 - Jan 7, 2025'],
])('a pay period reads "%s"', (dates, text) => {
  expect(formatTimesheetDates(dates)).toBe(text);
});

test('days, times and comments are written as people read them', () => {
  expect(formatDateRange('2024-03-31', '2024-04-06')).toBe('Mar 31 - Apr 6');
  // 1500 lies 60 minutes past the 1440 of a whole day, so it reads as 1:00 AM again.
  expect([0, 510, 1439, 1500].map(minToFormattedTime)).toEqual(['12:00 AM', '8:30 AM', '11:59 PM', '1:00 AM']);
  expect([0, 1, 12].map(formatCommentCount)).toEqual(['Add a comment', '1 comment', '12 comments']);
});
