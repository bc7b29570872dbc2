import { CalendarDayType } from '#/core/api/schema.generated';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import { localIsoDateTimeToMinutesFromMidnight, secondsToMinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import type { AbsentEmployeeScheduledAbsenceDetail } from '../../operations.generated';
import {
  areMinutesIntervalsOverlapping,
  type MinutesInterval,
  makeMinutesInterval,
} from '../foundations/MinutesInterval';
import type { AbsenceScheduleDate } from './AbsenceV2UIState';

export const AbsenceScheduleConflict = variant({
  /** The day is closed. */
  contract: {},
  /** Another absence takes this time. */
  absence: fields<MinutesInterval>(),
});
export type AbsenceScheduleConflict = VariantOf<typeof AbsenceScheduleConflict>;

const isWorkday = (type: CalendarDayType | null) =>
  type === CalendarDayType.InstructionalDay || type === CalendarDayType.TeacherWorkDay;

/** What speaks against an absence at this time; the absence that is being edited never does. */
export function getScheduleConflict(
  requested: MinutesInterval,
  scheduleDate: AbsenceScheduleDate | undefined,
  absenceId: string | undefined,
): AbsenceScheduleConflict | undefined {
  const { contracts = [], absenceDetails = [] } = scheduleDate ?? {};
  if (contracts.length > 0 && !contracts.some((contract) => isWorkday(contract.calendarDayTypeId))) {
    return AbsenceScheduleConflict.contract();
  }
  for (const detail of absenceDetails) {
    if (absenceId !== undefined && detail.absenceId === absenceId) continue;
    const taken = intervalsOf(detail).find((interval) => areMinutesIntervalsOverlapping(requested, interval));
    if (taken) return AbsenceScheduleConflict.absence(taken);
  }
  return undefined;
}

function intervalsOf({
  startTimeLocal,
  endTimeLocal,
  plannedHoursPositionDetails,
}: AbsentEmployeeScheduledAbsenceDetail) {
  const intervals: MinutesInterval[] = [];
  if (startTimeLocal && endTimeLocal) {
    const [start, end] = [startTimeLocal, endTimeLocal].map(localIsoDateTimeToMinutesFromMidnight);
    intervals.push(makeMinutesInterval(start, end));
  }
  for (const planned of plannedHoursPositionDetails ?? []) {
    if (planned?.startTime == null || planned.endTime == null) continue;
    const [start, end] = [planned.startTime, planned.endTime].map(secondsToMinutesFromMidnight);
    intervals.push(makeMinutesInterval(start, end));
  }
  return intervals;
}
