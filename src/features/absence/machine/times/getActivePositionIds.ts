/*
 * Tells which positions a day involves and whether several days involve the same ones. Planned
 * positions can be removed by the user, while scheduled ones always stay and come first. The
 * comparison of days ignores removals and looks at both kinds separately, in order; two unknown
 * days match, but an unknown day never matches a known one.
 */
import type { AbsenceScheduleDate, ScheduleDateLookup } from '../calendar/AbsenceV2UIState';
import type { DateStr } from '../foundations/dateStr';
import { arraysAreEqual, elementsAreEqual } from '../foundations/lists';
import type { AbsencePlannedHours } from './AbsencePlannedHours';
import { getPlannedPositionIds } from './unifyPlannedHours';

/**
 * An unknown day gives an empty list, and entries without a position id are left out.
 */
const getScheduledPositionIds = (scheduleDate: AbsenceScheduleDate | undefined) =>
  (scheduleDate?.scheduledPositions ?? []).map(({ positionId }) => positionId).filter((id) => id !== null);

/** The positions from which the employee is away on a day. */
export const getActivePositionIds = (
  { removedPositionIds }: AbsencePlannedHours,
  scheduleDate: AbsenceScheduleDate | undefined,
): string[] => [
  ...getScheduledPositionIds(scheduleDate),
  ...getPlannedPositionIds(scheduleDate).filter((id) => !removedPositionIds.includes(id)),
];

/** Whether the same positions are worked on every day. */
export const canUseSamePositionsForEachDay = (
  currentDays: readonly DateStr[],
  scheduleDateLookup: ScheduleDateLookup,
): boolean =>
  elementsAreEqual(
    currentDays.map((date) => scheduleDateLookup[date]),
    (first, day) =>
      first && day
        ? [getPlannedPositionIds, getScheduledPositionIds].every((idsOf) =>
            arraysAreEqual(idsOf(first), idsOf(day), Object.is),
          )
        : first === day,
  );
