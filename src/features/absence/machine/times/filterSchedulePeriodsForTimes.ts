/*
 * Narrows the periods of a day to those that the form's times cover. Day parts and period ranges
 * cut whole periods out of the list by index, so the list has to come in the order of the day.
 * Hours also shorten the periods at the edges. Times that are invalid or not yet complete leave
 * the list as it is.
 */
import { DayPart } from '#/core/api/schema.generated';
import { areMinutesIntervalsOverlappingInclusive, makeMinutesInterval } from '../foundations/MinutesInterval';
import type { ParsedSchedulePeriod } from '../schedules/parseSchedule';
import type { AbsenceFormTimes } from './AbsenceFormTimes';

/** The periods of a day, in the order they start, that these times cover. */
export function filterSchedulePeriodsForTimes(
  periods: readonly ParsedSchedulePeriod[],
  times: AbsenceFormTimes,
): readonly ParsedSchedulePeriod[] {
  switch (times.type) {
    case 'invalid':
      return periods;
    case 'simple':
      if (times.dayPart === DayPart.HalfDayMorning) {
        // A marker at index 2 keeps the first three periods. Without a marker the index is -1, the
        // slice ends at 0 and nothing is left.
        return periods.slice(0, periods.findLastIndex((period) => period.isHalfDayMorningEnd) + 1);
      }
      if (times.dayPart === DayPart.HalfDayAfternoon) {
        // The test for -1 matters, because slice(-1) would return the last period.
        const first = periods.findIndex((period) => period.isHalfDayAfternoonStart);
        return first < 0 ? [] : periods.slice(first);
      }
      return periods;
    case 'hourly':
      return times.startTime && times.endTime
        ? clip(periods, makeMinutesInterval(times.startTime, times.endTime))
        : periods;
    case 'periodByPeriod': {
      const first = periods.findIndex(({ id }) => id === times.startPeriod);
      // The search for the end begins at the start period, so choosing the same period twice gives
      // just that one, and an end that comes earlier gives nothing.
      const last = periods.findIndex(({ id }, index) => index >= first && id === times.endPeriod);
      return first < 0 || last < 0 ? [] : periods.slice(first, last + 1);
    }
  }
}

function clip(periods: readonly ParsedSchedulePeriod[], requested: ReturnType<typeof makeMinutesInterval>) {
  return periods.flatMap((period) => {
    const own = makeMinutesInterval(period.startTime, period.endTime);
    if (!areMinutesIntervalsOverlappingInclusive(requested, own)) return [];
    // Math.max keeps a period from growing beyond its own times. With 8:20 to 12:00 requested, a
    // period of 8:00 to 8:50 starts 20 minutes later and keeps its end.
    const lateStart = Math.max(0, (requested.start ?? 0) - (own.start ?? 0));
    const earlyEnd = Math.max(0, (own.end ?? 0) - (requested.end ?? 0));
    return {
      ...period,
      startTime: { minutesFromMidnight: period.startTime.minutesFromMidnight + lateStart },
      endTime: { minutesFromMidnight: period.endTime.minutesFromMidnight - earlyEnd },
    };
  });
}
