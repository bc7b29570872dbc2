import { AssignmentListItemWithPeriod } from '../AssignmentListItemWithPeriod';
import { getDistrictTitle } from '../getDistrictTitle';
import type { ScheduleDay } from './useGetSchedule';

/** What both looks' rows say of one day. */
export const ScheduleDayBody = ({ day }: { day: ScheduleDay }) => (
  <AssignmentListItemWithPeriod
    vacancy={day.vacancy && { ...day.vacancy, ...day, details: [day] }}
    assignmentId={day.assignment?.id}
    isVerified={Boolean(day.verifiedAtUtc)}
    payInfoLabel={day.payInfo?.label}
    districtTitle={getDistrictTitle([day])}
  />
);
