/*
 * Checks that dates are counted and not shifts: three shifts on two dates give "+1", while a
 * single date leaves just the trailing space.
 */
import { getDistrictTitle } from './getDistrictTitle';

const shift = (startTimeLocal: string) => ({ startTimeLocal, location: { name: 'Northgate' } });

test.each([
  ['one day in two periods', ['2026-03-04T08:00:00', '2026-03-04T08:55:00'], 'Northgate '],
  ['two days in three periods', ['2026-03-04T08:00:00', '2026-03-05T08:00:00', '2026-03-05T08:55:00'], 'Northgate +1'],
])('a job of %s', (_, starts, title) => {
  expect(getDistrictTitle(starts.map(shift))).toBe(title);
});
