import {
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT,
} from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';

/** The vacancy that the form was opened to change; none for a new one. */
export function useVacancyId() {
  const params = useRouteParams(ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT, ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE);
  return ('vacancyId' in params && params.vacancyId) || undefined;
}
