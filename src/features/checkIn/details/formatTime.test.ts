/*
 * Pins down how times and intervals read: seconds may be left out, the hours from twelve read as
 * noon or midnight, text that is no time comes back unchanged, and a missing end leaves its side
 * of the interval empty.
 */
import { formatInterval, formatTime } from './formatTime';

test.each([
  ['08:05:00', '8:05 AM'],
  ['17:45:00', '5:45 PM'],
  ['12:59', '12:59 noon'],
  ['00:30:00', '12:30 midnight'],
  ['soon', 'soon'],
  [null, ''],
])('%s reads %s', (time, text) => expect(formatTime(time)).toBe(text));

test.each([
  ['08:00:00', '15:30:00', '8:00 AM - 3:30 PM'],
  ['08:00:00', null, '8:00 AM - '],
  [null, '15:30:00', '3:30 PM'],
  [null, null, ''],
])('from %s to %s reads "%s"', (startTime, endTime, text) => expect(formatInterval({ startTime, endTime })).toBe(text));
