/*
 * Table-driven checks of the two clock formatters, with zero, negative and unreadable input beside
 * ordinary values.
 */
import { formatMaybeNegativeDiff } from './formatMaybeNegativeDiff';
import { formatTotal } from './formatTotal';

test.each([
  [25_509, '07:05:09'],
  [360_000, '100:00:00'],
  [0, '00:00:00'],
  [-1, '<00:00:01'],
  [Number.NaN, '<00:00:01'],
])('%d seconds of work read %s', (seconds, text) => {
  expect(formatTotal(seconds)).toBe(text);
});

const now = new Date('2026-03-04T09:17:30');

// Measured from 09:17:30, 09:18:00 is 30 seconds ahead and truncates to 0 minutes; 09:19:00 is 90
// seconds ahead and gives -1.
test.each([
  ['08:02:00', '1h 15m'],
  ['09:17:00', '0m'],
  // The server's clock is ahead of the phone's.
  ['09:18:00', '0m'],
  ['09:19:00', '<1m'],
])('since %s it is %s', (since, text) => {
  expect(formatMaybeNegativeDiff(new Date(`2026-03-04T${since}`), now)).toBe(text);
});
