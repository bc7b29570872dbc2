import { differenceInMinutes } from 'date-fns';
import { minutesToLabeledHoursAndMinutes } from '#/core/time/durations';

/** How long ago it was: "1h 5m". The server's clock may be ahead of the phone's. */
export function formatMaybeNegativeDiff(since: Date, now: Date | number) {
  const minutes = differenceInMinutes(now, since);
  return minutes < 0 ? `<${minutesToLabeledHoursAndMinutes(1)}` : minutesToLabeledHoursAndMinutes(minutes);
}
