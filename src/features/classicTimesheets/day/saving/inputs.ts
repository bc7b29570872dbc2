/*
 * Turns edited entries into the input of the create and update mutations, and compares entries by
 * that same input. Because contentOf is built on toUpdateInput, a field added there also takes
 * part in isSameEntry and isOvertaken.
 */
import type { TimeEntryUpdateInput } from '#/core/api/schema.generated';
import { secondsSinceMidnight, secondsSinceMidnightMaybe } from '#/core/time/times';
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import { isDisputed } from '#/core/utils/follow';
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

/**
 * Empty notes become null, so that clearing them is sent, and so that empty and missing notes
 * compare as equal.
 */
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

/** What an entry says, whatever its id and version. */
function contentOf(entry: EditedEntry) {
  // Id and version are taken out again, so a saved entry can equal one that was just typed. A
  // missing break counts as 0.
  const { id: _id, rowVersion: _version, breakDuration, ...input } = toUpdateInput({ ...entry, id: '' });
  return { ...input, breakDuration: breakDuration ?? 0 };
}

export const isSameEntry = (one: EditedEntry, other: EditedEntry) => isDeepEqual(contentOf(one), contentOf(other));

/** Whether somebody else has saved something else where this entry was edited. */
export function isOvertaken(entry: EditedEntry, saved: EditedEntry) {
  // Laying edited over the entry restores the values from before the edit. Each field is then
  // judged on its own: one disputed field is enough.
  const [mine, before, now] = [contentOf(entry), contentOf({ ...entry, ...entry.edited }), contentOf(saved)];
  return (Object.keys(mine) as (keyof typeof mine)[]).some((key) => isDisputed(mine[key], before[key], now[key]));
}
