import { differenceInBusinessDays, differenceInMinutes } from 'date-fns';
import { t } from '#/core/text';
import { formatDateRangeLabel, readDate } from '#/core/time/dates';
import { formatWorkingHours } from '#/core/time/times';
import type { GetSpecificAssignmentQuery, GetSpecificAssignmentQueryVariables } from '../operations.generated';

/** A day of a job, or one of the day's shifts. */
export interface OfferedDay {
  id: string;
  startTimeLocal: string;
  endTimeLocal: string;
  location: { name: string } | null;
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
/** To the next period's room it isn't far. What lies between is no work of somebody else's. */
const LONGEST_WALK_MINUTES = 15;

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
  if (!days?.length) return { text: `${t('You find your days in')} ${t('mySchedule')}.`, days: [] };
  const names = nameShifts(days);
  if (seen && nameShifts(seen).join() === names.join()) return undefined;
  return { text: t(seen ? 'This job has changed. Your days:' : 'Your days:'), days: names };
}

/** "#C1234 Your days: Mon, Nov 9, 8:00 AM - 3:00 PM, Northgate", where there is little room. */
export const nameAssignment = (assignmentId: string, own?: OwnDays) =>
  [`#C${assignmentId}`, own?.text, own?.days.join('; ')].filter(Boolean).join(' ');

interface Stay {
  date: string;
  school?: string;
  times: { start: string; end: string }[];
}

/** "Mon - Tue, Nov 9 - 10, 8:00 AM - 3:00 PM, Northgate" for school days in a row with the same hours at one school. */
function nameShifts(shifts: readonly OfferedDay[]) {
  const stays: Stay[] = [];
  const inOrder = [...shifts].sort((one, other) => one.startTimeLocal.localeCompare(other.startTimeLocal));
  for (const { startTimeLocal: start, endTimeLocal: end, location } of inOrder) {
    const date = start.slice(0, 10);
    const last = stays.at(-1);
    const before = last?.date === date && last.school === location?.name ? last.times.at(-1) : undefined;
    if (!before) stays.push({ date, school: location?.name, times: [{ start, end }] });
    else if (differenceInMinutes(readDate(start), readDate(before.end)) <= LONGEST_WALK_MINUTES) before.end = end;
    else last?.times.push({ start, end });
  }
  const runs: { first: string; last: string; work: string }[] = [];
  for (const { date, school, times } of stays) {
    const work = [...times.map(({ start, end }) => formatWorkingHours(start, end)), school].filter(Boolean).join(', ');
    const open = runs.at(-1);
    const isNext = open && differenceInBusinessDays(readDate(date), readDate(open.last)) <= 1;
    if (isNext && open.work === work) open.last = date;
    else runs.push({ first: date, last: date, work });
  }
  return runs.map(({ first, last, work }) => `${formatDateRangeLabel(first, last)}, ${work}`);
}
