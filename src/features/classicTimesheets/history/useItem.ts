import { format } from 'date-fns';
import { EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { composeTimesheetDateTitle } from '#/core/time/composeTimesheetDateTitle';
import { readDate } from '#/core/time/dates';
import { getTimeEntryTotals } from '#/core/time/timeEntryTotals';
import { rememberEach } from '#/core/utils/remember';
import type { TimesheetRecord } from './useTimesheetHistory';

/** Worked out once for each answer. */
export const describeTimesheet = rememberEach(({ timeEntries, payPeriod }: TimesheetRecord) => {
  const entries = timeEntries?.filter((entry) => entry !== null) ?? [];
  const { paidTimeTotal, scheduledTotal } = getTimeEntryTotals(entries);
  return {
    dates: composeTimesheetDateTitle(payPeriod?.startDate, payPeriod?.endDate),
    payDate: payPeriod?.payDate ? ` (${format(readDate(payPeriod.payDate), 'MMM d')})` : '',
    paidTimeTotal,
    scheduledTotal,
    // Of rounded hours, or it would show 0.00.
    variance: Number((Number(paidTimeTotal) - Number(scheduledTotal)).toFixed(2)),
    hasExceptions: entries.some(({ trackingErrors }) => trackingErrors?.length),
  };
});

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
