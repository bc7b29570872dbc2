/*
 * Checks how minutes are written in each duration format, and how minutes and hours are turned
 * into each other.
 */
import { DurationFormat } from '#/core/api/schema.generated';
import { formatTimeDuration, hoursToMinutes, minutesToHours } from './durations';

// Clock and labelled texts round to whole minutes first, with halves going up: 59.5 becomes 60 and
// -90.5 becomes -90. Decimal hours use the unrounded minutes, so 59.5 / 60 gives 0.99.
test.each([
  [65, '1:05', '1h 5m', '1.08'],
  [-65, '-1:05', '-1h 5m', '-1.08'],
  [-45, '-0:45', '-45m', '-0.75'],
  [0, '0:00', '0m', '0.00'],
  [-0.1, '0:00', '0m', '0.00'],
  [59.5, '1:00', '1h 0m', '0.99'],
  [-90.5, '-1:30', '-1h 30m', '-1.51'],
  [60 * 1234, '1234:00', '1234h 0m', '1,234.00'],
])('%d minutes are %s, %s or %s hours', (minutes, colon, labelled, decimal) => {
  expect(formatTimeDuration(minutes, DurationFormat.Hhmm)).toBe(colon);
  expect(formatTimeDuration(minutes, DurationFormat.Decimal)).toBe(decimal);
  // None of these has a branch of its own, so they share the labelled form.
  for (const format of [DurationFormat.LabeledHoursMinutes, DurationFormat.Invalid, undefined]) {
    expect(formatTimeDuration(minutes, format)).toBe(labelled);
  }
});

test.each([
  [90, 1.5],
  [125, 2.08],
  [7, 0.12],
  [0, 0],
  [null, null],
])('%j minutes are %j hours', (minutes, hours) => expect(minutesToHours(minutes)).toBe(hours));

// Zero is a real amount, unlike NaN and null.
test.each([
  [24, 0, '1440'],
  [1.5, 1, '90.0'],
  [0, 0, '0'],
  [Number.NaN, 0, null],
  [null, 0, null],
])('%p hours with %i decimals are %j minutes', (hours, decimals, minutes) =>
  expect(hoursToMinutes(hours, decimals)).toBe(minutes),
);
