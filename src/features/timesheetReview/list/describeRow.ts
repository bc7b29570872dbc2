/*
 * Puts an employee's sheets and minutes into the words that a row shows. Both functions are free
 * of React and of state, so the row calls them while it renders.
 */
import { ApprovalStatus, type DurationFormat, TimeSheetStatus } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { formatTimeDuration } from '#/core/time/durations';
import { truthy } from '#/core/utils/typing';
import type { TimesheetListItemView } from '../operations.generated';

/**
 * The list and each entry in it may be null, hence the two NonNullable.
 */
type Sheet = Pick<NonNullable<NonNullable<TimesheetListItemView['sheets']>[number]>, 'status' | 'approvalStatus'>;

function statusOf({ status, approvalStatus }: Sheet) {
  const isLocked = status === TimeSheetStatus.Processed;
  // Any status but Pending, Processing and Processed reads as Active, whatever the approval says:
  // an active sheet that was denied is still Active.
  if (!isLocked && status !== TimeSheetStatus.Pending && status !== TimeSheetStatus.Processing) return t('Active');
  if (approvalStatus === ApprovalStatus.Approved) return t(isLocked ? 'Approved (Locked)' : 'Approved');
  if (approvalStatus === ApprovalStatus.Denied) return t(isLocked ? 'Rejected (Locked)' : 'Rejected');
  // Neither approved nor denied, which includes a missing approval.
  return t(isLocked ? 'Not approved (Locked)' : 'Submitted');
}

/** What has become of an employee's sheets, each answer once. */
export const describeSheets = (sheets: readonly (Sheet | null)[] | null) =>
  [...new Set((sheets ?? []).filter(truthy).map(statusOf))].join(', ') || t('Unknown');

/** What was planned and paid, as the organisation writes durations. What differs is named with its sign. */
export function describeHours(planned: number, paid: number, format?: DurationFormat | null) {
  // The formatter writes the minus itself, so only the plus is added here: 480 planned and 450
  // paid give -0:30, while 0 and 75 give +1h 15m.
  const difference = formatTimeDuration(paid - planned, format);
  return {
    planned: formatTimeDuration(planned, format),
    paid: formatTimeDuration(paid, format),
    variance: planned === paid ? '' : `${difference.startsWith('-') ? '' : '+'}${difference} Variance`,
  };
}
