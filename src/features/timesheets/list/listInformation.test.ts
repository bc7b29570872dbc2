/*
 * Checks what a list row says of a timesheet and how its pay period is titled. One made-up view
 * mixes several sheets and positions, so a single comparison covers the totals, the filtering and
 * the order.
 */
import { ApprovalStatus, TimeSheetStatus } from '#/core/api/schema.generated';
import type { TimeSheetListViewReturn } from '../operations.generated';
import { composeTimesheetV2DateTitle, getSharedListInformation } from './listInformation';

const { Active, Pending, Processed } = TimeSheetStatus;

// 2400 minutes are 40 hours and 2325 are 38.75, which leaves a variance of -1.25. Coach drops out
// as untracked, the second Teacher as a duplicate and the empty name as no name.
test('a row of the list names each sheet’s status, the tracked positions and the variance', () => {
  // Approval is optional: a pending sheet without it reads "Submitted", a processed one "Not
  // Approved".
  const sheet = (status: TimeSheetStatus, approvalStatusId?: ApprovalStatus) => ({ status, approvalStatusId });
  const shift = (positionTypeName: string, timeIsTracked = true) => ({ positionTypeName, timeIsTracked });
  const view = {
    totalPaidTime: 2325,
    totalScheduledTime: 2400,
    currentTimeSheets: [
      sheet(Active, ApprovalStatus.Approved),
      sheet(Pending, ApprovalStatus.Approved),
      sheet(Pending, ApprovalStatus.Denied),
      sheet(Pending),
      sheet(Processed),
    ],
    expectedSchedule: {
      allDates: [{ shifts: [shift('Teacher'), shift('Coach', false)] }, { shifts: [shift('Teacher')] }],
      unscheduledPositions: [shift('Tutor'), shift('')],
    },
    // Warnings of the sheet itself don't count.
    weeks: [{ days: [{ timeEntries: [{ timeEntry: { exceptions: [] } }] }] }],
  };
  // The view has just the fields that the function reads, hence the cast by way of unknown.
  expect(getSharedListInformation(view as unknown as TimeSheetListViewReturn)).toEqual({
    scheduledTotal: 40,
    paidTimeTotal: 38.75,
    variance: -1.25,
    hasExceptions: false,
    positionNames: ['Teacher', 'Tutor'],
    statuses: ['Active', 'Approved', 'Rejected', 'Submitted', 'Not Approved'],
  });
});

test.each([
  ['2025-08-01', '2025-08-15', 'Aug 1 - 15'],
  ['2025-12-23', '2026-01-05', 'Dec 23 - Jan 5'],
])('the pay period from %s to %s is called %s', (start, end, title) => {
  expect(composeTimesheetV2DateTitle(start, end)).toBe(title);
});
