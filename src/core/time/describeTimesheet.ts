/*
 * Works out what one row shows of a timesheet: its dates, totals, variance, exceptions and status.
 * The totals of the entries come first, and the variance and its signed text follow from them. The
 * status texts are looked up while the module loads, so the table of `t` has to be ready by then.
 */
import { format } from 'date-fns';
import { TimeSubmissionStatus, type TimeTrackingError } from '../api/schema.generated';
import { t } from '../text';
import { rememberEach } from '../utils/remember';
import { composeTimesheetDateTitle } from './composeTimesheetDateTitle';
import { readDate } from './dates';
import { getTimeEntryTotals, type TimeEntry } from './timeEntryTotals';

/** What is said beside a timesheet about its submission. */
export const SUBMISSION_STATUS_DESCRIPTION: Record<TimeSubmissionStatus, string> = {
  [TimeSubmissionStatus.Unknown]: t('Unknown'),
  [TimeSubmissionStatus.NotSubmitted]: t('Not submitted'),
  [TimeSubmissionStatus.Submitted]: t('Submitted'),
  [TimeSubmissionStatus.PartiallyApproved]: t('Partially approved'),
  [TimeSubmissionStatus.Approved]: t('Approved'),
  [TimeSubmissionStatus.Rejected]: t('Rejected'),
  [TimeSubmissionStatus.Locked]: t('Locked'),
  [TimeSubmissionStatus.Extracted]: t('Extracted'),
  [TimeSubmissionStatus.PartiallySubmitted]: t('Partially submitted'),
};

/** A classic timesheet, as lists have it. */
interface Timesheet {
  submissionStatuses: readonly TimeSubmissionStatus[] | null;
  payPeriod: { startDate: string | null; endDate: string | null; payDate: string | null } | null;
  timeEntries: readonly (TimeEntry & { trackingErrors: readonly TimeTrackingError[] | null })[] | null;
}

/** What a row says of a timesheet, worked out once for each answer. */
export const describeTimesheet = rememberEach(({ submissionStatuses, payPeriod, timeEntries }: Timesheet) => {
  // Without entries there is nothing to total, and `hasExceptions` is false.
  const entries = timeEntries ?? [];
  // The variance is the difference of these two totals. Rounding it again removes what binary
  // fractions leave: 8.1 - 8 is a little less than 0.1, and becomes 0.1.
  const { paidTimeTotal, scheduledTotal } = getTimeEntryTotals(entries);
  // Of rounded hours, or it would show 0.00.
  const variance = Number((Number(paidTimeTotal) - Number(scheduledTotal)).toFixed(2));
  // The first status speaks for the whole timesheet; null or an empty list ends in "Unknown".
  const [status] = submissionStatuses ?? [];
  // A negative variance brings its own minus, so a sign is added to a positive one alone: 0.5
  // gives "+0.50" and -0.5 gives "-0.50".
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
