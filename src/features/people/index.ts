export type { GetEmployeeAbsenceScheduleQuery } from './operations.generated';
export {
  GetEmployeeAbsenceScheduleDocument,
  GetUpcomingAssignments,
  useGetEmployeeAbsenceScheduleQuery,
} from './operations.generated';
