/*
 * Turns time entries into what a row of the timesheet says: a title, the paid hours, three flags
 * and a line of error names. useDay joins these for one date, while getFlags also serves the
 * report of a whole period. Error names come from a partial table: an error without a name there
 * is left out of the text, yet it still raises hasError.
 */
import { format } from 'date-fns';
import { TimeTrackingError } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { sumHours } from '#/core/time/timeEntryTotals';
import { truthy } from '#/core/utils/typing';
import type { TimeEntry } from '../timeEntry';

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

/**
 * Every field is optional, and a missing one counts as nothing to report. So do an
 * overtimeDuration of 0 and an empty trackingErrors, since getFlags asks for a truthy value or
 * length.
 */
type Figures = Partial<Pick<TimeEntry, 'absenceDetail' | 'effectivePaidTime' | 'overtimeDuration' | 'trackingErrors'>>;

/** "Mon, Jan 05" */
export const formatDayTitle = (date: string) => format(readDate(date), 'EEE, MMM dd');

/** What the tags and the mark of a row of entries say. */
export const getFlags = (entries: readonly Figures[]) => ({
  hasAbsence: entries.some(({ absenceDetail }) => absenceDetail),
  hasOvertime: entries.some(({ overtimeDuration }) => overtimeDuration),
  hasError: entries.some(({ trackingErrors }) => trackingErrors?.length),
});

/** "Missed clock in, Late departure": each error once, in the order in which it first appears. */
export const getListOfErrorsForTimeEntries = (entries?: readonly Figures[] | null) =>
  [...new Set(entries?.flatMap(({ trackingErrors }) => trackingErrors ?? []))]
    .map((error) => TRACKING_TIMESHEET_ERRORS[error])
    .filter(truthy)
    .join(', ');

/**
 * A day without entries is valid input: its total is 0, its flags are false and its trackingErrors
 * is ''. Despite the name it holds no React state; the result depends on the entries and the date
 * alone.
 */
export const useDay = ({ data, date }: { data: readonly Figures[]; date: string }) => ({
  title: formatDayTitle(date),
  total: sumHours(data, 'effectivePaidTime'),
  trackingErrors: getListOfErrorsForTimeEntries(data),
  ...getFlags(data),
});
