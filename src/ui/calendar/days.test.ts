/*
 * Checks month arithmetic and the week grid on dates where they slip easily: short months, year
 * ends, a leap February and a clock change.
 */
import { countMonths, getMonth, getWeeks } from './days';

// From 31 January, one month on must give 1 February: the start of the month is taken before
// months are added.
test.each([
  ['2027-01-31', 1, '2027-02-01'],
  ['2027-03-31', -1, '2027-02-01'],
  ['2026-12-15', 1, '2027-01-01'],
  ['2027-06-10', -18, '2025-12-01'],
])('the month of %s, %i months on, starts on %s', (day, monthsOn, month) => {
  expect(getMonth(day, monthsOn)).toBe(month);
  expect(countMonths(day, month)).toBe(monthsOn);
});

test.each([
  ['2026-02-01', 4, '2026-02-01', '2026-02-28'],
  ['2028-02-01', 5, '2028-01-30', '2028-03-04'],
  ['2026-08-01', 6, '2026-07-26', '2026-09-05'],
  // Clocks change in it.
  ['2026-11-01', 5, '2026-11-01', '2026-12-05'],
])('the month %s touches %i weeks, from %s to %s', (month, weeks, first, last) => {
  const days = getWeeks(month).flat();
  expect(days).toHaveLength(weeks * 7);
  expect(days.at(0)?.dateString).toBe(first);
  expect(days.at(-1)).toEqual({ dateString: last, day: Number(last.slice(-2)) });
  // A day listed twice would shrink the set, even with the right length.
  expect(new Set(days.map(({ dateString }) => dateString)).size).toBe(weeks * 7);
});
