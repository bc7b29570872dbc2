import {
  ADMIN_TIMESHEETS_LIST_BY_PERIOD_SUMMARY_SCREEN,
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SUMMARY_SCREEN,
  TIMESHEETS_SUMMARY_SCREEN,
} from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { numberFormat } from '#/core/time/durations';
import { labelPeriod } from '../period/labelPeriod';

/** The figures of the page's parameters as they are read. Regular is what is neither overtime nor double time. */
export function useSummary() {
  const params = useRouteParams(
    TIMESHEETS_SUMMARY_SCREEN,
    EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SUMMARY_SCREEN,
    ADMIN_TIMESHEETS_LIST_BY_PERIOD_SUMMARY_SCREEN,
  );
  const overtime = params.overtimeDuration || 0;
  const doubleTime = params.doubleTimeDuration || 0;
  return {
    params,
    dates: params.selectedPeriod && labelPeriod(params.selectedPeriod),
    overtime: numberFormat(overtime),
    doubleTime: numberFormat(doubleTime),
    regular: numberFormat(params.reportTotal - overtime - doubleTime),
  };
}
