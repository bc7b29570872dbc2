import type { ADMIN_APPROVAL_DETAILS } from '#/core/routes/routeNames';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    /** An absence, or with `isNormalVacancy` a vacancy that stands for itself. */
    [ADMIN_APPROVAL_DETAILS]: { id: string; isNormalVacancy: boolean };
  }
}
