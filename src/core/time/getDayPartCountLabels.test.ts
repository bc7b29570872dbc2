/*
 * Checks how the days of an absence are added up by kind and named; `translate` returns the key
 * itself.
 */
import { DayPart } from '#/core/api/schema.generated';
import { getDayPartCountLabels } from './getDayPartCountLabels';

const { FullDay, HalfDayMorning, Hourly, Invalid } = DayPart;

// In the last row null is skipped, while `Invalid` is counted but has no label, which leaves the
// bare number.
test.each([
  [[FullDay, HalfDayMorning, FullDay], [0, 0, 0], '2 Full Days, 1 Half Day AM'],
  [[Hourly, Hourly], [1.5, 1], '2.5 Hours'],
  [[Hourly], [1 / 3], '0.33 Hour'],
  [[null, Invalid], [0, 0], '1'],
])('%j of %j hours are %s', (dayParts, hours, expected) => {
  const entries = dayParts.map((dayPart, index) => ({ dayPart, hourDuration: hours[index] ?? 0 }));
  expect(getDayPartCountLabels(entries, (key) => key).join(', ')).toBe(expected);
});
