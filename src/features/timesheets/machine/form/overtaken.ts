import { isOverlapping } from '#/core/time/isOverlapping';
import { DAY_MINUTES } from '#/core/time/minutesOfSpan';
import { isDisputed } from '#/core/utils/follow';
import { hasSameContent } from '#/ui/approval/checkSeen';
import { getNewTimeEntries, unchangedTimeEntryToInput } from '../saving/timeEntryInputs';
import type { DayFormState, FocusedState, TimeEntryView, UnzippedView } from '../TimesheetV2State';
import {
  type BreakChanges,
  type DayForm,
  type EntryChanges,
  LocalId,
  type PartialDurationOrSpan,
  type Span,
} from './DayForm';
import { getSavedBreaks } from './savedBreaks';
import { type EntryTimeSetting, findSavedEntry, findShift, getTimeSetting } from './timeSetting';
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

type Time = PartialDurationOrSpan | undefined;

const isTimeDisputed = (mine: Time, before: Time, now: Time) =>
  mine?.type === 'span' && before?.type === 'span' && now?.type === 'span'
    ? isDisputed(mine.start, before.start, now.start) || isDisputed(mine.end, before.end, now.end)
    : isDisputed(mine, before, now);

const positionOf = ({ timeEntry }: TimeEntryView) => ({
  positionId: timeEntry?.positionId,
  locationId: timeEntry?.locationId,
  jobId: timeEntry?.jobId,
});

/** What goes with an entry that is removed. */
const contentOf = (entry: TimeEntryView) => ({
  ...unchangedTimeEntryToInput(entry),
  notes: entry.timeEntry?.notes?.map(({ id, note }) => ({ id, note })),
});

/** The breaks of an entry as a save would leave them. */
const listBreakTimes = (entry: TimeEntryView, setting: EntryTimeSetting, breaks?: BreakChanges) =>
  [...getSavedBreaks(entry, setting, breaks), ...Object.values(breaks?.added ?? {})].map(({ time }) => time);

/**
 * The saved entries of which somebody else has changed the same as is changed here, or which are removed here. `next` is
 * the day with what they have saved. Edits that go on after a save, `arrived`, start from what it held.
 */
export function listDisputed(state: FocusedState, next: FocusedState, arrived?: DayForm) {
  const { deletedIds, changed } = state.dayForm;
  const isEntryDisputed = (id: string) => {
    const before = findSavedEntry(state, id);
    const now = findSavedEntry(next, id);
    const sent = arrived?.changed[id];
    if (!before || !now || before === now) return false;
    if (deletedIds.includes(id)) return !sent && isDisputed(undefined, contentOf(before), contentOf(now));
    const { time, positionInformation, breaks } = changed[id] ?? {};
    const setting = getTimeSetting(next, LocalId.existing({ id }));
    const breaksNow = listBreakTimes(now, setting);
    const areBreaksDisputed =
      !hasSameContent(listBreakTimes(before, setting), breaksNow) &&
      // Where both have done the same, it is neither lost nor there twice.
      ![listBreakTimes(before, setting, breaks), listBreakTimes(now, setting, next.dayForm.changed[id]?.breaks)].every(
        (times) => hasSameContent(times, breaksNow),
      );
    return (
      (time && isTimeDisputed(time, sent?.time ?? getSavedTime(before, setting), getSavedTime(now, setting))) ||
      (positionInformation &&
        isDisputed(positionInformation, sent?.positionInformation ?? positionOf(before), positionOf(now))) ||
      (breaks && !sent?.breaks && areBreaksDisputed)
    );
  };
  return [...deletedIds, ...Object.keys(changed)].filter(isEntryDisputed);
}

/** Who is clocked in works on. */
const whole = ({ start, end = DAY_MINUTES - 1 }: Span) => ({ start, end });

/** Whether hours have come to the day that are entered here as well: both would be paid. */
export function isEnteredTwice(state: FocusedState, before: UnzippedView) {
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
