import { SUBMISSION_STATUS_DESCRIPTION } from '#/core/constants/timesheets';
import { t } from '#/core/text';
import { truthy } from '#/core/utils/typing';
import { PayPeriodRow } from '#/ui/timesheet/PayPeriodRow';
import { useItem } from './useItem';
import type { TimesheetRecord } from './useTimesheetHistory';

type Props = { timesheet: TimesheetRecord; selectedYear: { id: string } };

export const HistoryItem = ({ timesheet, selectedYear }: Props) => {
  const item = useItem({ timesheet, selectedYear });
  const { paidTimeTotal, scheduledTotal, variance } = item;
  const [status] = timesheet.submissionStatuses ?? [];
  return (
    <PayPeriodRow
      dates={item.dates}
      payDate={item.payDate}
      hours={[paidTimeTotal, scheduledTotal]}
      variance={variance === 0 ? '' : `${variance > 0 ? '+' : ''}${variance.toFixed(2)}`}
      hasExceptions={item.hasExceptions}
      positions={[timesheet.employee?.currentPositions?.[0]?.title].filter(truthy)}
      status={status ? SUBMISSION_STATUS_DESCRIPTION[status] : t('Unknown')}
      onPress={item.onItemPress}
    />
  );
};
