import { addDays, differenceInMinutes, format, isAfter, isBefore } from 'date-fns';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { minutesFromMidnightToDate } from '#/core/time/minutesFromMidnight';

/** The wall's time without a zone: "2026-03-04T08:05:00.000". */
export const toISODateTimeString = (date: Date) => format(date, "yyyy-MM-dd'T'HH:mm:ss.SSS");

/** A forgotten start is the last such time before the end: nobody works longer than a day. */
export function placeClockIn(clockOut: string, minutes: number) {
  const end = readDate(clockOut);
  const start = minutesFromMidnightToDate(minutes, end);
  return toISODateTimeString(isBefore(start, end) ? start : addDays(start, -1));
}

/** A forgotten end is the first such time after the start. */
export function placeClockOut(clockIn: string, minutes: number) {
  const start = readDate(clockIn);
  const end = minutesFromMidnightToDate(minutes, start);
  return toISODateTimeString(isAfter(end, start) ? end : addDays(end, 1));
}

export const formatIsoTime = (time: string) => format(readDate(time), 'h:mm a');
export const formatIsoDay = (time: string) => format(readDate(time), 'EEE, MMM d');

/** For who sent another time than somebody else had entered by then. */
export const describeEntered = (entered: string, sent: string) =>
  t('{{entered}} has been entered here meanwhile, not your {{own}}.', {
    entered: formatIsoTime(entered),
    own: formatIsoTime(sent),
  });

/** How long somebody has worked between two punches, whichever comes first. */
export const minutesBetween = (one: string, other: string) =>
  Math.abs(differenceInMinutes(readDate(one), readDate(other)));
