/*
 * Pins down how lessons fold into lines and how weekdays, times of day and accounting codes are
 * put into words. The schedule cases build lessons with small helpers, send them through
 * convertPositionSchedule and compare short texts such as "8-11 Oak". The other cases call their
 * function directly with a table of inputs and expected labels.
 */
import { DayOfWeek } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { convertPositionSchedule, type SchedulePeriod } from './convertPositionSchedule';
import { getAccCodes } from './getAccCodes';
import { secondsToFormattedHourMinuteString } from './timesOfDay';
import { buildDaysLabel, sortDaysOfWeek } from './weekdays';

const { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday } = DayOfWeek;

/**
 * Schedule times are seconds from midnight, so lesson(1) runs from 8 * 3600 = 28800 to 32400.
 */
const HOUR = 3600;

/** A lesson of an hour: the first begins at eight. */
const lesson = (number: number, changes: Partial<SchedulePeriod> = {}): SchedulePeriod => ({
  id: `p${number}`,
  sequence: number,
  location: { id: '1', name: 'Oak' },
  workDayScheduleId: 'bells',
  workDaySchedulePeriod: {
    sequence: number,
    standardPeriod: { startTime: (7 + number) * HOUR, endTime: (8 + number) * HOUR },
  },
  ...changes,
});
/**
 * The id is what parts the lines, as the fold compares ids; the name only shows up in the expected
 * text.
 */
const elm = { location: { id: '2', name: 'Elm' } };
/**
 * The bell period has a sequence but no times, so the fold drops it and the line takes its times
 * from the variant. The line then has no end period and its sequence counts as 0, which is why
 * both lessons of that case carry sequence 1: 1 <= 0 + 1 joins them, 2 would not.
 */
const variant = (sequence: number, from: number, to: number) => ({
  workDaySchedulePeriod: { sequence },
  standardVariantPeriod: { sequence, startTime: from * HOUR, endTime: to * HOUR },
});

/**
 * The schedule has no weekdays, which the sorting takes as an empty list. A lesson without a
 * location leaves a blank after its times, as in "8-9 ".
 */
const linesOf = (periods: (SchedulePeriod | null)[]) =>
  convertPositionSchedule([{ periods }]).flatMap(({ items }) =>
    items.map(
      ({ startTime, endTime, locationName }) => `${(startTime ?? 0) / HOUR}-${(endTime ?? 0) / HOUR} ${locationName}`,
    ),
  );

// In the case of the shared number the sequences are 1, 1 and 3, two distinct ones for three
// lessons, so times decide the order. Sorting asks the variant first, and its start of 0 puts
// lesson(3) in front. The line itself asks the bells first and therefore reads "10-11 ".
test.each<[string, (SchedulePeriod | null)[], string[]]>([
  ['lessons that follow each other are one line', [lesson(1), null, lesson(2), lesson(3)], ['8-11 Oak']],
  ['a free lesson parts them', [lesson(1), lesson(2), lesson(4)], ['8-10 Oak', '11-12 Oak']],
  ['so does another school', [lesson(1), lesson(2, elm), lesson(3)], ['8-9 Oak', '9-10 Elm', '10-11 Oak']],
  ['and another bell schedule', [lesson(1), lesson(2, { workDayScheduleId: 'other' })], ['8-9 Oak', '9-10 Oak']],
  [
    'and one that begins the bell schedule anew',
    [lesson(1), lesson(2, { standardVariantPeriod: { sequence: 0 } })],
    ['8-9 Oak', '9-10 Oak'],
  ],
  [
    'without a school each stands alone',
    [lesson(1, { location: null }), lesson(2, { location: null })],
    ['8-9 ', '9-10 '],
  ],
  ['they go by their numbers', [lesson(3), lesson(1), lesson(2)], ['8-11 Oak']],
  [
    'where two share a number, by their times, first those of the variant',
    [
      lesson(2, { sequence: 1, ...elm }),
      lesson(1, { sequence: 1 }),
      lesson(3, { standardVariantPeriod: { sequence: 3, startTime: 0, endTime: 1 }, location: null }),
    ],
    ['10-11 ', '8-9 Oak', '9-10 Elm'],
  ],
  [
    'a line has the times of the variant where the bells have none',
    [lesson(1, variant(1, 9, 10)), lesson(2, variant(1, 10, 12))],
    ['9-12 Oak'],
  ],
  ['no lessons, no lines', [], []],
])('%s', (_, periods, lines) => expect(linesOf(periods)).toEqual(lines));

test('schedules stand in the order of their first weekday', () => {
  // Friday comes before Tuesday on purpose: the days within a schedule must be sorted before the
  // schedules are compared, or this one would be placed by its Friday and end up last.
  const schedules = [[Friday, Tuesday], [Wednesday], [Monday]].map((daysOfTheWeek) => ({ daysOfTheWeek }));
  const days = convertPositionSchedule(schedules).map(({ daysOfTheWeek }) => daysOfTheWeek);
  expect(days).toEqual([[Monday], [Tuesday, Friday], [Wednesday]]);
});

// The days are sorted first because buildDaysLabel relies on the week's order. Two neighbouring
// days stay a list; a dash needs at least three.
test.each([
  [[Friday, Monday, Tuesday, Wednesday], 'Mon - Wed, Fri'],
  [[Monday, Wednesday, Friday], 'Mon, Wed, Fri'],
  [[Monday, Tuesday], 'Mon, Tue'],
  [[Sunday, Monday, Tuesday, Thursday], 'Sun - Tue, Thu'],
  [[Monday, Tuesday, Thursday, Friday, Saturday], 'Mon, Tue, Thu - Sat'],
  [[Monday, Tuesday, Wednesday, Thursday, Friday], 'Mon - Fri'],
  [[Sunday, Saturday], 'Sun, Sat'],
  [[Thursday], 'Thu'],
  [[], ''],
])('%j is "%s"', (days, label) => expect(buildDaysLabel(sortDaysOfWeek(days), t)).toBe(label));

// 27059 is 7 hours and 1859 seconds, and the 59 seconds beyond 30 minutes are cut off, not
// rounded. 90000 is 25 hours, which runs over into the next day and reads 1:00 AM.
test.each([
  [0, '12:00 AM'],
  [45_900, '12:45 PM'],
  [27_059, '7:30 AM'],
  [90_000, '1:00 AM'],
])('%i seconds from midnight it is %s', (seconds, text) =>
  expect(secondsToFormattedHourMinuteString(seconds)).toBe(text),
);

const code = (name: string | null, allocation: number) => ({ allocation, accountingCode: name ? { name } : null });

// A single code shows no share, even at 0.5. The null entry is dropped before the codes are
// counted.
test.each([
  [null, 'None defined'],
  [[], 'None defined'],
  [[code('General', 0.5)], 'General'],
  [[code('General', 0.6), null, code('Grant', 0.4)], 'General (60.00%), Grant (40.00%)'],
])('what pays for a position: %j', (allocations, text) => expect(getAccCodes(allocations)).toBe(text));
