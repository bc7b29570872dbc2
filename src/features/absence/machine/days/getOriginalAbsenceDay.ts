import type { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import { rememberLastOfEach } from '#/core/utils/remember';
import type { AbsenceScheduleDate } from '../calendar/AbsenceV2UIState';
import type { DateStr } from '../foundations/dateStr';
import type { ParsedAbsence, ParsedAbsenceDetail } from '../loading/parseAbsence';
import type { ParsedEffectiveAbsenceReason } from '../loading/parseEffectiveAbsenceReason';
import type { ParsedPosition } from '../loading/parseEmployee';
import type { ReasonBalances } from '../loading/parseReasonBalances';
import { getOriginalReasons } from '../reasons/unifyReasons';
import { getOriginalNeedsReplacement } from '../substitutes/getOriginalNeedsReplacement';
import { getReplacementRecord } from '../substitutes/getReplacementRecord';
import { getScheduledPositionPeriodsForTimes } from '../substitutes/getScheduledPositionPeriodsForTimes';
import type { AbsenceFormTimes } from '../times/AbsenceFormTimes';
import type { AbsencePlannedHours } from '../times/AbsencePlannedHours';
import { getActivePositionIds } from '../times/getActivePositionIds';
import { getOriginalPlannedHours } from '../times/unifyPlannedHours';
import { getOriginalTime } from '../times/unifyTimes';
import type { AbsenceDayEntry } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { getDayPartsForReasons } from './absenceFormContextToTimeContext';

/** The substitutes that the saved absence asks for on a day, for as much of it as these times cover. */
export const getSavedNeeds = (
  date: DateStr,
  scheduleDate: AbsenceScheduleDate | undefined,
  times: AbsenceFormTimes,
  positionIds: readonly string[],
  absence: ParsedAbsence | undefined,
) =>
  getOriginalNeedsReplacement(
    getScheduledPositionPeriodsForTimes(scheduleDate?.scheduledPositions ?? [], times),
    getReplacementRecord(positionIds, undefined, absence, date) ?? {},
  );

const readSavedDay = rememberLastOfEach(
  (
    detail: ParsedAbsenceDetail,
    date: DateStr,
    scheduleDate: AbsenceScheduleDate,
    effectivePositions: readonly ParsedPosition[],
    effectiveAbsenceReasons: readonly ParsedEffectiveAbsenceReason[],
    balances: ReasonBalances,
    defaultTrackingType: AbsenceReasonTrackingTypeId,
    absence: ParsedAbsence | undefined,
  ) => {
    const reasons = getOriginalReasons(detail, effectiveAbsenceReasons, balances, defaultTrackingType);
    const [dayPart] = getDayPartsForReasons(effectivePositions, effectiveAbsenceReasons, date, reasons);
    const times = getOriginalTime(detail, dayPart);
    const plannedHours: AbsencePlannedHours = getOriginalPlannedHours(detail, scheduleDate) ?? {
      entries: {},
      removedPositionIds: [],
    };
    const positionIds = getActivePositionIds(plannedHours, scheduleDate);
    const needsReplacement = getSavedNeeds(date, scheduleDate, times, positionIds, absence);
    return { reasons, times, plannedHours, needsReplacement } satisfies AbsenceDayEntry;
  },
);

/** The entry that a saved day would have if everything on it had been chosen in the form. */
export function getOriginalAbsenceDay(date: DateStr, context: AbsenceDaysContext) {
  const detail = context.keptOriginalAbsenceDetails[date];
  const scheduleDate = context.scheduleDateLookup[date];
  return detail && scheduleDate
    ? readSavedDay(
        detail,
        date,
        scheduleDate,
        context.effectivePositionLookup(date),
        context.effectiveAbsenceReasons,
        context.absenceReasonBalances,
        context.defaultTrackingType,
        context.originalAbsence,
      )
    : undefined;
}
