/*
 * Puts off loading the schedule page's module until lazyPage calls for it.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export const EmployeeSchedule = lazyPage(async () => (await import('./EmployeeSchedule')).EmployeeSchedule);
