/*
 * Draws one timesheet as a row of the history, with `useItem` working out its texts, status and
 * press from the record and the selected year.
 */
import { truthy } from '#/core/utils/typing';
import { PayPeriodRow } from '#/ui/timesheet/PayPeriodRow';
import { useItem } from './useItem';
import type { TimesheetRecord } from './useTimesheets';

type Props = { timesheet: TimesheetRecord; selectedYear: { id: string } };

export const HistoryItem = ({ timesheet, selectedYear }: Props) => {
  const item = useItem({ timesheet, selectedYear });
  // Only the first current position is shown; without one the list is empty.
  return (
    <PayPeriodRow
      title={item.dates}
      payDate={item.payDate}
      hours={[item.paidTimeTotal, item.scheduledTotal]}
      variance={item.signedVariance}
      hasExceptions={item.hasExceptions}
      positions={[timesheet.employee?.currentPositions?.[0]?.title].filter(truthy)}
      status={item.status}
      onPress={item.onItemPress}
    />
  );
};
