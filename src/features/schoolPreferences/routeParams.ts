import type { SCHOOL_PREFERENCES_ADD } from '#/core/routes/routeNames';
import type { SchoolStatus } from './districts';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    /** What the schools of the page are to become. */
    [SCHOOL_PREFERENCES_ADD]: { status: SchoolStatus };
  }
}
