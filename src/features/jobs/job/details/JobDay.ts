import type { EmployeeAssignment } from '../../operations.generated';

/** A day of a job or of an assignment: the queries of both give this much. */
export type JobDay = Pick<
  EmployeeAssignment,
  | 'id'
  | 'startDate'
  | 'endDate'
  | 'startTimeLocal'
  | 'endTimeLocal'
  | 'dayPortion'
  | 'organizationName'
  | 'location'
  | 'payInfo'
  | 'positionSchedulePeriod'
  | 'workDaySchedulePeriod'
  | 'vacancy'
>;
