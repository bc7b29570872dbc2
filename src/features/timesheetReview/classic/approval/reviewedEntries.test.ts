/*
 * Checks how entries are grouped into weeks and summed by category, with hand-made entries that
 * carry just the fields the sums read.
 */
import { CalendarDayType } from '#/core/api/schema.generated';
import { getGroupedReportByWeek, getGroupedTimeEntryCategories } from './reviewedEntries';

const dayOff = { calendarChange: { id: '1', calendarDayTypeId: CalendarDayType.NonWorkDay } };
const absence = { absenceDetail: { id: '1', absenceId: '2' } };
/**
 * Paid time is in minutes, or null where there is none; facts override the empty defaults.
 */
const entry = (effectivePaidTime: number | null, facts: object = {}) =>
  ({ effectivePaidTime, absenceDetail: null, calendarChange: null, ...facts }) as never;

// The order matters because the weeks run 52, 1, 2. A plain object would sort such number keys to
// 1, 2, 52; a Map keeps them as inserted.
test('a pay period over New Year keeps the order of its weeks, and cut weeks hold its own days only', () => {
  const shift = { scheduledPaidDuration: 420 };
  const weeks = getGroupedReportByWeek({
    payPeriod: { startDate: '2026-12-23', endDate: '2027-01-05' } as never,
    timeEntries: [
      entry(450, { startDate: '2026-12-23', ...shift }),
      entry(null, { startDate: '2026-12-23', ...shift }),
      entry(60, { startDate: '2027-01-05' }),
      entry(60, { startDate: '2027-01-06' }),
    ],
  });
  // Week 52 has 450 paid minutes, so 7.5 hours, and twice 420 scheduled, so 14. The period starts
  // on its Wednesday, which leaves four days. The entry of January 6 lies in week 2 but after the
  // period's end, so that week counts 1 hour and three days.
  expect(
    [...(weeks ?? [])].map(([number, { startOfWeek, endOfWeek, weekPaid, weekScheduled, days }]) => [
      number,
      `${startOfWeek} ${endOfWeek}`,
      weekPaid,
      weekScheduled,
      Object.values(days).map((entries) => entries.length),
    ]),
  ).toEqual([
    [52, '2026-12-20 2026-12-26', 7.5, 14, [2, 0, 0, 0]],
    [1, '2026-12-27 2027-01-02', 0, 0, [0, 0, 0, 0, 0, 0, 0]],
    [2, '2027-01-03 2027-01-09', 1, 0, [0, 0, 1]],
  ]);
  expect(getGroupedReportByWeek({ payPeriod: null, timeEntries: [] })).toBeUndefined();
});

test('an absence on a day off is both, and no work', () => {
  const entries = [
    entry(450),
    entry(null),
    entry(60, absence),
    entry(30, dayOff),
    entry(15, { ...absence, ...dayOff }),
  ];
  // The 15 minutes that are both count twice: absence is 60 + 15 = 75 minutes, holiday 30 + 15 =
  // 45. The categories may therefore add up to more than was paid.
  expect(getGroupedTimeEntryCategories(entries)).toEqual({
    work: '7.50',
    absence: '1.25',
    holiday: '0.75',
    other: '0.00',
  });
});
