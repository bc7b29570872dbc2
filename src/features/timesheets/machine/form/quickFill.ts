import { isOverlapping } from '#/core/time/isOverlapping';
import { minutesSinceMidnight } from '#/core/time/minutesOfSpan';
import type { DayFormState, FocusedState, TimesheetShift } from '../TimesheetV2State';
import { EntryId, type NewEntry, newLocalId, PartialDurationOrSpan, type ProjectedEntry, type Span } from './DayForm';
import { projectShift } from './modifyForm';
import { getTimeSetting } from './timeSetting';
import { timeFromPartialDurationOrSpan } from './times';

const readSpan = (start: string | null, end: string | null): Span =>
  PartialDurationOrSpan.span({
    start: start ? minutesSinceMidnight(start) : undefined,
    end: end ? minutesSinceMidnight(end) : undefined,
  });

/** Whether somebody has entered hours of the shift as an entry of their own. */
function isEnteredAs({ time, positionInformation }: NewEntry, shift: TimesheetShift) {
  if (time?.type !== 'span' || positionInformation?.positionId !== shift.positionId) return false;
  return isOverlapping(readSpan(shift.startTimeLocal, shift.endTimeLocal), time);
}

/** The day's shifts for which no hours are saved or entered yet. */
export function getMissingShifts({ view, dayForm }: Pick<FocusedState, 'view' | 'dayForm'>) {
  const covered = view.day.timeEntries
    .filter(({ id }) => !dayForm.deletedIds.includes(id))
    .flatMap(({ shifts }) => (shifts ?? []).map(({ id }) => id));
  return (view.day.scheduleDate?.shifts ?? []).filter((shift) => {
    const time = dayForm.projected[shift.id]?.time;
    return (
      !covered.includes(shift.id) &&
      !(time && timeFromPartialDurationOrSpan(time) !== undefined) &&
      !Object.values(dayForm.added).some((entry) => isEnteredAs(entry, shift))
    );
  });
}

/** The shift as it was scheduled, with what was entered for it. */
function fillShift(state: DayFormState, shift: TimesheetShift): ProjectedEntry {
  const entry = state.dayForm.projected[shift.id] ?? projectShift(state, shift.id);
  const setting = getTimeSetting(state, EntryId.projected({ shiftId: shift.id }));
  const scheduled = setting.allowTimeDurationsOnly
    ? PartialDurationOrSpan.duration({ minutes: shift.durationMinutes ?? undefined })
    : readSpan(shift.startTimeLocal, shift.endTimeLocal);
  const breaks = (shift.breaks ?? []).map((one) => [
    newLocalId(),
    setting.allowBreakTimeDurationsOnly
      ? PartialDurationOrSpan.duration({ minutes: one.duration ?? undefined })
      : readSpan(one.startTimeLocal, one.endTimeLocal),
  ]);
  return {
    ...entry,
    time: scheduled.type === 'span' && entry.time?.type === 'span' ? { ...scheduled, ...entry.time } : scheduled,
    breaks: Object.keys(entry.breaks).length > 0 ? entry.breaks : Object.fromEntries(breaks),
  };
}

/** The form with what is missing of the schedule. */
export function quickFill(state: DayFormState): DayFormState {
  const { saving: _saving, validations: _validations, failure: _failure, ...day } = state;
  const filled = getMissingShifts(state).map((shift) => [shift.id, fillShift(state, shift)]);
  const projected = { ...state.dayForm.projected, ...Object.fromEntries(filled) };
  return { ...day, dayForm: { ...state.dayForm, projected } };
}
