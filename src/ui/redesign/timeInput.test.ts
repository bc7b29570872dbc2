/*
 * Pins down how typed hours and minutes become minutes, how the half of the day is guessed, and
 * which keystrokes a field takes.
 */
import { minutesOfSpan } from '#/core/time/minutesOfSpan';
import { findNearerHalf, isTimePart, readTimeInput } from './timeInput';

// 12 counts as hour 0 of its half, so 12:30 PM is 720 + 30 = 750. From 13 on the half changes
// nothing: 13 × 60 = 780.
test.each([
  ['12', '30', 'AM', 30],
  ['12', '30', 'PM', 750],
  ['0', '15', 'AM', 15],
  ['11', '59', 'PM', 1439],
  ['13', '00', 'AM', 780],
  ['13', '00', 'PM', 780],
  ['9', '', 'AM', undefined],
] as const)('%s:%s %s is a time of day', (hours, minutes, tod, expected) => {
  expect(readTimeInput({ hours, minutes, tod }, false)).toBe(expected);
});

// 7:30 PM is minute 1170, which lies 690 after 480. Without an hour the given AM stays.
test.each([
  ['12', '', 'PM'],
  ['8', '30', 'AM'],
  ['7', '30', 'PM'],
  ['', '30', 'AM'],
])('after 8:00 AM, %s:%s is %s', (hours, minutes, half) => {
  expect(findNearerHalf({ hours, minutes, tod: 'AM' }, (time) => minutesOfSpan(480, time))).toBe(half);
});

test('a duration has no half of the day', () => {
  expect(readTimeInput({ hours: '12', minutes: '05', tod: 'PM' }, true)).toBe(725);
});

test.each([
  ['', true],
  ['23', true],
  ['24', false],
  ['x', false],
  ['-1', false],
])('the hours take "%s": %s', (text, isTaken) => {
  expect(isTimePart(text, 24)).toBe(isTaken);
});
