import { DayPart } from '#/core/api/schema.generated';
import type { AbsentEmployeePositionScheduleDate as PositionDay } from '../../operations.generated';
import type { AbsenceFormTimeAction, AbsenceFormTimes } from './AbsenceFormTimes';
import { type AbsenceTimeContext, defaultTimes } from './unifyTimes';

/** How the day is taken, as the pickers name it. */
function getDayPart(times: AbsenceFormTimes): DayPart | undefined {
  switch (times.type) {
    case 'simple':
      return times.dayPart;
    case 'hourly':
      return DayPart.Hourly;
    case 'periodByPeriod':
      return DayPart.PeriodByPeriod;
    case 'invalid':
      return DayPart.Invalid;
  }
}

/** An edit of a day's times. One that doesn't fit the way in which the day is taken changes nothing. */
export function absenceFormTimeReducer(
  times: AbsenceFormTimes,
  action: AbsenceFormTimeAction,
  { positionScheduleDates }: AbsenceTimeContext,
): AbsenceFormTimes {
  switch (action.type) {
    case 'setDayPart':
      return getDayPart(times) === action.payload
        ? times
        : defaultTimes({ defaultDayPart: action.payload, positionScheduleDates });
    case 'setStartTime':
      return times.type === 'hourly' ? { ...times, startTime: action.payload } : times;
    case 'setEndTime':
      return times.type === 'hourly' ? { ...times, endTime: action.payload } : times;
    case 'setStartPeriod':
      return times.type === 'periodByPeriod' ? { ...times, startPeriod: action.payload } : times;
    case 'setEndPeriod':
      return times.type === 'periodByPeriod' ? { ...times, endPeriod: action.payload } : times;
  }
}

export { absenceFormTimeReducer as reducer };

/** The times after other reasons were chosen: they stay unless the day can't be taken in this way any more. */
export function swapDayPartIfInvalid(
  positionScheduleDates: readonly PositionDay[],
  allowedDayParts: readonly DayPart[],
  times: AbsenceFormTimes,
): AbsenceFormTimes {
  const dayPart = getDayPart(times);
  return times.type === 'invalid' || (dayPart && allowedDayParts.includes(dayPart))
    ? times
    : defaultTimes({ defaultDayPart: allowedDayParts[0], positionScheduleDates });
}
