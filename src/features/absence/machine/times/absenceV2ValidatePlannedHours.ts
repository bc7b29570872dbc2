/*
 * Checks the planned hours of a day and words what is wrong with them. The active positions are
 * first narrowed to those with flexible hours and given a place and an interval. Each is then
 * tested for gaps, for overlaps with its siblings and for conflicts with the calendar. The first
 * test that fails settles a position's error, while the errors of different positions are gathered
 * side by side.
 */
import { PositionScheduleMode } from '#/core/api/schema.generated';
import { minutesFromMidnightToFormatString } from '#/core/time/minutesFromMidnight';
import type { AbsenceScheduleDate } from '../calendar/AbsenceV2UIState';
import { getScheduleConflict } from '../calendar/getScheduleConflict';
import { AbsencePlannedHoursError } from '../days/AbsenceDayErrors';
import type { AbsenceValidatedDay } from '../days/AbsenceValidatedDay';
import { areMinutesIntervalsOverlapping, makeMinutesInterval } from '../foundations/MinutesInterval';
import { Result } from '../foundations/Result';
import type { ParsedPosition } from '../loading/parseEmployee';
import type { AbsencePlannedHours } from './AbsencePlannedHours';
import { getActivePositionIds } from './getActivePositionIds';

/** The hours of every position without a bell schedule, or all that is wrong with them. */
export function absenceV2ValidatePlannedHours(
  plannedHours: AbsencePlannedHours,
  effectivePositions: readonly ParsedPosition[],
  scheduleDate: AbsenceScheduleDate | undefined,
  absenceId: string | undefined,
): Result<AbsenceValidatedDay['plannedHours'], AbsencePlannedHoursError[]> {
  // This list must be complete before the checks start, because each position is compared with all
  // the others.
  const planned = getActivePositionIds(plannedHours, scheduleDate).flatMap((positionId) => {
    const position = effectivePositions.find(({ id }) => id === positionId);
    // Scheduled positions are active too. Those of another mode, or not among the effective
    // positions, drop out here, so nobody is asked to enter hours for them.
    if (position?.positionScheduleMode !== PositionScheduleMode.FlexibleHoursOnly) return [];
    const { startTime, endTime, locationId } = plannedHours.entries[positionId] ?? {};
    // Without a chosen place the position's first known location is used. If it has none, the id
    // stays undefined and the position is reported as missing its schedule.
    return {
      positionId,
      startTime,
      endTime,
      locationId: locationId ?? position.locations?.find((location) => location !== null)?.id,
      // Without both times it overlaps nothing.
      interval: makeMinutesInterval(startTime, endTime),
    };
  });

  type Checked = Result<AbsenceValidatedDay['plannedHours'][number], AbsencePlannedHoursError>;
  return Result.bitraverse(planned, ({ positionId, startTime, endTime, locationId, interval }): Checked => {
    // Times are objects, so midnight, with 0 minutes, still counts as entered.
    if (!startTime || !endTime || !locationId) {
      return Result.failure(AbsencePlannedHoursError.missingSchedule({ positionId }));
    }
    // Both sides of an overlap get an error that names the other: with 8 to 12 and 11 to 15, each
    // position is reported. A sibling that lacks only its place still takes part, as it has an
    // interval.
    const other = planned.find(
      (one) => one.positionId !== positionId && areMinutesIntervalsOverlapping(interval, one.interval),
    );
    if (other) {
      const otherPositionId = other.positionId;
      return Result.failure(
        AbsencePlannedHoursError.overlapsOtherPlannedHoursPosition({ positionId, otherPositionId }),
      );
    }
    // Reached only with complete hours that are free of overlaps within the day.
    const conflict = getScheduleConflict(interval, scheduleDate, absenceId);
    if (conflict?.type === 'contract') return Result.failure(AbsencePlannedHoursError.onClosedDay({ positionId }));
    if (conflict) {
      const { start = 0, end = 0 } = conflict;
      return Result.failure(AbsencePlannedHoursError.overlapsOtherAbsence({ positionId, interval: { start, end } }));
    }
    // A pair of id and hours, in the order of the active positions.
    return Result.success([positionId, { startTime, endTime, locationId }]);
  });
}

const clock = (minutesFromMidnight: number) => minutesFromMidnightToFormatString({ minutesFromMidnight });

/** What is said under a position's planned hours. */
export function displayPlannedHoursError(
  t: (key: string, values?: object) => string,
  error: AbsencePlannedHoursError,
  positionsById: Readonly<Record<string, Pick<ParsedPosition, 'title'>>>,
): string {
  switch (error.type) {
    case 'missingSchedule':
      return t('Please enter schedule.');
    case 'onClosedDay':
      return t('Day is closed.');
    case 'overlapsOtherPlannedHoursPosition':
      // A position that isn't in the lookup gives an undefined title instead of throwing.
      return t('Conflicts with hours for {{otherPosition}}.', {
        otherPosition: positionsById[error.otherPositionId]?.title,
      });
    case 'overlapsOtherAbsence':
      return t('Conflicts with existing absence from {{start}} to {{end}}.', {
        start: clock(error.interval.start),
        end: clock(error.interval.end),
      });
  }
}
