import { placeClockIn, placeClockOut } from './correctedTime';

const entry = { timeEntryStartDate: '2026-03-04T00:00:00' };
const clockOut = '2026-03-04T06:00:00';
const clockIn = '2026-03-04T22:00:00';

test.each([
  ['before the end', placeClockIn({ ...entry, clockOut }, 300), '2026-03-04T05:00:00.000'],
  ['later on the clock than the end', placeClockIn({ ...entry, clockOut }, 1320), '2026-03-03T22:00:00.000'],
  ['at the end', placeClockIn({ ...entry, clockOut }, 360), '2026-03-03T06:00:00.000'],
  ['after the start', placeClockOut({ ...entry, clockIn }, 1380), '2026-03-04T23:00:00.000'],
  ['earlier on the clock than the start', placeClockOut({ ...entry, clockIn }, 360), '2026-03-05T06:00:00.000'],
  ['at the start', placeClockOut({ ...entry, clockIn }, 1320), '2026-03-05T22:00:00.000'],
])('a missed punch %s', (_, placed, expected) => {
  expect(placed).toBe(expected);
});
