/*
 * Checks on which day a forgotten punch is placed when only its minutes from midnight are known:
 * before, after and exactly at the other punch.
 */
import { placeClockIn, placeClockOut } from './correctedTime';

/**
 * In minutes from midnight, 06:00 is 360 and 22:00 is 1320.
 */
const morning = '2026-03-04T06:00:00';
const evening = '2026-03-04T22:00:00';

test.each([
  ['a start before the end', placeClockIn(morning, 60), '2026-03-04T01:00:00.000'],
  ['a start later on the clock than the end', placeClockIn(morning, 1320), '2026-03-03T22:00:00.000'],
  ['a start at the end', placeClockIn(morning, 360), '2026-03-03T06:00:00.000'],
  ['an end after the start', placeClockOut(evening, 1380), '2026-03-04T23:00:00.000'],
  ['an end earlier on the clock than the start', placeClockOut(evening, 360), '2026-03-05T06:00:00.000'],
  ['an end at the start', placeClockOut(evening, 1320), '2026-03-05T22:00:00.000'],
])('%s', (_, placed, expected) => {
  expect(placed).toBe(expected);
});
