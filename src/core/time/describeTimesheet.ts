import { format } from 'date-fns';
import type { TimeSubmissionStatus, TimeTrackingError } from '../api/schema.generated';
import { SUBMISSION_STATUS_DESCRIPTION } from '../constants/timesheets';
import { t } from '../text';
import { rememberEach } from '../utils/remember';
import { composeTimesheetDateTitle } from './composeTimesheetDateTitle';
import { readDate } from './dates';
import { getTimeEntryTotals, type TimeEntry } from './timeEntryTotals';

/** A timesheet of the first generation, as lists have it. */
interface Timesheet {
  submissionStatuses: readonly TimeSubmissionStatus[] | null;
  payPeriod: { startDate: string | null; endDate: string | null; payDate: string | null } | null;
  timeEntries: readonly (TimeEntry & { trackingErrors: readonly TimeTrackingError[] | null })[] | null;
}

/** What a row says of a timesheet, worked out once for each answer. */
export const describeTimesheet = rememberEach(({ submissionStatuses, payPeriod, timeEntries }: Timesheet) => {
  const entries = timeEntries ?? [];
  const { paidTimeTotal, scheduledTotal } = getTimeEntryTotals(entries);
  // Of rounded hours, or it would show 0.00.
  const variance = Number((Number(paidTimeTotal) - Number(scheduledTotal)).toFixed(2));
  const [status] = submissionStatuses ?? [];
  return {
    dates: composeTimesheetDateTitle(payPeriod?.startDate, payPeriod?.endDate),
    payDate: payPeriod?.payDate ? ` (${format(readDate(payPeriod.payDate), 'MMM d')})` : '',
    paidTimeTotal,
    scheduledTotal,
    variance,
    signedVariance: variance === 0 ? '' : `${variance > 0 ? '+' : ''}${variance.toFixed(2)}`,
    hasExceptions: entries.some(({ trackingErrors }) => trackingErrors?.length),
    status: status ? SUBMISSION_STATUS_DESCRIPTION[status] : t('Unknown'),
  };
});
