import { rememberLastOfEach } from '#/core/utils/remember';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import { type DateStr, dateStr } from '../foundations/dateStr';
import type { ParsedEffectiveAbsenceReason } from '../loading/parseEffectiveAbsenceReason';
import type { ParsedPosition } from '../loading/parseEmployee';
import type { AllocationsById } from '../reasons/AllocationsById';
import { getSelectedAbsenceReasons } from '../reasons/getSelectedAbsenceReasons';
import { getAllowedDayParts } from '../schedules/getAllowedDayParts';
import { type AbsenceTimeContext, makeAbsenceV2TimeContext } from '../times/unifyTimes';
import type { AbsenceDaysContext } from './AbsenceDaysContext';

/** The chosen reasons, as they are offered on this day. */
export const getSelectedReasons = (
  effectiveAbsenceReasons: readonly ParsedEffectiveAbsenceReason[],
  date: DateStr,
  reasons: AllocationsById,
) => {
  const window = effectiveAbsenceReasons.find((one) => dateStr.isWithinInterval(date, one));
  return getSelectedAbsenceReasons(window?.absenceReasons ?? [], reasons);
};

/** How a day may be taken for these reasons. */
export const getDayPartsForReasons = rememberLastOfEach(
  (
    effectivePositions: readonly ParsedPosition[],
    effectiveAbsenceReasons: readonly ParsedEffectiveAbsenceReason[],
    date: DateStr,
    reasons: AllocationsById,
  ) => getAllowedDayParts(effectivePositions, getSelectedReasons(effectiveAbsenceReasons, date, reasons)),
);

type TimeFacts = Pick<
  AbsenceFormContext,
  'effectivePositionLookup' | 'effectiveAbsenceReasons' | 'scheduleDateLookup'
> &
  Pick<AbsenceDaysContext, 'keptOriginalAbsenceDetails'>;

/** What the times of a day follow while these reasons are chosen. */
export const absenceFormContextToTimeContext = (
  { effectivePositionLookup, effectiveAbsenceReasons, scheduleDateLookup, keptOriginalAbsenceDetails }: TimeFacts,
  date: DateStr,
  reasons: AllocationsById,
): AbsenceTimeContext =>
  makeAbsenceV2TimeContext(
    getDayPartsForReasons(effectivePositionLookup(date), effectiveAbsenceReasons, date, reasons),
    keptOriginalAbsenceDetails[date],
    scheduleDateLookup[date]?.scheduledPositions ?? [],
  );
