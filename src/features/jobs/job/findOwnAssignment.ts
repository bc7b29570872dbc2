import { readDate, toISODateString } from '#/core/time/dates';
import type { GetAssignmentDaysQuery, GetAssignmentDaysQueryVariables } from '../operations.generated';
import type { OfferedDay } from './readOwnDays';

/** A job as it was offered. */
export interface OfferedJob {
  id: string;
  startDate: string | null;
  endDate: string | null;
  details: readonly (OfferedDay | null)[] | null;
}

interface Search {
  /** The substitute. */
  id: string;
  job: OfferedJob;
  /** The days that were to be taken; without them it is what was left of the job. */
  dayIds?: readonly string[];
}

type AskDays = (variables: GetAssignmentDaysQueryVariables) => Promise<GetAssignmentDaysQuery | undefined>;

/**
 * Asks whether a substitute has the days of a job by now. Gives the assignment's id, or nothing for a job that they don't
 * have. It rejects when nobody can tell: the question gets no answer, or a part of the job is theirs.
 */
export async function findOwnAssignment({ id, job, dayIds }: Search, askDays: AskDays) {
  const fromDate = job.startDate ?? toISODateString(new Date());
  const answer = await askDays({
    id,
    fromDate: readDate(fromDate).toISOString(),
    toDate: job.endDate ?? fromDate,
  });
  const days = answer?.employee?.employeeAssignmentSchedule;
  if (!days) throw new Error('The answer has no schedule');
  const own = new Map(days.map((day) => [day?.id, day?.assignment?.cancelledAtUtc ? undefined : day?.assignment?.id]));
  const wanted = dayIds ?? job.details?.map((day) => day?.id) ?? [];
  const [assignmentId, ...others] = new Set(wanted.map((dayId) => own.get(dayId)));
  if (others.length === 0) return assignmentId;
  // Chosen days are taken all or none.
  if (dayIds) return undefined;
  throw new Error('Only a part of the job is theirs');
}
