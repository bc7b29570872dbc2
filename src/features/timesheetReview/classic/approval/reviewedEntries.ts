import { CalendarDayType } from '#/core/api/schema.generated';
import { getWeeksBetween } from '#/core/time/listDays';
import { sumHours } from '#/core/time/timeEntryTotals';
import type { GetEmployeeApprovalTimesheetQuery } from '../../operations.generated';

type Present<Value> = NonNullable<Value>;
type Answer = Present<GetEmployeeApprovalTimesheetQuery['timeEntry']>;
export type ReviewedTimesheet = Present<Answer['employeeTimesheetForPayPeriod']>;
export type ReviewedEntry = Present<ReviewedTimesheet['timeEntries']>[number];

export const readSheet = (answer?: GetEmployeeApprovalTimesheetQuery | null) =>
  answer?.timeEntry?.employeeTimesheetForPayPeriod;

/** The entries that belong to an approval. */
export const findApprovable = (timesheet: ReturnType<typeof readSheet>, approvalStateId: string) =>
  timesheet?.timeEntries?.filter(({ approvalState }) => approvalState?.id === approvalStateId) ?? [];

/** The days of a pay period that lie in one week, with all entries, whoever decides on them. */
export interface ReviewedWeek {
  startOfWeek: string;
  endOfWeek: string;
  /** In hours, as what follows. */
  weekPaid: number;
  weekScheduled: number;
  days: Record<string, ReviewedEntry[]>;
}

/** The weeks of a pay period by their number in the year, in the order of their days. */
export function getGroupedReportByWeek({
  payPeriod,
  timeEntries,
}: Pick<ReviewedTimesheet, 'payPeriod' | 'timeEntries'>) {
  const weeks = getWeeksBetween(payPeriod?.startDate, payPeriod?.endDate).map(({ week, dates, ...ends }) => {
    const entries = timeEntries?.filter(({ startDate }) => startDate && dates.includes(startDate)) ?? [];
    const group: ReviewedWeek = {
      ...ends,
      weekPaid: sumHours(entries, 'effectivePaidTime'),
      weekScheduled: sumHours(entries, 'scheduledPaidDuration'),
      days: Object.fromEntries(dates.map((date) => [date, entries.filter(({ startDate }) => startDate === date)])),
    };
    return [week, group] as const;
  });
  return weeks.length > 0 ? new Map(weeks) : undefined;
}

type Counted = Pick<ReviewedEntry, 'effectivePaidTime' | 'absenceDetail' | 'calendarChange'>;

/** Paid hours by what they were for. An absence on a day off counts as both. */
export function getGroupedTimeEntryCategories(entries: readonly Counted[]) {
  const isHoliday = ({ calendarChange }: Counted) => calendarChange?.calendarDayTypeId === CalendarDayType.NonWorkDay;
  const paid = (isCounted: (entry: Counted) => unknown) =>
    sumHours(entries.filter(isCounted), 'effectivePaidTime').toFixed(2);
  return {
    work: paid((entry) => !entry.absenceDetail && !isHoliday(entry)),
    absence: paid((entry) => entry.absenceDetail),
    holiday: paid(isHoliday),
    other: '0.00',
  };
}
