/*
 * Checks how a timesheet's entries are picked, summed and marked, on two invented weeks and a few
 * bare entries. The builders make partial objects, hence the casts to `never`.
 */
import { CalendarDayType } from '#/core/api/schema.generated';
import { getApprovalTotals, groupApprovableEntries, listApprovalStates } from './approvalWeeks';
import { getDayMarker } from './dayMarker';

const entry = (paid: number, state: string | null, facts: object = {}) => ({
  totalPaidTime: paid,
  totalEffectiveRegularTime: paid,
  totalEffectiveOvertime: 0,
  shifts: [{ durationMinutes: 30 }, { durationMinutes: null }],
  timeEntry: { approvalState: state && { id: state }, absenceDetailId: null, calendarDayTypeId: null, ...facts },
});
/**
 * The shifts add up to 450 minutes. They count as the day's schedule when the target is null or 0;
 * a target of 480 is used instead of them.
 */
const day = (targets: (number | null)[], ...timeEntries: object[]) => ({
  scheduleDate: {
    dailyExpectations: targets.map((targetDuration) => ({ targetDuration })),
    shifts: [{ durationMinutes: 240 }, { durationMinutes: 210 }],
  },
  timeEntries,
});

const view = {
  weeks: [
    { weekStart: '2027-02-28', days: [day([480], entry(60, 'b'), entry(90, 'a')), day([null], entry(45, 'other'))] },
    { weekStart: '2027-03-07', days: [day([0], entry(30, null), entry(15, 'b'))] },
  ],
};

test('a decision covers the entries that wait for it, and the weeks hold all', () => {
  // The first week's 195 is 60 + 90 + 45, so the entry in state 'other' counts as paid though it
  // isn't up for decision. The id 'gone' matches nothing.
  const weeks = groupApprovableEntries(view as never, ['a', 'b', 'gone']);
  expect(weeks.map(({ weekPaid, weekScheduled }) => [weekPaid, weekScheduled])).toEqual([
    [195, 480 + 450],
    [45, 450],
  ]);
  const entries = weeks.flatMap(({ days }) => days.flatMap((one) => one.entries));
  expect(entries.map(({ totalPaidTime }) => totalPaidTime)).toEqual([60, 90, 15]);
  // State 'b' occurs twice but is listed once, in the order of first appearance.
  expect(listApprovalStates(entries)).toEqual([{ id: 'b' }, { id: 'a' }]);
});

test('an absence on a day off is both, and no work', () => {
  const dayOff = { calendarDayTypeId: CalendarDayType.NonWorkDay };
  const entries = [
    entry(60, 'a'),
    entry(30, 'a', { absenceDetailId: '1' }),
    entry(15, 'a', { absenceDetailId: '2', ...dayOff }),
  ];
  // The last entry counts under both absence and holiday, so work, absence and holiday add up to
  // 120 against 105 regular minutes. Scheduled is 30 per entry, as the shift without a duration
  // adds nothing.
  expect(getApprovalTotals(entries as never)).toEqual({
    regularTimeTotal: 105,
    overTimeTotal: 0,
    scheduledTotal: 90,
    workTotal: 60,
    absenceTotal: 45,
    holidayTotal: 15,
  });
});

const absent = { absenceId: '1' };
const cancelled = { calendarDayTypeId: CalendarDayType.CancelledDay };
// Warnings outrank absences and absences outrank cancellations, wherever the entry stands: in the
// second case the cancelled one comes first and still loses.
test.each([
  ['warning', [{ ...absent }, { hasWarnings: true }]],
  ['absence', [cancelled, absent]],
  ['cancelled', [{}, cancelled]],
  ['fine', []],
])('the marker of a day is "%s"', (marker, entries) => {
  expect(getDayMarker(entries.map((one) => ({ hasWarnings: false, ...one })))).toBe(marker);
});
