import type { TimeEntryUpdateInput } from '#/core/api/schema.generated';
import { secondsSinceMidnight, secondsSinceMidnightMaybe } from '#/core/time/times';
import type { EditedEntry } from '../timeEntries';

interface Place {
  orgId: string;
  employeeId: string;
  date: string;
}

/** A new entry. It takes no break: an update brings that. */
export const toCreateInput = (entry: EditedEntry, { orgId, employeeId, date }: Place) => ({
  employeeId,
  jobId: entry.job?.id,
  locationId: entry.location?.id,
  orgId,
  positionId: entry.position?.id,
  startDate: date,
  startTime: secondsSinceMidnight(entry.effectiveStart),
  endTime: secondsSinceMidnight(entry.effectiveEnd),
  ...(entry.notes && { notes: entry.notes }),
});

export const toUpdateInput = (entry: EditedEntry & { id: string }): TimeEntryUpdateInput => ({
  id: entry.id,
  rowVersion: entry.rowVersion,
  startDate: entry.startDate,
  notes: entry.notes || null,
  jobId: entry.job?.id,
  locationId: entry.location?.id,
  positionId: entry.position?.id,
  startTime: secondsSinceMidnightMaybe(entry.effectiveStart),
  endTime: secondsSinceMidnightMaybe(entry.effectiveEnd),
  breakDuration: entry.effectiveBreakDuration,
});

/** Whether both say the same, whatever their versions. */
export function isSameInput(one: TimeEntryUpdateInput, other: TimeEntryUpdateInput) {
  const textOf = ({ rowVersion: _, breakDuration, ...input }: TimeEntryUpdateInput) =>
    JSON.stringify({ ...input, breakDuration: breakDuration ?? 0 });
  return textOf(one) === textOf(other);
}
