/*
 * Checks the preset ranges against a clock that is set by hand. The table covers the days on which
 * date arithmetic tends to slip: the ends of months, the first day of a week and the turn of the
 * school year.
 */
import { setDate } from '#testing/clock';
import { daysToAskAbout, usePresetDateRanges } from './presetDateRanges';

/**
 * The hook merely filters an array, so it can be called outside a component. Cutting four
 * characters off "Mon Mar 08 2027" leaves out the weekday.
 */
const rangesOn = (now: string) => {
  setDate(new Date(now));
  return Object.fromEntries(
    usePresetDateRanges(true).map((preset) => {
      const { start, end } = preset.range();
      return [preset.value, [start, end].map((date) => date.toDateString().slice(4)).join(' - ')];
    }),
  );
};

// 14 March 2027 is a Sunday, so it begins its own week. From 31 March, a month back lands on 28
// February, not in March.
test.each([
  ['2027-03-14T12:00', 'last-7-days', 'Mar 08 2027 - Mar 14 2027'],
  ['2027-03-14T12:00', 'last-30-days', 'Feb 13 2027 - Mar 14 2027'],
  ['2027-03-14T12:00', 'this-week', 'Mar 14 2027 - Mar 20 2027'],
  ['2027-03-14T12:00', 'last-week', 'Mar 07 2027 - Mar 13 2027'],
  ['2027-03-14T12:00', 'last-school-year', 'Jul 01 2025 - Jun 30 2026'],
  ['2027-03-14T12:00', 'next-7-days', 'Mar 14 2027 - Mar 20 2027'],
  ['2027-03-31T12:00', 'last-month', 'Feb 01 2027 - Feb 28 2027'],
  ['2027-01-31T12:00', 'next-month', 'Feb 01 2027 - Feb 28 2027'],
  ['2027-05-31T23:59', 'this-school-year', 'Jul 01 2026 - Jun 30 2027'],
  ['2027-06-01T00:00', 'this-school-year', 'Jul 01 2027 - Jun 30 2028'],
  ['2027-06-01T00:00', 'last-school-year', 'Jul 01 2026 - Jun 30 2027'],
])('at %s, %s is %s', (now, preset, range) => expect(rangesOn(now)[preset]).toBe(range));

// The preset is picked on Monday and counted on Tuesday. Its week runs to 20 March, so the end is
// cut to the 16th.
test('asks about no day to come, also when the page was opened the day before', () => {
  setDate(new Date('2027-03-15T23:59'));
  const [thisWeek] = usePresetDateRanges(false).filter(({ value }) => value === 'this-week');
  setDate(new Date('2027-03-16T00:01'));
  expect(thisWeek && daysToAskAbout(thisWeek, '2027-03-16')).toEqual({ fromDate: '2027-03-14', toDate: '2027-03-16' });
});
