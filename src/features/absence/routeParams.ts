import type { ABSENCE_CREATE_EDIT_FORM_ROUTE } from '#/core/routes/routeNames';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    /** The absence to change; without one the form is for a new absence. */
    [ABSENCE_CREATE_EDIT_FORM_ROUTE]: { editingAbsence?: string | null };
  }
}
