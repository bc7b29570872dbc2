import type {
  VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE,
  VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE,
} from '#/core/routes/routeNames';
import type { DayToVerify } from './day/DayToVerify';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE]: {
      /** As "yyyy-MM-dd". */
      date: string;
      dateLabel: string;
      /** Empty for all schools. */
      locationIds: string[];
      orgId: string;
    };
    [VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE]: {
      /** As the row that was pressed calls the day. */
      name: string;
      assignment: DayToVerify;
      orgId: string;
    };
  }
}
