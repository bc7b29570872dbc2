import type {
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT,
  ADMIN_CREATE_VACANCY_EDIT_ACC_CODES,
  ADMIN_CREATE_VACANCY_EDIT_DAY,
  PREARRANGE_SUB_FOR_VACANCY_ROUTE,
  VACANCY_NOTES_ROUTE,
} from '#/core/routes/routeNames';
import type { VacancyNotes } from './record/VacancyForm';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    /** The vacancy to change; without one the form is for a new vacancy. On Android the form is a screen of this page. */
    [ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE]:
      | { vacancyId?: string | null; screen?: undefined }
      | {
          screen: typeof ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT;
          params?: { vacancyId?: string | null };
          initial?: boolean;
        };
    [ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT]: { vacancyId?: string | null };
    [VACANCY_NOTES_ROUTE]: { notes?: VacancyNotes };
    /**
     * The saved vacancy that gets a substitute at once; a new one only remembers whom. Who is chosen gets the days of who
     * has this assignment or, without one, those that nobody has; or else this one day, which is over.
     */
    [PREARRANGE_SUB_FOR_VACANCY_ROUTE]: { vacancyId?: string; assignmentId?: string; dayId?: string };
    /** The day, "yyyy-MM-dd". */
    [ADMIN_CREATE_VACANCY_EDIT_DAY]: { currentDate: string };
    /** The day whose codes these are; without one they are those of the whole vacancy. */
    [ADMIN_CREATE_VACANCY_EDIT_ACC_CODES]: { date?: string };
  }
}
