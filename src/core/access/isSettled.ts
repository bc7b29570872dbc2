import { readDate, toISODateString } from '#/core/time/dates';

interface Day {
  startTimeLocal?: Date | string | null;
  /** When somebody confirmed what a substitute worked on it. */
  verifiedAtUtc?: Date | string | null;
}

/**
 * A day that is over or verified changes only when somebody edits that very day. Whatever is meant for a whole absence,
 * vacancy or job covers the others.
 */
export const isSettled = ({ startTimeLocal, verifiedAtUtc }: Day) =>
  Boolean(verifiedAtUtc) ||
  Boolean(startTimeLocal && toISODateString(readDate(startTimeLocal)) < toISODateString(new Date()));
