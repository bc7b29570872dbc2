/*
 * Checks that days count as various by the clock times at which they start or end, and not by
 * their dates.
 */
import type { EmployeeAssignment } from '../operations.generated';
import { haveVariousTimes } from './describeJob';

test.each([
  ['the same hours on other days', ['08:00', '15:00'], false],
  ['an early end', ['08:00', '12:00'], true],
  ['a late start', ['09:30', '15:00'], true],
])('%s', (_, [start, end], expected) => {
  // The first day stays at 08:00 to 15:00, so the table's hours for the second decide alone.
  const days = [
    { startTimeLocal: '2026-03-04T08:00:00', endTimeLocal: '2026-03-04T15:00:00' },
    { startTimeLocal: `2026-03-05T${start}:00`, endTimeLocal: `2026-03-05T${end}:00` },
  ];
  expect(haveVariousTimes(days as EmployeeAssignment[])).toBe(expected);
});
