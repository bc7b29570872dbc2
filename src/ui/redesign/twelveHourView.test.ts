/*
 * Checks the conversion between minutes after midnight and a twelve-hour view in both directions,
 * with cases on either side of an hour, noon and midnight.
 */
import { fromTwelveHourView, toTwelveHourView } from './twelveHourView';

test.each([
  [0, 12, 0, false],
  [59, 12, 59, false],
  [60, 1, 0, false],
  [719, 11, 59, false],
  [720, 12, 0, true],
  [780, 1, 0, true],
  [1439, 11, 59, true],
])('%i minutes after midnight are %i:%i, PM %s, and back', (minutesFromMidnight, hours, minutes, isPm) => {
  const view = { hours, minutes, isPm };
  expect(toTwelveHourView({ minutesFromMidnight })).toEqual(view);
  expect(fromTwelveHourView(view)).toEqual({ minutesFromMidnight });
});

// Outside values are compared through their view, so -5 must look like midnight and 2000 like
// 11:59 PM.
test.each([
  [-5, 0],
  [2000, 1439],
])('%i minutes are shown as the nearest time of the day', (outside, nearest) => {
  expect(toTwelveHourView({ minutesFromMidnight: outside })).toEqual(
    toTwelveHourView({ minutesFromMidnight: nearest }),
  );
});
