import { isOverlapping } from '#/core/time/isOverlapping';
import { DAY_MINUTES } from '#/core/time/minutesOfSpan';
import { getNewTimeEntries } from '../saving/timeEntryInputs';
import type { DayFormState, TimeEntryView, UnzippedView } from '../TimesheetV2State';
import { type DayForm, type EntryChanges, LocalId, type Span } from './DayForm';
import { findSavedEntry, findShift, getTimeSetting } from './timeSetting';
import { getSavedTime } from './times';

function dropLostBreaks(changes: EntryChanges, { timeEntry }: TimeEntryView): EntryChanges {
  const { breaks } = changes;
  if (!breaks) return changes;
  const changed = Object.entries(breaks.changed).filter(([id]) => timeEntry?.breaks?.some((one) => one.id === id));
  return changed.length === Object.keys(breaks.changed).length
    ? changes
    : { ...changes, breaks: { ...breaks, changed: Object.fromEntries(changed) } };
}

/** The form without the edits of entries and breaks that somebody else has replaced, and of shifts that were taken away. */
export function dropLost(state: DayFormState): DayForm {
  const { dayForm } = state;
  const changed = Object.entries(dayForm.changed).flatMap(([id, changes]): [string, EntryChanges][] => {
    const saved = findSavedEntry(state, id);
    return saved ? [[id, dropLostBreaks(changes, saved)]] : [];
  });
  const projected = Object.entries(dayForm.projected).filter(([id]) => findShift(state, id));
  const isWhole =
    changed.length === Object.keys(dayForm.changed).length &&
    changed.every(([id, changes]) => changes === dayForm.changed[id]) &&
    projected.length === Object.keys(dayForm.projected).length;
  return isWhole
    ? dayForm
    : { ...dayForm, changed: Object.fromEntries(changed), projected: Object.fromEntries(projected) };
}

/** The form without what was done to these saved entries. */
export const dropEdits = ({ deletedIds, changed, ...form }: DayForm, entryIds: readonly string[]): DayForm => ({
  ...form,
  deletedIds: deletedIds.filter((id) => !entryIds.includes(id)),
  changed: Object.fromEntries(Object.entries(changed).filter(([id]) => !entryIds.includes(id))),
});

/** Who is clocked in works on. */
const whole = ({ start, end = DAY_MINUTES - 1 }: Span) => ({ start, end });

/** Whether hours have come to the day that are entered here as well: both would be paid. */
export function isEnteredTwice(state: DayFormState, before: UnzippedView) {
  const known = new Set(before.day.timeEntries.map(({ id }) => id));
  const arrived = state.view.day.timeEntries
    .filter(({ id }) => !known.has(id))
    .map((saved) => ({
      positionId: saved.timeEntry?.positionId,
      time: getSavedTime(saved, getTimeSetting(state, LocalId.existing({ id: saved.id }))),
    }));
  return getNewTimeEntries(state).some(({ entry: { time }, input }) =>
    arrived.some((one) =>
      time?.type === 'span' && one.time.type === 'span'
        ? isOverlapping(time, whole(one.time))
        : time && input.positionId === one.positionId,
    ),
  );
}
