/*
 * Offers other features the absence schedule query and the people pages, whose code a dynamic
 * import loads.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export type { GetEmployeeAbsenceScheduleQuery } from './operations.generated';
export { GetEmployeeAbsenceScheduleDocument, useGetEmployeeAbsenceScheduleQuery } from './operations.generated';

export const AdminPeopleStack = lazyPage(async () => (await import('./AdminPeopleStack')).AdminPeopleStack);
