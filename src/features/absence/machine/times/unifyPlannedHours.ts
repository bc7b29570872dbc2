/*
 * Works out the planned hours of a day from what was saved and what was edited, and compares two
 * such results. Saved details are first converted to form entries, and planned positions without a
 * detail are listed as removed. The edits are then laid over that in a new object.
 */
import { secondsToMinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import type { AbsenceScheduleDate } from '../calendar/AbsenceV2UIState';
import { arraysAreEqual } from '../foundations/lists';
import { recordMapValues } from '../foundations/records';
import type { plannedHoursByPosition } from '../loading/plannedHoursByPosition';
import type { AbsencePlannedHours, AbsencePlannedHoursEntry } from './AbsencePlannedHours';

interface SavedHours {
  plannedHoursPositionDetails?: ReturnType<typeof plannedHoursByPosition>;
}

/**
 * The check is for null because 0 seconds is midnight and has to stay a time.
 */
const timeOf = (seconds: number | null) => (seconds === null ? undefined : secondsToMinutesFromMidnight(seconds));

/** The planned hours that a saved day has. Positions that it doesn't name were left out. */
export function getOriginalPlannedHours(
  detail: SavedHours | undefined,
  scheduleDate: AbsenceScheduleDate | undefined,
): AbsencePlannedHours | undefined {
  const saved = detail?.plannedHoursPositionDetails;
  // Without saved details there is no original at all. An empty one would list each planned
  // position as removed.
  if (!saved) return undefined;
  return {
    entries: recordMapValues(saved, ({ locationId, startTime, endTime }) => ({
      startTime: timeOf(startTime),
      endTime: timeOf(endTime),
      locationId: locationId ?? undefined,
    })),
    removedPositionIds: getPlannedPositionIds(scheduleDate).filter((id) => !saved[id]),
  };
}

/** The positions whose work on this day is given as planned hours. */
export const getPlannedPositionIds = (scheduleDate: AbsenceScheduleDate | undefined) =>
  (scheduleDate?.plannedHoursPositions ?? []).map(({ positionId }) => positionId).filter((id) => id !== null);

interface PlannedHoursFacts {
  originalAbsenceDetail?: SavedHours;
  scheduleDate?: AbsenceScheduleDate;
}

/** The planned hours of a day: the saved ones, and over them position by position what was changed in the form. */
export function unifyPlannedHours(
  edited: AbsencePlannedHours | undefined,
  { originalAbsenceDetail, scheduleDate }: PlannedHoursFacts,
): AbsencePlannedHours {
  // An edited entry replaces the saved one whole, so it has to carry its unchanged fields too. The
  // removed ids aren't merged: an edited list, even an empty one, takes the place of the saved
  // list.
  const original = getOriginalPlannedHours(originalAbsenceDetail, scheduleDate);
  return {
    entries: { ...original?.entries, ...edited?.entries },
    removedPositionIds: edited?.removedPositionIds ?? original?.removedPositionIds ?? [],
  };
}

const areSameEntries = (a: AbsencePlannedHoursEntry | undefined, b: AbsencePlannedHoursEntry | undefined) =>
  a === b ||
  (a !== undefined &&
    b !== undefined &&
    a.startTime?.minutesFromMidnight === b.startTime?.minutesFromMidnight &&
    a.endTime?.minutesFromMidnight === b.endTime?.minutesFromMidnight &&
    a.locationId === b.locationId);

/**
 * Runs over the ids of both sides, so an entry that only one side has is compared with undefined
 * and makes them differ.
 */
export const plannedHoursAreEqual = (a: AbsencePlannedHours, b: AbsencePlannedHours) =>
  arraysAreEqual(a.removedPositionIds, b.removedPositionIds, Object.is) &&
  Object.keys({ ...a.entries, ...b.entries }).every((id) => areSameEntries(a.entries[id], b.entries[id]));
