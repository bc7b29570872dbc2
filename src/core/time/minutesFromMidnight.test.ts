/*
 * Checks the ways into and out of minutes from midnight, above all for times of 1440 minutes or
 * more.
 */
import {
  localIsoDateTimeToMinutesFromMidnight,
  minutesFromMidnightToDate,
  minutesFromMidnightToFormatString,
  secondsToMinutesFromMidnight,
} from './minutesFromMidnight';

test.each([
  [0, '12:00 AM'],
  [720, '12:00 PM'],
  [750, '12:30 PM'],
  [1439, '11:59 PM'],
  [1500, '1:00 AM'],
])('%d minutes from midnight are %s', (minutesFromMidnight, text) => {
  expect(minutesFromMidnightToFormatString({ minutesFromMidnight })).toBe(text);
});

test('seconds are dropped, and no time is moved to another zone', () => {
  // The digits are read straight from the text, so even the one with a "Z" gives 7 * 60 + 45 =
  // 465.
  for (const text of ['2027-03-14T07:45', '2027-03-14T07:45:59', '2027-03-14T07:45:59.9Z']) {
    expect(localIsoDateTimeToMinutesFromMidnight(text)).toEqual({ minutesFromMidnight: 465 });
  }
  expect(secondsToMinutesFromMidnight(119)).toEqual({ minutesFromMidnight: 1 });
});

test('a time past midnight lies on the next day', () => {
  // 1500 minutes are 25 hours, which carry over to 1:00 on the 11th; nothing of 15:20:30 is left.
  const day = new Date('2027-03-10T15:20:30');
  expect(minutesFromMidnightToDate(1500, day)).toEqual(new Date('2027-03-11T01:00'));
});
