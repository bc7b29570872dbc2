import { format } from 'date-fns';
import { readDate } from '#/core/time/dates';
import { useNow } from '../useNow';
import { calcDiff } from './calcDiff';

/** "Friday, January 1 at 6:25 PM": the colon blinks with the seconds. */
export function useTime() {
  const now = useNow(1000);
  const colon = new Date(now).getSeconds() % 2 === 1 ? ':' : ' ';
  return { currentTime: format(now, `EEEE, MMMM d 'at' h'${colon}'mm a`) };
}

/** How long somebody has been at work. */
export const useTimeDifference = ({ clockedInTime }: { clockedInTime: string }) => ({
  timeDifference: calcDiff(clockedInTime, useNow(60_000, readDate(clockedInTime).getTime())),
});
