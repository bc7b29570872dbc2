import type {
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT,
} from '#/core/routes/routeNames';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    /** The vacancy to change; without one the form is for a new vacancy. On Android the form is a screen of this page. */
    [ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE]:
      | { vacancyId?: string; screen?: undefined }
      | {
          screen: typeof ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT;
          params?: { vacancyId?: string };
          initial?: boolean;
        };
    [ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT]: { vacancyId?: string };
  }
}
