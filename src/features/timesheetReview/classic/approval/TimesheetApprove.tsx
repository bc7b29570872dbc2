/*
 * Turns what the approval hook returns into the props of the shared approval page. The cards show
 * just the entries of the approval being decided, while the weeks cover the whole pay period. Week
 * and day sums arrive in hours and leave in minutes: 7.5 hours become 450.
 */
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { sumHours } from '#/core/time/timeEntryTotals';
import { ApprovalPage } from '../../approval/ApprovalPage';
import { getDayMarker } from '../../approval/dayMarker';
import { describeEntry, hasWarnings } from './describeEntry';
import type { ReviewedEntry } from './reviewedEntries';
import { useTimesheetApprove } from './useTimesheetApprove';

/** Where an administrator approves or rejects what belongs to one approval of an employee's pay period. */
export const TimesheetApprove = () => {
  // These two are taken out because the page gets them reshaped, as cards and weeks. Before a
  // timesheet has been read there is no report, and the weeks become an empty list.
  const { approvableTimeEntries, grouppedReportByWeek, ...sheet } = useTimesheetApprove();
  // Already text with two decimals, such as '7.50', so these go to the page as they are.
  const { work, absence, holiday, other } = sheet.groupedTimeEntryCategories;
  return (
    <ApprovalPage
      {...sheet}
      commentForm={{ ...sheet.commentForm, timeFormat: 'MMM d hh:mmaaa' }}
      sheet={{
        ...sheet,
        totals: [
          { label: t('Regular'), value: sheet.regularTimeTotal },
          { label: t('Overtime'), value: sheet.overTimeTotal },
          { label: t('Work'), value: work, isMini: true },
          { label: t('Absence'), value: absence, isMini: true },
          { label: t('Holiday'), value: holiday, isMini: true },
          { label: t('Other'), value: other, isMini: true },
        ],
        cards: approvableTimeEntries.map((entry) => ({ id: entry.id, ...describeEntry(entry) })),
        approvalState: approvableTimeEntries[0]?.approvalState,
        weeks: [...(grouppedReportByWeek?.values() ?? [])].map(({ startOfWeek, weekPaid, weekScheduled, days }) => ({
          weekStart: readDate(startOfWeek),
          paid: weekPaid * 60,
          scheduled: weekScheduled * 60,
          days: Object.values(days).map(describeDay),
        })),
      }}
    />
  );
};

/**
 * Gets the entries of one date, possibly none. Paid time of 450 minutes and null adds up to 7.5
 * hours and is passed on as 450.
 */
const describeDay = (entries: readonly ReviewedEntry[]) => ({
  paid: sumHours(entries, 'effectivePaidTime') * 60,
  marker: getDayMarker(
    entries.map((entry) => ({
      hasWarnings: hasWarnings(entry),
      absenceId: entry.absenceDetail?.absenceId,
      calendarDayTypeId: entry.calendarChange?.calendarDayTypeId,
    })),
  ),
});
