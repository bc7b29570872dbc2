import { endOfDay, isWithinInterval } from 'date-fns';
import { readDate } from '#/core/time/dates';
import { getCurrentPayPeriod, isWithin } from '../payPeriod';
import type { FocusedState } from '../TimesheetV2State';
import { EntryId, LocalId } from './DayForm';

/** Whether the day shows what was scheduled, since nothing else stands on it. */
export function showShiftEntries(state: FocusedState) {
  const { view, dayForm, payPeriodsById, currentPayPeriodId } = state;
  const date = view.day.scheduleDate?.date;
  const period = payPeriodsById[currentPayPeriodId];
  return (
    view.day.timeEntries.length === 0 &&
    Object.keys(dayForm.added).length === 0 &&
    Boolean(date && period && isWithin(readDate(date), period))
  );
}

/** The day's entries in the order in which they are shown. */
export function getEntryIds(state: FocusedState): EntryId[] {
  const { view, dayForm } = state;
  const shifts = view.day.scheduleDate?.shifts ?? [];
  if (showShiftEntries(state)) {
    const { startDate, endDate } = getCurrentPayPeriod(state);
    // The last day counts to its end.
    const isUnderWay = isWithinInterval(new Date(), { start: startDate, end: endOfDay(endDate) });
    return shifts
      .filter(({ id, vacancyDetailId }) => vacancyDetailId || isUnderWay || dayForm.projected[id])
      .map(({ id }) => EntryId.projected({ shiftId: id }));
  }

  const covered = new Set(
    view.day.timeEntries.flatMap((entry) => (entry.shifts ?? []).map(({ vacancyDetailId }) => vacancyDetailId)),
  );
  const listed = [
    ...shifts
      .filter(({ id, vacancyDetailId }) => dayForm.projected[id] || (vacancyDetailId && !covered.has(vacancyDetailId)))
      .map((shift) => ({ id: EntryId.projected({ shiftId: shift.id }), start: shift.startTimeLocal })),
    ...view.day.timeEntries
      .filter(({ id }) => !dayForm.deletedIds.includes(id))
      .map((entry) => ({ id: LocalId.existing({ id: entry.id }), start: entry.timeEntry?.effectiveStart })),
  ].map(({ id, start }) => ({ id, startsAt: start ? readDate(start).getTime() : Number.POSITIVE_INFINITY }));
  return [
    ...listed.sort((a, b) => (a.startsAt === b.startsAt ? 0 : a.startsAt - b.startsAt)).map(({ id }) => id),
    ...Object.keys(dayForm.added).map((uuid) => LocalId.new({ uuid })),
  ];
}
