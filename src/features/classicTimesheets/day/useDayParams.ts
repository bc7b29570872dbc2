import {
  ADMIN_TIMESHEETS_LIST_BY_PERIOD_DAY_SCREEN,
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN,
  TIMESHEETS_DAY_SCREEN,
} from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';

/** Which day of whose timesheet the page shows. */
export const useDayParams = () =>
  useRouteParams(
    TIMESHEETS_DAY_SCREEN,
    EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN,
    ADMIN_TIMESHEETS_LIST_BY_PERIOD_DAY_SCREEN,
  );
