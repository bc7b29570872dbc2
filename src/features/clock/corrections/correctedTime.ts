import { addDays, format, isAfter, isBefore } from 'date-fns';
import { readDate } from '#/core/time/dates';
import { minutesFromMidnightToDate } from '#/core/time/minutesFromMidnight';

/** The wall's time without a zone: "2026-03-04T08:05:00.000". */
export const toISODateTimeString = (date: Date) => format(date, "yyyy-MM-dd'T'HH:mm:ss.SSS");

interface Entry {
  timeEntryStartDate: string;
}

/** Puts a forgotten start on the entry's day, or on the day before when work ended earlier on the clock. */
export function placeClockIn({ timeEntryStartDate, clockOut }: Entry & { clockOut: string }, minutes: number) {
  const time = minutesFromMidnightToDate(minutes, readDate(timeEntryStartDate));
  return toISODateTimeString(isBefore(time, readDate(clockOut)) ? time : addDays(time, -1));
}

/** Puts a forgotten end on the entry's day, or on the day after when work began later on the clock. */
export function placeClockOut({ timeEntryStartDate, clockIn }: Entry & { clockIn: string }, minutes: number) {
  const time = minutesFromMidnightToDate(minutes, readDate(timeEntryStartDate));
  return toISODateTimeString(isAfter(time, readDate(clockIn)) ? time : addDays(time, 1));
}

export const formatIsoTime = (time: string) => format(readDate(time), 'h:mm a');
