import { getDistrictTitle } from '../getDistrictTitle';
import { describeJob, haveVariousTimes, type Job } from '../job/describeJob';
import type { JobDetailsProps } from '../job/details/JobDetails';
import type { EmployeeAssignment } from '../operations.generated';

export type Days = readonly [EmployeeAssignment, ...EmployeeAssignment[]];

/** The job as it is on these days of an assignment. */
export function readJob(days: Days): Job {
  const [{ vacancy, startDate, startTimeLocal, endTimeLocal, dayPortion, organizationName }] = days;
  return {
    startDate,
    endDate: days.at(-1)?.endDate ?? null,
    startTimeLocal,
    endTimeLocal,
    totalDayPortion: dayPortion,
    organizationName,
    payInfoSummary: vacancy?.payInfoSummary ?? null,
    position: vacancy?.position ?? null,
    absence: vacancy?.absence ?? null,
    notesToReplacement: vacancy?.notesToReplacement ?? null,
  };
}

/** What an assignment's page says of these days: all of them, or one. */
export const describeDays = (days: Days): JobDetailsProps => ({
  ...describeJob(readJob(days)),
  assignmentId: days[0].assignment?.id,
  district: getDistrictTitle(days),
  isVariousTime: haveVariousTimes(days),
  location: days[0].location,
});
