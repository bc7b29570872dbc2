import { addSeconds, format, startOfToday } from 'date-fns';

/** Changes the given date, too. */
export function secondsAppliedToToday(seconds: number, date = new Date()) {
  const hours = Math.floor(seconds / 3600);
  date.setHours(hours, Math.floor((seconds - hours * 3600) / 60), 0, 0);
  return date;
}

/** So much later than the base. On a day when the clocks change, that isn't what a clock shows. */
export const secondsAppliedToTodayFixed = (seconds: number, base = startOfToday()) => addSeconds(base, seconds);

/** "7:30 AM" for so many seconds from midnight. */
export const secondsToFormattedHourMinuteString = (seconds: number) => format(secondsAppliedToToday(seconds), 'h:mm a');
