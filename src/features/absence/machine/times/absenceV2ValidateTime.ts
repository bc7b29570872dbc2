/*
 * Checks the times chosen for one day and places them on its schedule. Days with planned hours
 * take a short way out that keeps just the day part. On other days the times are turned into an
 * interval of minutes, whatever their kind, and that interval is then compared with the calendar.
 * The steps run in this order because the conflict check needs the interval, and the first failure
 * is returned.
 */
import { DayPart } from '#/core/api/schema.generated';
import type { AbsenceScheduleDate } from '../calendar/AbsenceV2UIState';
import { getScheduleConflict } from '../calendar/getScheduleConflict';
import { AbsenceTimeError } from '../days/AbsenceDayErrors';
import { getNonEmpty } from '../foundations/lists';
import { makeMinutesInterval } from '../foundations/MinutesInterval';
import { Result } from '../foundations/Result';
import { type ParsedSchedule, parseSchedule } from '../schedules/parseSchedule';
import { type AbsenceFormTimes, AbsenceValidatedTimes } from './AbsenceFormTimes';

type Checked<Times = AbsenceValidatedTimes> = Result<Times, AbsenceTimeError>;

interface TimeFacts {
  /** The absence that is edited. */
  absenceId?: string;
  /**
   * Without it no times can be valid, and the result is a missing position date.
   */
  dateEntry?: AbsenceScheduleDate;
  validDayParts: readonly DayPart[];
}

/** The times of a day, once they fit its schedule and no other absence. */
export function absenceV2ValidateTime(
  times: AbsenceFormTimes,
  { absenceId, dateEntry, validDayParts }: TimeFacts,
): Checked {
  if (!dateEntry) return Result.failure(AbsenceTimeError.missingPositionDate());
  // One planned position is enough to take this branch, even if the day has scheduled positions as
  // well. Neither the valid day parts nor the calendar are consulted then.
  if (dateEntry.plannedHoursPositions.length > 0) return asPlannedHours(times);
  const positions = getNonEmpty(dateEntry.scheduledPositions);
  if (!positions) return Result.failure(AbsenceTimeError.missingPositionDate());

  // Only a day with at least one scheduled position gets as far as having its schedule parsed.
  const checked = placeOnSchedule(times, parseSchedule(dateEntry.scheduledPositions), validDayParts);
  if (checked.type === 'failure') return checked;
  const conflict = getScheduleConflict(checked.value.asStartEndTime, dateEntry, absenceId);
  if (!conflict) return checked;
  // A contract conflict means a closed day and carries no times to show, unlike an overlap with
  // another absence.
  if (conflict.type === 'contract') return Result.failure(AbsenceTimeError.onlyOnClosedDays());
  const { start = 0, end = 0 } = conflict;
  return Result.failure(AbsenceTimeError.overlapsAbsence({ start, end }));
}

/** Where hours are planned, they say when the employee is away. */
const asPlannedHours = (times: AbsenceFormTimes): Checked => {
  // The day part may still be undefined here and passes as it is.
  if (times.type === 'simple') {
    return Result.success(AbsenceValidatedTimes.plannedHours({ dayPart: times.dayPart }));
  }
  // The start and end times are dropped, so they needn't be filled in. Periods and invalid times
  // have no meaning without a schedule and fail.
  return times.type === 'hourly'
    ? Result.success(AbsenceValidatedTimes.plannedHours({ dayPart: DayPart.Hourly }))
    : Result.failure(AbsenceTimeError.missingPositionDate());
};

/**
 * Call it only when at least one side is missing: with both present it would answer 'missingEnd'.
 * A start of 8:00 without an end gives 'missingEnd' too, and an end alone gives 'missingStart'.
 */
const whichIsMissing = (start: unknown, end: unknown) => {
  if (start) return 'missingEnd';
  return end ? 'missingStart' : 'missingStartAndEnd';
};

/**
 * Gives every kind of times an asStartEndTime, so that the caller can look for conflicts without
 * knowing the kind.
 */
function placeOnSchedule(
  times: AbsenceFormTimes,
  schedule: ParsedSchedule,
  validDayParts: readonly DayPart[],
): Checked<Exclude<AbsenceValidatedTimes, { type: 'plannedHours' }>> {
  const invalidDayPart = Result.failure(AbsenceTimeError.invalidDayPart());
  const missingPeriod = Result.failure(AbsenceTimeError.missingPeriod());
  switch (times.type) {
    case 'invalid':
      return invalidDayPart;

    case 'simple': {
      const { dayPart } = times;
      if (!dayPart || !validDayParts.includes(dayPart)) return invalidDayPart;
      // There is no span if the schedule doesn't mark where the half day ends or starts, or if the
      // part isn't a full or half day.
      const span = spanOf(dayPart, schedule);
      return span
        ? Result.success(
            AbsenceValidatedTimes.simple({ dayPart, schedule, asStartEndTime: makeMinutesInterval(...span) }),
          )
        : missingPeriod;
    }

    case 'hourly': {
      const { startTime, endTime } = times;
      // Whether the day part is allowed comes first, so a part that can't be used is reported as
      // such and not as missing times.
      if (!validDayParts.includes(DayPart.Hourly)) return invalidDayPart;
      if (!startTime || !endTime) return Result.failure(AbsenceTimeError.hourly(whichIsMissing(startTime, endTime)));
      // Only equal times are refused. An end before the start gets through, such as 22:00 to 2:00.
      if (startTime.minutesFromMidnight === endTime.minutesFromMidnight) {
        return Result.failure(AbsenceTimeError.sameStartEndTimes());
      }
      const asStartEndTime = makeMinutesInterval(startTime, endTime);
      return Result.success(AbsenceValidatedTimes.hourly({ startTime, endTime, schedule, asStartEndTime }));
    }

    case 'periodByPeriod': {
      const { startPeriod, endPeriod } = times;
      if (!validDayParts.includes(DayPart.PeriodByPeriod)) return invalidDayPart;
      if (!startPeriod || !endPeriod) {
        return Result.failure(AbsenceTimeError.periodByPeriod(whichIsMissing(startPeriod, endPeriod)));
      }
      // The results keep the order of the two ids, so first belongs to the start period and last
      // to the end period. An id that isn't in this day's schedule gives undefined.
      const [first, last] = [startPeriod, endPeriod].map((wanted) =>
        schedule.positionSchedulePeriods.find(({ id }) => id === wanted),
      );
      if (!first || !last) return missingPeriod;
      // Breaks between the periods count as absence: periods of 8:00 to 8:50 and 10:00 to 10:50
      // give 8:00 to 10:50.
      const asStartEndTime = makeMinutesInterval(first.startTime, last.endTime);
      return Result.success(AbsenceValidatedTimes.periodByPeriod({ startPeriod, endPeriod, schedule, asStartEndTime }));
    }
  }
}

/** From when to when a day part is on this day. */
function spanOf(dayPart: DayPart, { startTime, endTime, halfDayMorningEnd, halfDayAfternoonStart }: ParsedSchedule) {
  switch (dayPart) {
    case DayPart.FullDay:
      return [startTime, endTime] as const;
    // If the schedule has no end of the morning, the && passes undefined on, which the caller
    // turns into a missing period.
    case DayPart.HalfDayMorning:
      return halfDayMorningEnd && ([startTime, halfDayMorningEnd] as const);
    case DayPart.HalfDayAfternoon:
      return halfDayAfternoonStart && ([halfDayAfternoonStart, endTime] as const);
    default:
      return undefined;
  }
}
