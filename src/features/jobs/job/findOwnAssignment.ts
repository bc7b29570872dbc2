import { readDate, toISODateString } from '#/core/time/dates';
import type {
  GetMobileEmployeeSchedulePageInfoQuery,
  GetMobileEmployeeSchedulePageInfoQueryVariables,
} from '../operations.generated';

/** A job as it was offered. */
export interface OfferedJob {
  id: string;
  startDate: string | null;
  endDate: string | null;
  details: readonly ({ id: string } | null)[] | null;
}

interface Search {
  /** The substitute. */
  id: string;
  job: OfferedJob;
  /** The days that were to be taken; without them it is the whole job. */
  dayIds?: readonly string[];
}

type AskSchedule = (
  variables: GetMobileEmployeeSchedulePageInfoQueryVariables,
) => Promise<GetMobileEmployeeSchedulePageInfoQuery | undefined>;

/**
 * Asks a substitute's schedule whether days of a job are theirs by now. Gives the assignment's id, or nothing for a job
 * that they don't have. It rejects when the question itself gets no answer.
 */
export async function findOwnAssignment({ id, job, dayIds }: Search, askSchedule: AskSchedule) {
  const fromDate = job.startDate ?? toISODateString(new Date());
  const answer = await askSchedule({
    id,
    fromDate,
    fromDateTime: readDate(fromDate).toISOString(),
    toDate: job.endDate ?? fromDate,
    includeCompletedToday: true,
    organizationId: null,
  });
  const days = answer?.employee?.employeeAssignmentSchedule;
  if (!days) throw new Error('The answer has no schedule');
  const wanted = dayIds ?? job.details?.map((day) => day?.id);
  return days.find((day) => wanted?.includes(day?.id ?? '') && !day?.assignment?.cancelledAtUtc)?.assignment?.id;
}
