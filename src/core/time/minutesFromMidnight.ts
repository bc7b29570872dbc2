import { format, set } from 'date-fns';
import { rememberRecent } from '#/core/utils/remember';

/** A time of day. The end of an interval may lie on the next day: it is 1440 or more then. */
export interface MinutesFromMidnight {
  minutesFromMidnight: number;
}

export const dateToMinutesFromMidnight = (date: Date): MinutesFromMidnight => ({
  minutesFromMidnight: date.getHours() * 60 + date.getMinutes(),
});

export const minutesFromMidnightToDate = (minutes: number, day: Date) =>
  set(day, { hours: Math.floor(minutes / 60), minutes: minutes % 60, seconds: 0, milliseconds: 0 });

/** The clock on the wall, as a local date-time text such as "2027-06-10T07:45:00" has it. */
export function localIsoDateTimeToMinutesFromMidnight(text: string): MinutesFromMidnight {
  const time = text.indexOf('T') + 1;
  return { minutesFromMidnight: Number(text.slice(time, time + 2)) * 60 + Number(text.slice(time + 3, time + 5)) };
}

export const secondsToMinutesFromMidnight = (seconds: number): MinutesFromMidnight => ({
  minutesFromMidnight: Math.floor(seconds / 60),
});

// No clock was changed on this day.
const someDay = new Date(2000, 0, 3);
const toText = rememberRecent(366, (minutes: number) => format(minutesFromMidnightToDate(minutes, someDay), 'h:mm aa'));

/** "12:30 PM" */
export const minutesFromMidnightToFormatString = ({ minutesFromMidnight }: MinutesFromMidnight) =>
  toText(minutesFromMidnight);
