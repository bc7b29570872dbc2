import { differenceInMinutes } from 'date-fns';
import { readDate } from '#/core/time/dates';

/** The time since then: "2 hr 5 min". */
export function calcDiff(clockedInTime?: string | null, now = Date.now()) {
  if (!clockedInTime) return ' ';
  // The server's clock may be ahead of the phone's.
  const minutes = Math.max(0, differenceInMinutes(now, readDate(clockedInTime)));
  const hours = Math.trunc(minutes / 60);
  return `${hours ? `${hours} hr` : ''} ${minutes - 60 * hours} min`;
}
