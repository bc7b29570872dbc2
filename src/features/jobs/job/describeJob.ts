import { formatDateRangeLabel } from '#/core/time/dates';
import { fullName } from '#/core/utils/fullName';
import type { EmployeeAssignment } from '../operations.generated';
import type { JobDay } from './details/JobDay';
import type { JobDetailsProps } from './details/JobDetails';

/** A job, whether it is offered or accepted. */
export interface Job
  extends Pick<EmployeeAssignment, 'startDate' | 'endDate' | 'organizationName'>,
    Pick<NonNullable<EmployeeAssignment['vacancy']>, 'payInfoSummary' | 'position' | 'notesToReplacement'> {
  startTimeLocal: string | null;
  endTimeLocal: string | null;
  totalDayPortion: number | null;
  absence: { employee: { firstName: string; lastName: string } | null } | null;
}

/** What all pages say of a job. */
export const describeJob = (job: Job): JobDetailsProps => ({
  date: formatDateRangeLabel(job.startDate, job.endDate),
  startTime: job.startTimeLocal,
  endTime: job.endTimeLocal,
  orgName: job.organizationName,
  position: job.position?.title,
  absenceEmployeeName: fullName(job.absence?.employee),
  payInfoSummaryLabel: job.payInfoSummary?.summaryLabel,
  totalDayPortion: job.totalDayPortion,
  notes: job.notesToReplacement,
});

/** What the job's own page says, before and after it is accepted. */
export const describeJobPage = (job: Job, days: readonly JobDay[]): JobDetailsProps => ({
  ...describeJob(job),
  isVariousTime: haveVariousTimes(joinShifts(days)),
  days,
  locationDetails: days,
});

type Hours = Pick<EmployeeAssignment, 'startTimeLocal' | 'endTimeLocal'>;

/** How long each day lasts, from its first shift to its last. */
function joinShifts(shifts: readonly (Hours & Pick<EmployeeAssignment, 'startDate'>)[]): Hours[] {
  const days = new Map<string | null, Hours>();
  for (const { startDate, startTimeLocal, endTimeLocal } of shifts) {
    days.set(startDate, { startTimeLocal: days.get(startDate)?.startTimeLocal ?? startTimeLocal, endTimeLocal });
  }
  return [...days.values()];
}

const clockTime = (local: string) => local.slice(11, 16);

/** Whether the days begin or end at different times of the day. */
export const haveVariousTimes = (days: readonly Hours[]) =>
  new Set(days.map(({ startTimeLocal }) => clockTime(startTimeLocal))).size > 1 ||
  new Set(days.map(({ endTimeLocal }) => clockTime(endTimeLocal))).size > 1;
