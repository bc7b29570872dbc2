import type { AbsenceScheduleDate } from '../calendar/AbsenceV2UIState';
import { type ParsedSchedulePeriod, parseSchedule } from '../schedules/parseSchedule';
import type { AbsenceFormTimes } from '../times/AbsenceFormTimes';
import { filterSchedulePeriodsForTimes } from '../times/filterSchedulePeriodsForTimes';

/** The periods of all positions of a day that these times cover, in the order they start. */
export const getScheduledPositionPeriodsForTimes = (
  scheduledPositions: AbsenceScheduleDate['scheduledPositions'],
  times: AbsenceFormTimes,
): readonly ParsedSchedulePeriod[] =>
  scheduledPositions.length > 0
    ? filterSchedulePeriodsForTimes(parseSchedule(scheduledPositions).positionSchedulePeriods, times)
    : [];
