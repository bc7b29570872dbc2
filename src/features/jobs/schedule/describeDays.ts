import { formatDateRangeLabel } from '#/core/time/dates';
import { fullName } from '#/core/utils/fullName';
import { getDistrictTitle } from '../getDistrictTitle';
import type { JobDetailsProps } from '../job/details/JobDetails';
import type { EmployeeAssignment } from '../operations.generated';

/** What an assignment's page says of these days: all of them, or one. */
export function describeDays(days: readonly EmployeeAssignment[]): JobDetailsProps {
  const [first] = days;
  const { vacancy, location, assignment } = first ?? {};
  const employee = vacancy?.absence?.employee;
  return {
    assignmentId: assignment?.id,
    date: formatDateRangeLabel(first?.startDate, days.at(-1)?.endDate),
    district: getDistrictTitle(days),
    orgName: first?.organizationName,
    position: vacancy?.position?.title,
    absenceEmployeeName: fullName(employee) || undefined,
    totalDayPortion: first?.dayPortion,
    startTime: first?.startTimeLocal,
    endTime: first?.endTimeLocal,
    isVariousTime: haveVariousTimes(days),
    location,
    notes: vacancy?.notesToReplacement,
  };
}

type Hours = Pick<EmployeeAssignment, 'startTimeLocal' | 'endTimeLocal'>;

/** How long each day lasts, from its first shift to its last. */
export function joinShifts(shifts: readonly (Hours & Pick<EmployeeAssignment, 'startDate'>)[]): Hours[] {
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
