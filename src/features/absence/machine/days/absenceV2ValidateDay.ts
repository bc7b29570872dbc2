import { type AbsenceDetailInput, type AbsenceReasonTrackingTypeId, DayPart } from '#/core/api/schema.generated';
import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceScheduleDate } from '../calendar/AbsenceV2UIState';
import type { DateStr } from '../foundations/dateStr';
import { getNonEmpty } from '../foundations/lists';
import { type MinutesInterval, makeMinutesInterval } from '../foundations/MinutesInterval';
import { Result } from '../foundations/Result';
import { keyByKeyType } from '../foundations/records';
import type { ParsedAbsenceDetail } from '../loading/parseAbsence';
import type { ParsedPosition } from '../loading/parseEmployee';
import type { ProjectedAbsence, ProjectedAbsenceDetail } from '../loading/unifyProjectedAbsence';
import { absenceV2ValidateReasons } from '../reasons/absenceV2ValidateReasons';
import { unifyReasons } from '../reasons/unifyReasons';
import { parseSchedule } from '../schedules/parseSchedule';
import { absenceV2ValidateNeedsReplacement } from '../substitutes/absenceV2ValidateNeedsReplacement';
import { unifyNeedsReplacement } from '../substitutes/unifyNeedsReplacement';
import type { AbsenceValidatedTimes } from '../times/AbsenceFormTimes';
import type { AbsencePlannedHours } from '../times/AbsencePlannedHours';
import { absenceV2ValidatePlannedHours } from '../times/absenceV2ValidatePlannedHours';
import { absenceV2ValidateTime } from '../times/absenceV2ValidateTime';
import { getActivePositionIds } from '../times/getActivePositionIds';
import { unifyPlannedHours } from '../times/unifyPlannedHours';
import { makeAbsenceV2TimeContext, unifyTimes } from '../times/unifyTimes';
import type { AbsenceDayEntry } from './AbsenceDayEntry';
import type { AbsenceDayErrors } from './AbsenceDayErrors';
import type { AbsenceValidatedDay } from './AbsenceValidatedDay';
import { getDayPartsForReasons } from './absenceFormContextToTimeContext';

/** What is known of one day. */
export interface AbsenceDayValidationInput
  extends Pick<
    AbsenceFormContext,
    'absenceReasonBalances' | 'employee' | 'effectiveAbsenceReasons' | 'originalAbsence' | 'role'
  > {
  /** None for a new absence. */
  absenceId?: string;
  defaultTrackingType: AbsenceReasonTrackingTypeId;
  effectivePositions: readonly ParsedPosition[];
  /** Unless the day was removed. */
  originalAbsenceDetail?: ParsedAbsenceDetail;
  projectedAbsence?: ProjectedAbsence;
  projectedAbsenceDetail?: ProjectedAbsenceDetail;
  scheduleDate?: AbsenceScheduleDate;
}

