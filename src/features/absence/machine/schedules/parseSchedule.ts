import type { CalendarDayType } from '#/core/api/schema.generated';
import { localIsoDateTimeToMinutesFromMidnight, type MinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import { compareTexts } from '#/core/utils/lists';
import { rememberEach } from '#/core/utils/remember';
import { truthy } from '#/core/utils/typing';
import type { AbsentEmployeePositionScheduleDate } from '../../operations.generated';

export interface ParsedSchedulePeriod {
  positionId: string;
  /** Empty when the server gives none. */
  id: string;
  startTime: MinutesFromMidnight;
  endTime: MinutesFromMidnight;
  name?: string;
  needsReplacement: boolean;
  isHalfDayMorningEnd: boolean;
  isHalfDayAfternoonStart: boolean;
}

/** An employee's day, folded from those of all positions that are worked on it. */
export interface ParsedSchedule {
  calendarDayTypeId: CalendarDayType | null;
  startTime: MinutesFromMidnight;
  /** That of the period which starts last. */
  endTime: MinutesFromMidnight;
  halfDayMorningEnd?: MinutesFromMidnight;
  halfDayAfternoonStart?: MinutesFromMidnight;
  fullWorkDayDurationHours: number;
  positionSchedulePeriods: readonly ParsedSchedulePeriod[];
}

type PositionDay = AbsentEmployeePositionScheduleDate;

const timeOf = (text: string | null | undefined) => localIsoDateTimeToMinutesFromMidnight(text ?? '');

const textsOf = (days: readonly PositionDay[], field: 'halfDayMorningEndLocal' | 'halfDayAfternoonStartLocal') =>
  days
    .map((day) => day[field])
    .filter(truthy)
    .sort();

const periodsOf = ({ positionId, details }: PositionDay): ParsedSchedulePeriod[] =>
  (details ?? [])
    .filter((period) => period !== null)
    .map((period) => ({
      positionId: positionId ?? '',
      id: period.positionSchedulePeriodId ?? '',
      startTime: timeOf(period.startTimeLocal),
      endTime: timeOf(period.endTimeLocal),
      name: period.workDaySchedulePeriodName ?? undefined,
      needsReplacement: period.needsReplacement,
      isHalfDayMorningEnd: period.isHalfDayMorningEnd,
      isHalfDayAfternoonStart: period.isHalfDayAfternoonStart,
    }));

/**
 * Given the positions scheduled on one day, of which there is at least one. The same list always gives the same record,
 * so a school year's days are folded once.
 */
export const parseSchedule = rememberEach((scheduledPositions: readonly PositionDay[]): ParsedSchedule => {
  const days = [...scheduledPositions].sort((a, b) => compareTexts(a.startTimeLocal, b.startTimeLocal));
  const periods = days
    .flatMap(periodsOf)
    .sort((a, b) => a.startTime.minutesFromMidnight - b.startTime.minutesFromMidnight);
  const morningEnd = textsOf(days, 'halfDayMorningEndLocal').at(-1);
  const [afternoonStart] = textsOf(days, 'halfDayAfternoonStartLocal');
  const minutes = days.reduce((sum, day) => sum + (day.fullWorkdayDuration ?? 0), 0);
  return {
    calendarDayTypeId: days[0]?.calendarDayTypeId ?? null,
    // A day without periods is worked from its first start to its last end.
    startTime: periods[0]?.startTime ?? timeOf(days[0]?.startTimeLocal),
    endTime: periods.at(-1)?.endTime ?? timeOf(days.at(-1)?.endTimeLocal),
    halfDayMorningEnd: morningEnd ? timeOf(morningEnd) : undefined,
    halfDayAfternoonStart: afternoonStart ? timeOf(afternoonStart) : undefined,
    fullWorkDayDurationHours: Math.round((minutes / 60) * 100) / 100,
    positionSchedulePeriods: periods,
  };
});
