/*
 * Works out on which days a position is worked, from when to when, and for how long. The day type
 * comes from a calendar change or else the weekday, and workDay joins it with the bell schedule of
 * the position to get the periods of that day. From such periods partOfDay cuts a morning, a
 * quarter or single periods, and shiftOf turns the result into local times. Days are compared as
 * year-first strings, and times of day are seconds after midnight.
 */
import { at, dayOf, minutesBetween, weekday } from '../district/calendar.js';

export const calendarChangeId = (orgId, day) => `${orgId}${day.replaceAll('-', '')}`;

export function dayType(district, orgId, day) {
  const change = district.get('CalendarChange', calendarChangeId(orgId, day));
  if (change) return change.calendarDayTypeId;
  // Only 0 and 6 leave no remainder here, which makes them the weekend. Today is exempt, so
  // without a calendar change it counts as an instructional day even then.
  const isWeekend = weekday(day) % 6 === 0 && day !== district.today;
  return isWeekend ? 'NON_WORK_DAY' : 'INSTRUCTIONAL_DAY';
}

/** Whether there is no work on a day. What was planned for it is closed. */
export const isClosedDay = (district, { orgId }, day) =>
  !/^(INSTRUCTIONAL|TEACHER_WORK)_DAY$/.test(dayType(district, orgId, day));

/**
 * Both ends count: a position whose last day is the day asked for is still held. Without dates the
 * answer is for today.
 */
export const positionsOf = (district, { positionIds = [] }, from = district.today, to = from) =>
  positionIds
    .map((id) => district.get('Position', id))
    .filter((position) => position.startDate <= to && from <= position.endDate);

/** When a position works on a day by its bell schedule; nothing when it is free or has no schedule. */
export function workDay(district, position, day) {
  const isHeld = position.startDate <= day && day <= position.endDate;
  const calendarDayTypeId = dayType(district, position.orgId, day);
  if (!isHeld || !position.workDayScheduleId || isClosedDay(district, position, day)) return undefined;
  // Weekday 3 follows the second variant of the schedule, so the periods need an entry at index 1
  // as well.
  const variant = weekday(day) === 3 ? 1 : 0;
  return { day, position, calendarDayTypeId, variant, periods: position.periods[variant] };
}

export const workDays = (district, employee, day) =>
  positionsOf(district, employee, day)
    .map((position) => workDay(district, position, day))
    .filter(Boolean);

export const workMinutes = (periods) =>
  periods.reduce((sum, { isWorkTime, startTime, endTime }) => sum + (isWorkTime ? (endTime - startTime) / 60 : 0), 0);

/** From when to when a part of the day lasts, given all that the person works on it. */
export function partOfDay(days, { dayPartId, startTime, endTime, ...chosen }) {
  const periods = days.flatMap((day) => day.periods).sort((a, b) => a.startTime - b.startTime);
  if (dayPartId === 'HOURLY' || periods.length === 0) return { startTime, endTime };
  const whole = { startTime: periods[0].startTime, endTime: periods.at(-1).endTime };
  // Where no period is marked as the end of the morning, the half day falls back to the end of the
  // whole day.
  const morningEnd = periods.findLast((period) => period.isHalfDayMorningEnd)?.endTime ?? whole.endTime;
  const afternoonStart = periods.find((period) => period.isHalfDayAfternoonStart)?.startTime ?? whole.startTime;
  // Half of the span, rounded to five minutes: 08:00 to 11:25 is 12300 seconds, 20.5 rounds up to
  // 21, and 21 times 300 puts the middle at 09:45.
  const middle = (from, to) => from + Math.round((to - from) / 600) * 300;
  switch (dayPartId) {
    case 'HALF_DAY_MORNING':
      return { ...whole, endTime: morningEnd };
    case 'HALF_DAY_AFTERNOON':
      return { ...whole, startTime: afternoonStart };
    case 'QUARTER_DAY_EARLY_MORNING':
      return { ...whole, endTime: middle(whole.startTime, morningEnd) };
    case 'QUARTER_DAY_LATE_MORNING':
      return { startTime: middle(whole.startTime, morningEnd), endTime: morningEnd };
    case 'QUARTER_DAY_EARLY_AFTERNOON':
      return { startTime: afternoonStart, endTime: middle(afternoonStart, whole.endTime) };
    case 'QUARTER_DAY_LATE_AFTERNOON':
      return { ...whole, startTime: middle(afternoonStart, whole.endTime) };
    case 'PERIOD_BY_PERIOD': {
      const period = (id) => periods.find((one) => one.id === id);
      return {
        startTime: (period(chosen.startPositionSchedulePeriodId) ?? whole).startTime,
        endTime: (period(chosen.endPositionSchedulePeriodId) ?? whole).endTime,
      };
    }
    default:
      return whole;
  }
}

/** A shift of one day, with an end before its start after midnight. */
export const shiftOf = (day, { startTime, endTime }) => ({
  startDate: day,
  startTimeLocal: at(day, startTime),
  endTimeLocal: at(day, endTime < startTime ? endTime + 24 * 3600 : endTime),
});

export const twoDecimals = (number) => Math.round(number * 100) / 100;
export const minutesOf = ({ startTimeLocal, endTimeLocal }) => minutesBetween(startTimeLocal, endTimeLocal);
export const firstAndLast = (shifts) => {
  // The end date is the day on which the last shift starts, so a shift past midnight adds no day.
  // Without shifts all four values are undefined.
  const starts = shifts.map((shift) => shift.startTimeLocal).sort();
  const ends = shifts.map((shift) => shift.endTimeLocal).sort();
  return {
    startDate: starts[0] && dayOf(starts[0]),
    endDate: starts.length ? dayOf(starts.at(-1)) : undefined,
    startTimeLocal: starts[0],
    endTimeLocal: ends.at(-1),
  };
};
