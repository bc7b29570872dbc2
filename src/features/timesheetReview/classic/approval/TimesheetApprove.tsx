import { t } from '#/core/text';
import { formatIsoDateIfPossible, readDate } from '#/core/time/dates';
import { sumHours } from '#/core/time/timeEntryTotals';
import { ApprovalPage } from '../../approval/ApprovalPage';
import { getDayMarker } from '../../approval/dayMarker';
import { minutesToFormattedHours } from '../../approval/minutesToFormattedHours';
import type { ReviewedEntry } from './reviewedEntries';
import { useComment } from './useComment';
import { useTimesheetApprove } from './useTimesheetApprove';

/** Where an administrator approves or rejects what belongs to one approval of an employee's pay period. */
export const TimesheetApprove = () => {
  const { approvableTimeEntries, grouppedReportByWeek, ...sheet } = useTimesheetApprove();
  const commentForm = useComment({ approvableTimeEntries });
  const { work, absence, holiday, other } = sheet.groupedTimeEntryCategories;
  return (
    <ApprovalPage
      {...sheet}
      commentForm={{ ...commentForm, timeFormat: 'MMM d hh:mmaaa' }}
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
        cards: approvableTimeEntries.map(describeEntry),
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

const hasWarnings = ({ trackingErrors }: ReviewedEntry) => Boolean(trackingErrors?.length);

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

function describeEntry(entry: ReviewedEntry) {
  const { position, location, job, notes } = entry;
  const times = [entry.effectiveStart, entry.effectiveEnd].map((time) => formatIsoDateIfPossible(time, 'hh:mm aa'));
  // Of a missed punch the other one still tells something.
  const span = times.some(Boolean) ? `${times.map((time) => time || '--').join(' - ')}   ` : '';
  const hours = (minutes: number | null) => (minutes ? minutesToFormattedHours(minutes) : '0');
  return {
    id: entry.id,
    hasWarnings: hasWarnings(entry),
    day: formatIsoDateIfPossible(entry.startDate, 'EEE, MMM d'),
    work: [position?.title, location?.name].filter(Boolean).join(', ') + (job ? ` (${job.name})` : ''),
    times: `${span}Break: ${entry.effectiveBreakDuration || 0} min`,
    paid: hours(entry.effectivePaidTime),
    scheduled: hours(entry.scheduledPaidDuration),
    notes: notes || undefined,
  };
}
