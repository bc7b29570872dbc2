import type { FocusedState, TimesheetDay, UnzippedView } from '../TimesheetV2State';
import { type BreakChanges, type DayForm, type EntryChanges, LocalId, type PartialDurationOrSpan } from './DayForm';
import { findSavedBreakTime } from './savedBreaks';
import { type EntryTimeSetting, findSavedEntry, getTimeSetting } from './timeSetting';
import { getSavedTime } from './times';

type Times = { before: PartialDurationOrSpan | undefined; now: PartialDurationOrSpan | undefined };

/** What somebody edited stays; the other end of it follows the server. */
function followTime(edited: PartialDurationOrSpan, { before, now }: Times): PartialDurationOrSpan {
  if (edited.type !== 'span' || before?.type !== 'span' || now?.type !== 'span') return edited;
  const start = edited.start === before.start ? now.start : edited.start;
  const end = edited.end === before.end ? now.end : edited.end;
  return start === edited.start && end === edited.end ? edited : { ...edited, start, end };
}

type SavedEntry = TimesheetDay['timeEntries'][number];

function followBreaks(breaks: BreakChanges, before: SavedEntry, now: SavedEntry, setting: EntryTimeSetting) {
  const changed = Object.entries(breaks.changed).map(([id, one]) => [
    id,
    {
      ...one,
      time: followTime(one.time, {
        before: findSavedBreakTime(before, setting, id),
        now: findSavedBreakTime(now, setting, id),
      }),
    },
  ]);
  return { ...breaks, changed: Object.fromEntries(changed) };
}

/**
 * The form over a newer view of its day. Somebody who corrected a start while the clock ran hasn't decided about the end:
 * a clock-out that came since then must not get lost.
 */
export function followView(state: FocusedState, view: UnzippedView): DayForm {
  const { dayForm } = state;
  const ids = Object.keys(dayForm.changed);
  if (ids.length === 0) return dayForm;
  const newer = { ...state, view };
  const follow = (id: string, changes: EntryChanges): EntryChanges => {
    const before = findSavedEntry(state, id);
    const now = findSavedEntry(newer, id);
    if (!before || !now || before === now) return changes;
    const setting = getTimeSetting(newer, LocalId.existing({ id }));
    const { time, breaks } = changes;
    return {
      ...changes,
      ...(time && {
        time: followTime(time, { before: getSavedTime(before, setting), now: getSavedTime(now, setting) }),
      }),
      ...(breaks && { breaks: followBreaks(breaks, before, now, setting) }),
    };
  };
  const changed = Object.entries(dayForm.changed).map(([id, changes]) => [id, follow(id, changes)]);
  return { ...dayForm, changed: Object.fromEntries(changed) };
}
