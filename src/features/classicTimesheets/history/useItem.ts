import { EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { describeTimesheet } from '#/core/time/describeTimesheet';
import type { TimesheetRecord } from './useTimesheets';

/** What a row says of a pay period, and the way to its timesheet. */
export function useItem({ timesheet, selectedYear }: { timesheet: TimesheetRecord; selectedYear: { id: string } }) {
  const { navigate } = useTypedNavigation();
  return {
    ...describeTimesheet(timesheet),
    onItemPress: () =>
      navigate(EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN, {
        periodId: timesheet.payPeriod?.id,
        selectedYearId: selectedYear.id,
      }),
  };
}
