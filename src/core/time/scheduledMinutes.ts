import { mapReduce, Reducible } from '#/core/utils/reducible';

interface ScheduledDay {
  dailyExpectations?: readonly { targetDuration?: number | null }[] | null;
  shifts?: readonly { durationMinutes?: number | null }[] | null;
}

/** What somebody is to work on a day: what is expected of them, or else as long as their shifts are. */
export const scheduledMinutes = (day: ScheduledDay | null | undefined) =>
  mapReduce(Reducible.sumNumber, day?.dailyExpectations ?? [], (expected) => expected.targetDuration ?? 0) ||
  mapReduce(Reducible.sumNumber, day?.shifts ?? [], (shift) => shift.durationMinutes ?? 0);
