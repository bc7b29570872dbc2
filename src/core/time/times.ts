import { format, isValid, set, startOfToday, toDate } from 'date-fns';
import { readDate } from './dates';

export const convertMinutesToHours = (minutes: number) => minutes / 60;

/** The letters of a time pattern that mean something else to the date library. */
const libraryLetters: Record<string, string> = { ddd: 'EEE', D: 'd', A: 'a', a: 'aaa' };

/**
 * Seconds from midnight as a time of day: 30600 is "8:30 AM" with "h:mm A" and "8:30 am" with "h:mm a".
 * Midnight itself gives "", like no time at all.
 */
export function formatSecondsAppliedToToday(seconds: number | null | undefined, pattern: string) {
  if (!seconds || !pattern) return '';
  const time = set(startOfToday(), { hours: Math.floor(seconds / 3600), minutes: Math.floor((seconds % 3600) / 60) });
  return format(
    time,
    pattern.replace(/ddd|D|A|a/g, (letters) => libraryLetters[letters] ?? letters),
  );
}

type Time = Date | string | number | null | undefined;

/** The time of day in whole minutes, counted in seconds from midnight; null without a valid time. */
export function secondsSinceMidnightMaybe(time: Time, utc = false) {
  if (time === null || time === undefined) return null;
  const date = typeof time === 'number' ? toDate(time) : readDate(time);
  if (!isValid(date)) return null;
  const [hours, minutes] = utc ? [date.getUTCHours(), date.getUTCMinutes()] : [date.getHours(), date.getMinutes()];
  return hours * 3600 + minutes * 60;
}

export const secondsSinceMidnight = (time: Time, utc = false) => secondsSinceMidnightMaybe(time, utc) ?? 0;

/** "8:00 AM - 3:30 PM" */
export function formatWorkingHours(start?: Date | string | null, end?: Date | string | null) {
  if (!start || !end) return '';
  const times = [readDate(start), readDate(end)];
  return times.every(isValid) ? times.map((time) => format(time, 'p')).join(' - ') : '';
}

/** "4 Hours" as "4 hrs" */
export const shortenTimeLabel = (label: string) => label.toLowerCase().replace('hours', 'hrs').replace('hour', 'hr');
