import { t } from '#/core/text';
import { notBuiltYet } from '#/ui/page/notBuiltYet';

export type { GetEmployeeAbsenceScheduleQuery } from './operations.generated';
export {
  GetEmployeeAbsenceScheduleDocument,
  GetUpcomingAssignments,
  useGetEmployeeAbsenceScheduleQuery,
} from './operations.generated';

export const AdminPeopleStack = notBuiltYet(t('people'));
