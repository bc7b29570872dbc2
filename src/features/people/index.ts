export type { GetEmployeeAbsenceScheduleQuery } from './operations.generated';
export { GetEmployeeAbsenceSchedule, GetUpcomingAssignments } from './operations.generated';
