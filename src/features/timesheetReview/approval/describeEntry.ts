/*
 * Puts one approval entry into the texts of a card, with missing fields left out or shown as zero.
 * The same texts are part of what a decision rests on in useTimesheetV2Approve.
 */
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { type ApprovalEntry, scheduledOf } from './approvalWeeks';
import { minutesToFormattedHours as hours } from './minutesToFormattedHours';

export const hasWarnings = ({ timeEntry }: ApprovalEntry) => Boolean(timeEntry?.exceptions?.length);

/** What a card says of an entry. */
export function describeEntry(entry: ApprovalEntry) {
  const { timeEntry } = entry;
  const { effectiveStart, effectiveEnd } = timeEntry ?? {};
  // Both times are needed for a range; with one missing, the card shows just the break.
  const [start, end] = [effectiveStart, effectiveEnd].map((time) => formatIsoDateIfPossible(time, 'h:mm aa'));
  // Goes behind title and place, as in "Teacher, Main building (Coach)".
  const job = timeEntry?.jobName ? ` (${timeEntry.jobName})` : '';
  return {
    hasWarnings: hasWarnings(entry),
    day: formatIsoDateIfPossible(timeEntry?.startDate, 'EEE, MMM d'),
    work: [timeEntry?.position?.title, timeEntry?.locationName].filter(Boolean).join(', ') + job,
    times: `${start && end ? `${start} - ${end}   ` : ''}Break: ${timeEntry?.effectiveTotalBreakDuration || 0} min`,
    paid: hours(entry.totalPaidTime),
    scheduled: hours(scheduledOf(entry)),
    notes: (timeEntry?.notes ?? []).map((note) => note?.note ?? '').join(''),
  };
}
