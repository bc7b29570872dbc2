/*
 * Gathers what the absence feature offers to the rest of the app; its two pages are imported only
 * when `lazyPage` calls for them.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export { deleteComingDays, readAbsence } from './deleteComingDays';
export { absenceV2Reducer, hasUnsavedAbsence, selectAbsenceOrgId } from './machine';
export { useDeleteAbsenceMutation } from './operations.generated';

export const AdminAbsence = lazyPage(async () => (await import('./entry/AdminAbsence')).AdminAbsence);
export const EmployeeAbsence = lazyPage(async () => (await import('./entry/EmployeeAbsence')).EmployeeAbsence);
