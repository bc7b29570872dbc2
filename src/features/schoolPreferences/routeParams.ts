import type { SchoolStatus } from '#/core/constants/interface';
import type { SCHOOL_PREFERENCES_ADD } from '#/core/routes/routeNames';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    /** What the schools of the page are to become. */
    [SCHOOL_PREFERENCES_ADD]: { status: SchoolStatus };
  }
}