/** Checks all of a day, so that everything that is wrong with it is said at once. */
export function absenceV2ValidateDay(
  entry: AbsenceDayEntry | undefined,
  date: DateStr,
  input: AbsenceDayValidationInput,
): Result<AbsenceValidatedDay, AbsenceDayErrors> {
  const {
    absenceId,
    absenceReasonBalances: balanceLookups,
    defaultTrackingType,
    effectiveAbsenceReasons: allReasons,
    effectivePositions,
    originalAbsence,
    originalAbsenceDetail: detail,
    projectedAbsence,
    scheduleDate,
  } = input;

  const reasons = unifyReasons(entry?.reasons, { detail, allReasons, balanceLookups, defaultTrackingType });
  const validDayParts = getDayPartsForReasons(effectivePositions, allReasons, date, reasons);
  const timeContext = makeAbsenceV2TimeContext(validDayParts, detail, scheduleDate?.scheduledPositions ?? []);
  const times = unifyTimes(entry?.times, timeContext);
  const plannedHours = unifyPlannedHours(entry?.plannedHours, { originalAbsenceDetail: detail, scheduleDate });
  const activePositionIds = getActivePositionIds(plannedHours, scheduleDate);
  const needsContext = {
    date,
    effectivePositionLookup: keyByKeyType(effectivePositions, ({ id }) => id),
    scheduleDate,
    times,
    role: input.role,
    activePositionIds,
  };
  const checkedTimes = absenceV2ValidateTime(times, { absenceId, dateEntry: scheduleDate, validDayParts });
  const worked = getNonEmpty(scheduleDate?.scheduledPositions ?? []);
  const workday = worked && parseSchedule(worked).fullWorkDayDurationHours * 60;
  const checkReasons = (duration: number | null | undefined) =>
    absenceV2ValidateReasons(reasons, allReasons, balanceLookups, defaultTrackingType, duration, workday);
  const expected = getExpectedDuration(checkedTimes, plannedHours);
  const told = input.projectedAbsenceDetail?.effectiveAbsenceReasonDuration ?? detail?.effectiveAbsenceReasonDuration;
  let checkedReasons = checkReasons(told ?? expected);
  if (expected && checkedReasons.type === 'failure' && checkedReasons.error.type === 'hoursMismatch') {
    // The server may have told the length of earlier times, and is asked again only about days without a fault.
    const byPresentTimes = checkReasons(expected);
    if (byPresentTimes.type === 'success') checkedReasons = byPresentTimes;
  }

  const checked = Result.record({
    date: Result.success(date),
    times: checkedTimes,
    position: activePositionIds.length > 0 ? Result.success(undefined) : Result.failure('required' as const),
    reasons: checkedReasons,
    plannedHours: absenceV2ValidatePlannedHours(plannedHours, effectivePositions, scheduleDate, originalAbsence?.id),
    needsReplacement: absenceV2ValidateNeedsReplacement(
      unifyNeedsReplacement(entry?.needsReplacement, needsContext, detail && originalAbsence, projectedAbsence),
    ),
  });
  if (checked.type === 'failure') return Result.failure({ date, errors: checked.error });
  const { position: _, ...day } = checked.value;
  return Result.success({ ...day, absenceDetail: toAbsenceDetail(day) });
}

/** The minutes that several reasons have to share, until the server has said how long the absence is. */
function getExpectedDuration(
  checked: Result<AbsenceValidatedTimes, unknown>,
  { entries }: AbsencePlannedHours,
): number | undefined {
  if (checked.type === 'failure') return undefined;
  const times = checked.value;
  const lengthOf = ({ start = 0, end = start }: MinutesInterval) => end - start;
  if (times.type === 'plannedHours') {
    return Object.values(entries).reduce(
      (sum, entry) => sum + lengthOf(makeMinutesInterval(entry?.startTime, entry?.endTime)),
      0,
    );
  }
  if (times.type !== 'simple') return lengthOf(times.asStartEndTime);
  return times.schedule.fullWorkDayDurationHours * (times.dayPart === DayPart.FullDay ? 60 : 30);
}

const toSeconds = ({ minutesFromMidnight }: MinutesFromMidnight) => minutesFromMidnight * 60;

const toAbsenceDetail = ({
  date,
  times,
  reasons,
  plannedHours,
}: Omit<AbsenceValidatedDay, 'absenceDetail'>): AbsenceDetailInput => ({
  date,
  ...toDayPart(times),
  plannedHoursPositionDetails: plannedHours.map(([positionId, { locationId, startTime, endTime }]) => ({
    positionId,
    locationId,
    startTime: toSeconds(startTime),
    endTime: toSeconds(endTime),
  })),
  reasons:
    reasons.type === 'single'
      ? [{ absenceReasonId: reasons.id }]
      : reasons.allocations.map(({ id, daily = null, hourly = null }) => ({
          absenceReasonId: id,
          dailyAmount: daily,
          hourlyAmount: hourly,
        })),
});

function toDayPart(times: AbsenceValidatedTimes) {
  switch (times.type) {
    case 'simple':
      return { dayPartId: times.dayPart };
    case 'plannedHours':
      // Its hours say how long the day is; the server only insists on some part.
      return { dayPartId: times.dayPart ?? DayPart.FullDay };
    case 'hourly':
      return { dayPartId: DayPart.Hourly, startTime: toSeconds(times.startTime), endTime: toSeconds(times.endTime) };
    case 'periodByPeriod':
      return {
        dayPartId: DayPart.PeriodByPeriod,
        startPositionSchedulePeriodId: times.startPeriod,
        endPositionSchedulePeriodId: times.endPeriod,
      };
  }
}
