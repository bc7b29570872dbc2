/*
 * Checks which parts of a time entry a person may change and on which days the server may fill in
 * the hours. Two tests render useTimeEntryPermissions as a given person, in the employee's role
 * and then in an administrator's; the last calls the plain function describeDay with a date and a
 * day's data. The employee's positions differ in the properties that the rules read.
 */
import { ApprovalStatus, CalendarDayType, PermissionEnum } from '#/core/api/schema.generated';
import { alice, tom, victor } from '#testing/people';
import { renderHookAs } from '#testing/renderHookAs';
import type { Timesheet } from '../timeEntry';
import { describeDay, useTimeEntryPermissions } from './permissions';

/**
 * Position 2 alone may edit times and is tracked, on Wednesdays. Position 3 works on Tuesdays
 * without tracking, so a Tuesday must not count as scheduled.
 */
const employee = {
  currentPositions: [
    null,
    { id: '1', employeeCanEditTimesheets: false },
    { id: '2', employeeCanEditTimesheets: true, timeIsTracked: true, schedules: [{ daysOfTheWeek: ['WEDNESDAY'] }] },
    { id: '3', timeIsTracked: false, schedules: [{ daysOfTheWeek: ['TUESDAY'] }] },
  ],
} as Timesheet['employee'];

const all = { canEditTimes: true, canEditPosition: true };
const none = { canEditTimes: false, canEditPosition: false };
const { ApprovalRequired, Denied, Approved } = ApprovalStatus;

test('what employees may change of their own entries', async () => {
  // Each pair holds what is laid over a plain entry and the expected answer. Without a positionId
  // one editable position is enough, so the empty entry gives all through position 2.
  const cases = [
    [{}, all],
    [{ positionId: '1' }, { canEditTimes: false, canEditPosition: true }],
    [{ positionId: '2' }, all],
    [{ approvalStateId: '5', approvalStatus: ApprovalRequired }, none],
    [{ approvalStateId: '5', approvalStatus: Denied }, all],
    [{ lockedWithPayPeriodId: '5' }, none],
    [{ extracted: true }, none],
    [{ absenceId: '5' }, none],
  ] as const;
  // The hook runs once per case within one render. The list is fixed, so the order of hooks stays
  // the same.
  const { result } = await renderHookAs(tom, () =>
    cases.map(([entry]) => useTimeEntryPermissions({ actingAsEmployee: true, employee, ...entry })),
  );
  expect(result.current).toEqual(cases.map(([, expected]) => expected));
});

const { TimeEntryEdit, TimeEntryEditApproved, TimeEntryEditLocked } = PermissionEnum;

test.each([
  ['everything as a system administrator', victor, [], [all, all, all, all]],
  ['nothing without the right', alice, [TimeEntryEditApproved, TimeEntryEditLocked], [none, none, none, none]],
  ['open entries', alice, [TimeEntryEdit], [all, none, none, all]],
  ['approved entries', alice, [TimeEntryEdit, TimeEntryEditApproved], [all, all, none, all]],
])('an administrator may change %s', async (_, person, permissions, expected) => {
  // The order matches the four answers in each row above. Being extracted asks no extra right of
  // an administrator, so the last answer equals the first.
  const entries = [{}, { approvalStatus: Approved }, { lockedWithPayPeriodId: '5' }, { extracted: true }];
  const { result } = await renderHookAs(
    person,
    () => entries.map((entry) => useTimeEntryPermissions({ actingAsEmployee: false, ...entry })),
    { permissions },
  );
  expect(result.current).toEqual(expected);
});

// Today is Wednesday, March 4, 2026.
const payPeriod = { startDate: '2026-02-25', endDate: '2026-03-11' } as Timesheet['payPeriod'];
const holiday = { id: '1', calendarDayTypeId: CalendarDayType.NonWorkDay, calendarChange: { paid: false } };
const snowDay = (paid: boolean) => ({
  id: '1',
  calendarDayTypeId: CalendarDayType.CancelledDay,
  calendarChange: { paid },
});
const blank = [{}];

test.each([
  ['today', '2026-03-04', {}, true],
  ['the first day of the period', '2026-02-25', {}, true],
  ['tomorrow a week', '2026-03-11', {}, false],
  ['a day before the period', '2026-02-18', {}, false],
  ['a weekday on which no tracked position works', '2026-03-03', {}, false],
  ['a day with a start', '2026-03-04', { timeEntries: [{}, { effectiveStart: '2026-03-04T08:00:00' }] }, false],
  ['an unpaid holiday', '2026-03-04', { employeeContractSchedule: [holiday] }, false],
  ['a cancelled day that is paid', '2026-03-04', { employeeContractSchedule: [snowDay(true)] }, true],
  ['a cancelled day that is unpaid', '2026-03-04', { employeeContractSchedule: [snowDay(false)] }, false],
  [
    'a day with lessons that is unpaid',
    '2026-03-04',
    { employeeContractSchedule: [{ ...holiday, calendarDayTypeId: CalendarDayType.InstructionalDay }] },
    true,
  ],
  ['a day that isn’t loaded', '2026-03-04', { timeEntries: null }, false],
])('%s can be filled in: %s', (_, date, day, expected) => {
  // The row's fields come last, so that timeEntries: null can replace the blank entry.
  const given = { timesheet: { employee, payPeriod }, timeEntries: blank, ...day } as Parameters<typeof describeDay>[1];
  expect(Boolean(describeDay(date, given).canBeFilled)).toBe(expected);
});
