import { TimeSubmissionStatus, TimeTrackingError } from '#/core/api/schema.generated';
import { t } from '#/core/text';

/** What a time entry's error is called. */
export const TRACKING_TIMESHEET_ERRORS: Partial<Record<TimeTrackingError, string>> = {
  [TimeTrackingError.None]: t('None'),
  [TimeTrackingError.TimeNotEnabledInOrg]: t('Time not enabled in org'),
  [TimeTrackingError.TimeNotEnabledOnContract]: t('Time not enabled for contract'),
  [TimeTrackingError.NoMatchingAssignment]: t('No matching assignment'),
  [TimeTrackingError.NoMatchingPayPeriod]: t('No matching pay period'),
  [TimeTrackingError.MissedClockIn]: t('Missed clock in'),
  [TimeTrackingError.MissedClockOut]: t('Missed departure'),
  [TimeTrackingError.LongDuration]: t('Longer than expected'),
  [TimeTrackingError.ShortDuration]: t('Shorter than expected'),
  [TimeTrackingError.OverlappingTime]: t('Overlapping time entries'),
  [TimeTrackingError.EarlyDeparture]: t('Early departure'),
  [TimeTrackingError.LateDeparture]: t('Late departure'),
  [TimeTrackingError.EarlyArrival]: t('Early arrival'),
  [TimeTrackingError.LateArrival]: t('Late arrival'),
  [TimeTrackingError.UnexpectedTimeEntry]: t('Unexpected time entry'),
};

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
