import { format } from 'date-fns';
import { TRACKING_TIMESHEET_ERRORS } from '#/core/constants/timesheets';
import { readDate } from '#/core/time/dates';
import { sumHours } from '#/core/time/timeEntryTotals';
import { truthy } from '#/core/utils/typing';
import type { TimeEntry } from '../timeEntry';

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

export const useDay = ({ data, date }: { data: readonly Figures[]; date: string }) => ({
  title: formatDayTitle(date),
  total: sumHours(data, 'effectivePaidTime'),
  trackingErrors: getListOfErrorsForTimeEntries(data),
  ...getFlags(data),
});
