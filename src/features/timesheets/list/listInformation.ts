/*
 * Turns the server's view of a timesheet into what a list row shows: hours, variance, exceptions,
 * position names and statuses. The totals come from the server in minutes and are only converted
 * here, while names and statuses are gathered from the view's shifts and sheets.
 */
import { ApprovalStatus, TimeSheetStatus } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { convertMinutesToHours } from '#/core/time/times';
import { rememberEach } from '#/core/utils/remember';
import { truthy } from '#/core/utils/typing';
import { formatDateRange } from '../frame/formatters';
import type { TimeSheetListViewReturn } from '../operations.generated';

type Sheet = TimeSheetListViewReturn['currentTimeSheets'][number];

/**
 * The order of the checks decides. An active sheet reads "Active" even if it is approved already,
 * and an approval or denial goes before the pending status, so a pending sheet that was denied
 * reads "Rejected".
 */
function statusOf({ status, approvalStatusId }: Sheet) {
  if (status === TimeSheetStatus.Active) return t('Active');
  if (approvalStatusId === ApprovalStatus.Approved) return t('Approved');
  if (approvalStatusId === ApprovalStatus.Denied) return t('Rejected');
  return status === TimeSheetStatus.Pending ? t('Submitted') : t('Not Approved');
}

/** What a row of a list says of a timesheet. Worked out once for each answer. */
export const getSharedListInformation = rememberEach((view: TimeSheetListViewReturn) => {
  const { expectedSchedule, weeks, currentTimeSheets } = view;
  // Shifts on the calendar come before unscheduled positions. The Set below keeps the first of
  // equal names, so this is also the order in the row. Missing lists count as empty.
  const positions = [
    ...(expectedSchedule?.allDates ?? []).flatMap(({ shifts }) => shifts ?? []),
    ...(expectedSchedule?.unscheduledPositions ?? []),
  ];
  // Affects the names only: the totals are taken from the view as they are.
  const tracked = positions.filter(({ timeIsTracked }) => timeIsTracked);
  // A missing total counts as 0 minutes. The variance is paid less scheduled hours, so it is
  // negative when less was paid than scheduled.
  const scheduledTotal = convertMinutesToHours(view.totalScheduledTime ?? 0);
  const paidTimeTotal = convertMinutesToHours(view.totalPaidTime ?? 0);
  return {
    scheduledTotal,
    paidTimeTotal,
    variance: paidTimeTotal - scheduledTotal,
    hasExceptions: weeks.some(({ days }) =>
      days.some(({ timeEntries }) => timeEntries.some(({ timeEntry }) => timeEntry?.exceptions?.length)),
    ),
    positionNames: [...new Set(tracked.map(({ positionTypeName }) => positionTypeName).filter(truthy))],
    statuses: currentTimeSheets.map(statusOf),
  };
});

/** "Aug 1 - 15", "Dec 23 - Jan 5" */
export const composeTimesheetV2DateTitle: (startDate: string, endDate: string) => string = formatDateRange;
