/*
 * The vacancy feature's entry point, through which its pages, reducers, update action and query
 * hook are exported.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export { useGetVacancyByIdQuery } from './operations.generated';
export {
  AdminCreateVacancy,
  AdminCreateVacancyEditAccCodes,
  AdminCreateVacancyEditDays,
  AssignSubstituteFilters,
  PrearrangeSubForVacancy,
  VacancyNotes,
} from './pages';
export { updateVacancyAction, vacancyReducer } from './record/vacancyReducer';
export { assignSubReducer } from './substitutes/assignSub';

/**
 * Imported inside the function, so this line alone doesn't load the page.
 */
export const AdminVacancy = lazyPage(async () => (await import('./AdminVacancy')).AdminVacancy);
