import { differenceInBusinessDays } from 'date-fns';
import { t } from '#/core/text';
import { formatDateRangeLabel, readDate } from '#/core/time/dates';
import { formatWorkingHours } from '#/core/time/times';
import { lookLater } from '#/ui/notifyFailure';
import type { GetSpecificAssignmentQuery, GetSpecificAssignmentQueryVariables } from '../operations.generated';

/** A day of a job, or one of the day's shifts. */
export interface OfferedDay {
  id: string;
  startTimeLocal: string;
  endTimeLocal: string;
}

interface Accepted {
  /** The substitute. */
  id: string;
  assignmentId: string;
  /** What they accepted it for. */
  seen?: readonly OfferedDay[];
}

/** What there is to say of the days that somebody has got. */
export interface OwnDays {
  text: string;
  days: readonly string[];
}

type AskAssignment = (
  variables: GetSpecificAssignmentQueryVariables,
) => Promise<GetSpecificAssignmentQuery | undefined>;

/** Whoever has got a job hears of it soon, also when the network falls silent. */
const LONGEST_WAIT_MS = 5000;

/**
 * A job is accepted as it is when the server hears of it: others may have taken a part of it by then, or the office may
 * have changed it. Names the days that a substitute has got, unless they are those that the substitute saw.
 */
export async function readOwnDays(
  { id, assignmentId, seen }: Accepted,
  ask: AskAssignment,
): Promise<OwnDays | undefined> {
  let limit: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<undefined>((resolve) => {
    limit = setTimeout(() => resolve(undefined), LONGEST_WAIT_MS);
  });
  const answer = await Promise.race([ask({ id, assignmentId }).catch(() => undefined), late]);
  clearTimeout(limit);
  const days = answer?.employee?.employeeSpecificAssignment?.filter((day) => day !== null);
  if (!days?.length) return { text: lookLater(t('mySchedule')), days: [] };
  if (seen && listKeys(seen) === listKeys(days)) return undefined;
  return { text: t(seen ? 'This job has changed. Your days:' : 'Your days:'), days: nameShifts(days) };
}

/** "#C1234 Your days: Mon, Nov 9, 8:00 AM - 3:00 PM", where there is little room. */
export const nameAssignment = (assignmentId: string, own?: OwnDays) =>
  [`#C${assignmentId}`, own?.text, own?.days.join('; ')].filter(Boolean).join(' ');

const listKeys = (days: readonly OfferedDay[]) =>
  days
    .map(({ id, startTimeLocal, endTimeLocal }) => `${id} ${startTimeLocal} ${endTimeLocal}`)
    .sort()
    .join();

/** "Mon - Tue, Nov 9 - 10, 8:00 AM - 3:00 PM" for school days in a row with the same hours. */
function nameShifts(shifts: readonly OfferedDay[]) {
  const days = new Map<string, string[]>();
  for (const { startTimeLocal, endTimeLocal } of shifts) {
    const date = startTimeLocal.slice(0, 10);
    days.set(date, [...(days.get(date) ?? []), formatWorkingHours(startTimeLocal, endTimeLocal)]);
  }
  const runs: { first: string; last: string; hours: string }[] = [];
  for (const [date, times] of [...days].sort()) {
    const hours = times.join(', ');
    const open = runs.at(-1);
    const isNext = open && differenceInBusinessDays(readDate(date), readDate(open.last)) <= 1;
    if (isNext && open.hours === hours) open.last = date;
    else runs.push({ first: date, last: date, hours });
  }
  return runs.map(({ first, last, hours }) => `${formatDateRangeLabel(first, last)}, ${hours}`);
}
