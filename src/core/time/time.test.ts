/** @jest-environment ./testing/zoneEnvironment.js */
import { formatDateIfPossible, formatDateRangeLabel, formatIsoDateIfPossible, toISODateString } from './dates';
import { getContiguousDateIntervals, getIntervalDisplayText } from './intervals';
import { getPeriodRange } from './periods';
import {
  formatSecondsAppliedToToday,
  formatWorkingHours,
  secondsSinceMidnight,
  secondsSinceMidnightMaybe,
} from './times';

declare const setTimeZone: (zone: string) => void;

const days = (...texts: string[]) => texts.map((text) => new Date(`${text}T00:00`));

describe.each(['Pacific/Honolulu', 'America/New_York', 'Pacific/Auckland'])('in %s', (zone) => {
  beforeAll(() => setTimeZone(zone));

  test('a day stays that day, from its first to its last minute', () => {
    expect(toISODateString(new Date(2024, 0, 5, 23, 30))).toBe('2024-01-05');
    expect(toISODateString(new Date(2024, 0, 5, 0, 0))).toBe('2024-01-05');
    expect(formatIsoDateIfPossible('2024-01-05', 'MMM d, yyyy')).toBe('Jan 5, 2024');
    expect(formatDateRangeLabel('2024-01-05', new Date(2024, 0, 7, 23, 59))).toBe('Fri - Sun, Jan 5 - 7');
  });

  test('a time without an offset is the clock on the wall, in UTC only when asked', () => {
    const afternoon = new Date(2024, 0, 5, 14, 30);
    for (const value of ['2024-01-05T14:30:00', afternoon, afternoon.getTime()]) {
      expect(formatDateIfPossible(value, 'h:mm a')).toBe('2:30 PM');
    }
    expect(formatWorkingHours('2024-01-05T22:00:00', '2024-01-05T06:00:00')).toBe('10:00 PM - 6:00 AM');
    expect(secondsSinceMidnight('2024-01-05T08:30:45')).toBe(30600);
    expect(secondsSinceMidnight('2024-01-05T08:30:45Z', true)).toBe(30600);
  });
});

test('runs of days continue over both changes of the clock', () => {
  setTimeZone('America/New_York');
  const spring = days('2024-03-09', '2024-03-10', '2024-03-11');
  const autumn = days('2024-11-02', '2024-11-03', '2024-11-04');
  expect(getIntervalDisplayText(getContiguousDateIntervals([...spring, ...autumn]))).toBe(
    'March 9-11, November 2-4, 2024',
  );
});

test.each([
  [['2024-01-05', '2024-01-05'], 'Fri, Jan 5'],
  [['2024-01-31', '2024-02-02'], 'Wed - Fri, Jan 31 - Feb 2'],
  [['2023-12-30', '2024-01-02'], 'Sat - Tue, Dec 30 - Jan 2'],
  [['2024-01-05', null], ''],
  [['2024-01-05', 'soon'], ''],
])('the range %j is labelled "%s"', ([start, end], label) => {
  expect(formatDateRangeLabel(start, end)).toBe(label);
});

test('what is no date stays as it is', () => {
  const pattern = 'MMM d, yyyy';
  expect(['Not Available', '', null].map((text) => formatDateIfPossible(text, pattern))).toEqual([
    'Not Available',
    '',
    '',
  ]);
});

test.each([
  [30600, 'h:mm A', '8:30 AM'],
  [30600, 'h:mm a', '8:30 am'],
  [45, 'h:mm A', '12:00 AM'],
  [25 * 3600, 'h:mm A', '1:00 AM'],
  [0, 'h:mm A', ''],
])('%d seconds with "%s" are "%s"', (seconds, pattern, text) => {
  expect(formatSecondsAppliedToToday(seconds, pattern)).toBe(text);
});

test('only the lenient count takes no time for midnight', () => {
  expect([secondsSinceMidnight('later'), secondsSinceMidnightMaybe('later')]).toEqual([0, null]);
  expect(secondsSinceMidnightMaybe('2024-01-05T00:00:00')).toBe(0);
});

test.each([
  [['2024-01-03'], 'January 3, 2024', 'January 3'],
  [['2024-01-03', '2024-01-04', '2024-01-08', '2024-01-12'], 'January 3-4,8,12, 2024', 'January 3-4,8,12'],
  [
    ['2024-01-30', '2024-01-31', '2024-02-01', '2024-02-02', '2024-02-05', '2024-03-03'],
    'January 30 - February 2,5, March 3, 2024',
    'January 30 - February 2,5, March 3',
  ],
  [
    ['2023-12-30', '2023-12-31', '2024-01-02', '2024-01-03'],
    'December 30-31, 2023 - January 2-3, 2024',
    'December 30-31, January 2-3',
  ],
  [['2023-12-31', '2024-01-01'], 'December 31, 2023 - January 1, 2024', 'December 31 - January 1'],
  [[], null, null],
])('the days %j', (texts, withYear, withoutYear) => {
  const intervals = getContiguousDateIntervals(days(...texts));
  expect(getIntervalDisplayText(intervals)).toBe(withYear);
  expect(getIntervalDisplayText(intervals, 'MMMM', false)).toBe(withoutYear);
});

test('an excluded day splits a run, a repeated day does not', () => {
  const [third, fourth, fifth] = days('2024-01-03', '2024-01-04', '2024-01-05') as [Date, Date, Date];
  expect(getContiguousDateIntervals([third, third, fourth, fifth], [new Date(2024, 0, 4, 12)])).toEqual([
    { start: third, end: third },
    { start: fifth, end: fifth },
  ]);
});

test('a range of periods goes by start time and falls back to the work day', () => {
  const period = (name: string) => ({ id: name, name });
  const details = [
    { startTimeLocal: '2024-01-05T13:00:00', positionSchedulePeriod: null, workDaySchedulePeriod: period('Period 6') },
    { startTimeLocal: '2024-01-05T10:00:00', positionSchedulePeriod: period('Period 3') },
    {
      startTimeLocal: '2024-01-05T08:00:00',
      positionSchedulePeriod: period('Period 1'),
      workDaySchedulePeriod: period('AM'),
    },
  ];
  expect(getPeriodRange(details)).toBe('Period 1 - Period 6');
  expect(getPeriodRange(details.slice(2))).toBe('Period 1');
  expect(getPeriodRange([{ startTimeLocal: '2024-01-05T08:00:00' }])).toBeNull();
});
