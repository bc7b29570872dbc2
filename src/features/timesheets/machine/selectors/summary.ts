/*
 * Works out the figures of the summary page from the loaded sheet: hours by kind, scheduled hours,
 * pay dates, and paid time by position and job. The state comes from the selector for the whole
 * sheet, which keeps its last value while another page is open. One list of entries, cut down to
 * the current time sheets, feeds nearly all the sums.
 */
import { CalendarDayType } from '#/core/api/schema.generated';
import type { RootState } from '#/core/store/rootState';
import { readDate } from '#/core/time/dates';
import { scheduledMinutes } from '#/core/time/scheduledMinutes';
import { convertMinutesToHours } from '#/core/time/times';
import { rememberLast } from '#/core/utils/remember';
import { isWithin } from '../payPeriod';
import type { SummaryState, TimeEntryView } from '../TimesheetV2State';
import { daysOf, sumHours, timeEntriesOf } from './overview';
import type { TimesheetSummary } from './records';
import { periodOf } from './rights';
import { selectUnfocusedTimesheet } from './states';

/** By a key; those that are whole numbers come first, in their order. */
function groupBy(entries: readonly TimeEntryView[], keyOf: (entry: TimeEntryView) => string | null | undefined) {
  const groups: { [key: string]: TimeEntryView[] } = {};
  for (const entry of entries) {
    // Entries without a key share the group ''.
    const key = keyOf(entry) ?? '';
    groups[key] = [...(groups[key] ?? []), entry];
  }
  return Object.values(groups);
}

/**
 * The absence goes first: an absence entry on a non-work day counts as 'absence', not 'holiday'.
 * An entry has just one kind, so the three sums don't overlap.
 */
const kindOf = ({ timeEntry }: TimeEntryView) => {
  if (timeEntry?.absenceId) return 'absence';
  return timeEntry?.calendarDayTypeId === CalendarDayType.NonWorkDay ? 'holiday' : 'work';
};

const paid = ({ totalPaidTime }: TimeEntryView) => totalPaidTime;

const summarise = rememberLast((state: SummaryState): TimesheetSummary => {
  const { view, payPeriodsById, currentPayPeriodId } = state;
  const ofSheet =
    (sheetId: string) =>
    ({ timeEntry }: TimeEntryView) =>
      timeEntry?.timeSheetId === sheetId;
  // An entry without a `timeEntry` matches no sheet and drops out here.
  const entries = timeEntriesOf(state).filter((entry) => view.currentTimeSheets.some(({ id }) => ofSheet(id)(entry)));
  const period = payPeriodsById[currentPayPeriodId];
  // Without a known period no day passes, so nothing is scheduled.
  const days = daysOf(view).filter(({ date }) => period && isWithin(readDate(date), period));
  const ofKind = (kind: ReturnType<typeof kindOf>) =>
    sumHours(
      entries.filter((entry) => kindOf(entry) === kind),
      paid,
    );
  // The paid total is the view's own, in minutes, while the other times are added up here.
  // `compTime` stays undefined, not zero, when the view has no such total.
  return {
    period: periodOf(state),
    totalPaidTime: convertMinutesToHours(view.totalPaidTime ?? 0),
    totalUnpaidTime: sumHours(entries, (entry) => entry.totalUnPaidTime),
    scheduledTime: sumHours(days, (day) => scheduledMinutes(day.scheduleDate)),
    regularTime: sumHours(entries, ({ timeEntry }) => timeEntry?.effectiveRegularTimeDuration),
    overTime: sumHours(entries, (entry) => entry.totalEffectiveOvertime),
    doubleTime: sumHours(entries, (entry) => entry.totalEffectiveDoubleTime),
    compTime:
      view.totalEffectiveCompTimeEarned === undefined
        ? undefined
        : sumHours(entries, (entry) => entry.totalEffectiveCompTimeEarned),
    workTime: ofKind('work'),
    absenceTime: ofKind('absence'),
    holidayTime: ofKind('holiday'),
    payDates: view.currentTimeSheets.flatMap(({ id, paidWithPayPeriod, status }) => {
      const own = entries.filter(ofSheet(id));
      // An empty list makes `flatMap` leave the sheet out.
      if (!paidWithPayPeriod?.payDate || own.length === 0) return [];
      return [{ date: readDate(paidWithPayPeriod.payDate), totalPaidTime: sumHours(own, paid), status }];
    }),
    positions: groupBy(entries, ({ timeEntry }) => timeEntry?.positionId).map((ofPosition) => ({
      name: ofPosition[0]?.timeEntry?.position?.title ?? '',
      jobs: groupBy(ofPosition, ({ timeEntry }) => timeEntry?.jobId).map((ofJob) => ({
        name: ofJob[0]?.timeEntry?.jobName ?? '',
        time: sumHours(ofJob, paid),
      })),
    })),
  };
});

export const selectSummary = (root: RootState) => summarise(selectUnfocusedTimesheet(root));
