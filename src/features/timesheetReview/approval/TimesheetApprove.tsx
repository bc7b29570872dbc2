import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { ApprovalPage } from './ApprovalPage';
import { type ApprovalDay, type ApprovalEntry, scheduledOf } from './approvalWeeks';
import { getDayMarker } from './dayMarker';
import { minutesToFormattedHours as hours } from './minutesToFormattedHours';
import { useTimesheetV2ApprovalComment } from './useTimesheetV2ApprovalComment';
import { useTimesheetV2Approve } from './useTimesheetV2Approve';

/** Where an administrator approves or rejects one employee's hours of a pay period. */
export const TimesheetApprove = () => {
  const { approvableTimeEntries: entries, ...sheet } = useTimesheetV2Approve();
  return (
    <ApprovalPage
      {...sheet}
      commentForm={useTimesheetV2ApprovalComment(entries)}
      sheet={{
        employeeName: sheet.employeeName,
        date: sheet.date,
        regularTimeTotal: hours(sheet.regularTimeTotal),
        scheduledTotal: hours(sheet.scheduledTotal),
        totals: [
          { label: t('Regular'), value: hours(sheet.regularTimeTotal) },
          { label: t('Overtime'), value: hours(sheet.overTimeTotal) },
          { label: t('Work'), value: hours(sheet.workTotal), isMini: true },
          { label: t('Absence'), value: hours(sheet.absenceTotal), isMini: true },
          { label: t('Holiday'), value: hours(sheet.holidayTotal), isMini: true },
        ],
        cards: entries.map(describeEntry),
        approvalState: entries[0]?.timeEntry?.approvalState,
        weeks: sheet.approvableTimeEntriesByWeek.map(({ weekStart, weekPaid, weekScheduled, days }) => ({
          weekStart,
          paid: weekPaid,
          scheduled: weekScheduled,
          days: days.map(describeDay),
        })),
      }}
    />
  );
};

const hasWarnings = ({ timeEntry }: ApprovalEntry) => Boolean(timeEntry?.exceptions?.length);

const describeDay = ({ dayPaid, entries }: ApprovalDay) => ({
  paid: dayPaid,
  marker: getDayMarker(entries.map((entry) => ({ ...entry.timeEntry, hasWarnings: hasWarnings(entry) }))),
});

function describeEntry(entry: ApprovalEntry) {
  const { timeEntry } = entry;
  const { effectiveStart, effectiveEnd } = timeEntry ?? {};
  const [start, end] = [effectiveStart, effectiveEnd].map((time) => formatIsoDateIfPossible(time, 'h:mm aa'));
  const job = timeEntry?.jobName ? ` (${timeEntry.jobName})` : '';
  return {
    id: entry.id,
    hasWarnings: hasWarnings(entry),
    day: formatIsoDateIfPossible(timeEntry?.startDate, 'EEE, MMM d'),
    work: [timeEntry?.position?.title, timeEntry?.locationName].filter(Boolean).join(', ') + job,
    times: `${start && end ? `${start} - ${end}   ` : ''}Break: ${timeEntry?.effectiveTotalBreakDuration || 0} min`,
    paid: hours(entry.totalPaidTime),
    scheduled: hours(scheduledOf(entry)),
    notes: (timeEntry?.notes ?? []).map((note) => note?.note ?? '').join(''),
  };
}
