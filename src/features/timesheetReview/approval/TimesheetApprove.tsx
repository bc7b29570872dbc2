/*
 * Joins the hook that supplies the data and the decision with the page that displays them. Minutes
 * become text here for the totals, while the weeks go on in minutes for `Context` to format. What
 * else the hook returns is spread onto the page.
 */
import { t } from '#/core/text';
import { ApprovalPage } from './ApprovalPage';
import type { ApprovalDay } from './approvalWeeks';
import { getDayMarker } from './dayMarker';
import { describeEntry, hasWarnings } from './describeEntry';
import { minutesToFormattedHours as hours } from './minutesToFormattedHours';
import { useTimesheetV2Approve } from './useTimesheetV2Approve';

/** Where an administrator approves or rejects one employee's hours of a pay period. */
export const TimesheetApprove = () => {
  // The workflow shown is that of the first entry. With no entries it is undefined, and the
  // summary names no steps.
  const { approvableTimeEntries: entries, ...sheet } = useTimesheetV2Approve();
  return (
    <ApprovalPage
      {...sheet}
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
        cards: entries.map((entry) => ({ id: entry.id, ...describeEntry(entry) })),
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

/**
 * The marker is chosen from the day's entries together, and a day without any comes out as 'fine'.
 * `hasWarnings` is set after the spread, so the computed value stands even over a field of that
 * name.
 */
const describeDay = ({ dayPaid, entries }: ApprovalDay) => ({
  paid: dayPaid,
  marker: getDayMarker(entries.map((entry) => ({ ...entry.timeEntry, hasWarnings: hasWarnings(entry) }))),
});
