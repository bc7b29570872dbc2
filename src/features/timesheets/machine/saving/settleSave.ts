import type { TimeSheetBreakInput, TimeSheetEntryInput } from '#/core/api/schema.generated';
import { readDate } from '#/core/time/dates';
import { flattenedUnion } from '#/core/utils/typing';
import {
  type DayForm,
  type EntryChanges,
  type EntryId,
  emptyDayForm,
  LocalId,
  type NewEntry,
  type PositionInformation,
  type ProjectedEntry,
} from '../form/DayForm';
import { drop } from '../form/modifyForm';
import type { FocusedState, TimeEntryView, UnzippedView } from '../TimesheetV2State';
import { getChangedTimeEntries, getNewTimeEntries, unchangedTimeEntryToInput } from './timeEntryInputs';

interface Created {
  id: EntryId;
  saved: TimeEntryView;
}

/**
 * Which saved entries the form's new ones have become. Other ways into the timesheet are absences and the clock, whose
 * entries know their press.
 */
function findCreated(state: FocusedState, form: DayForm, view: UnzippedView): Created[] {
  const known = new Set(state.view.day.timeEntries.map(({ id }) => id));
  const unknown = view.day.timeEntries.filter(
    ({ id, timeEntry }) =>
      !known.has(id) && !timeEntry?.absenceId && !timeEntry?.startClockEvent && !timeEntry?.endClockEvent,
  );
  return getNewTimeEntries(state, form).flatMap(({ id, input }) => {
    const index = unknown.findIndex(
      ({ timeEntry }) =>
        timeEntry?.positionId === input.positionId &&
        (timeEntry?.vacancyDetailId ?? null) === (input.vacancyDetailId ?? null),
    );
    const [saved] = index < 0 ? [] : unknown.splice(index, 1);
    return saved ? [{ id, saved }] : [];
  });
}

const isSameTime = (one?: string | null, other?: string | null) =>
  one && other ? readDate(one).getTime() === readDate(other).getTime() : !one && !other;

const isSameBreak = (one: TimeSheetBreakInput, other: TimeSheetBreakInput) =>
  isSameTime(one.start, other.start) &&
  isSameTime(one.end, other.end) &&
  (Boolean(one.start && one.end) || one.duration === other.duration);

/** Whether an entry stands there as it was sent. */
function isKept(saved: TimeEntryView, sent: TimeSheetEntryInput) {
  const now = unchangedTimeEntryToInput(saved);
  const breaks = [...(now.breaks ?? [])];
  const sentBreaks = sent.breaks ?? [];
  return (
    now.positionId === sent.positionId &&
    now.locationId === sent.locationId &&
    now.jobId === sent.jobId &&
    isSameTime(now.start, sent.start) &&
    isSameTime(now.end, sent.end) &&
    (sent.duration == null || sent.duration === saved.totalPaidTime) &&
    breaks.length === sentBreaks.length &&
    sentBreaks.every((one) => one && breaks.some((other) => other && isSameBreak(other, one)))
  );
}

/**
 * What is left of the form, should the server have carried out a save whose answer got lost. Nothing when the view says
 * that it hasn't.
 */
export function settleSave(state: FocusedState, sent: DayForm, view: UnzippedView): DayForm | undefined {
  const created = findCreated(state, sent, view);
  const savedById = new Map(view.day.timeEntries.map((entry) => [entry.id, entry]));
  const isCarriedOut =
    created.length === Object.keys(sent.added).length + Object.keys(sent.projected).length &&
    sent.deletedIds.every((id) => !savedById.has(id)) &&
    // A save arrives as a whole: where it has made entries, all else came with them, however the server has rounded it.
    (created.length > 0 ||
      getChangedTimeEntries(state, sent).every((input) => {
        const saved = savedById.get(input.id ?? '');
        return saved && isKept(saved, input);
      }));
  if (!isCarriedOut) return undefined;
  return state.dayForm === sent ? emptyDayForm : adopt(state, sent, created);
}

/** The form was edited further since it was sent: what has become a saved entry is edited as one. */
function adopt(state: FocusedState, sent: DayForm, created: readonly Created[]): DayForm {
  const { dayForm } = state;
  const left = {
    deletedIds: dayForm.deletedIds.filter((id) => !sent.deletedIds.includes(id)),
    changed: Object.fromEntries(Object.entries(dayForm.changed).filter(([id, entry]) => entry !== sent.changed[id])),
    projected: dayForm.projected,
    added: dayForm.added,
  };
  for (const { id, saved } of created) {
    const [own, before] =
      id.type === 'new'
        ? [dayForm.added[id.uuid], sent.added[id.uuid]]
        : id.type === 'projected'
          ? [dayForm.projected[id.shiftId], sent.projected[id.shiftId]]
          : [];
    if (id.type === 'new') left.added = drop(left.added, id.uuid);
    if (id.type === 'projected') left.projected = drop(left.projected, id.shiftId);
    if (!own) left.deletedIds.push(saved.id);
    else if (own !== before) left.changed[saved.id] = toChanges(own, saved);
  }
  return left;
}

function toChanges(
  { time, positionInformation, breaks }: NewEntry | ProjectedEntry,
  saved: TimeEntryView,
): EntryChanges {
  const { positionId, locationId, jobId } = flattenedUnion<PositionInformation | { type: 'nonEditable' }>(
    positionInformation ?? {},
  );
  return {
    ...(time && { time }),
    ...(positionId && { positionInformation: { positionId, locationId, jobId } }),
    breaks: {
      deletedIds: (saved.timeEntry?.breaks ?? []).map(({ id }) => id),
      changed: {},
      added: Object.fromEntries(
        Object.entries(breaks).map(([uuid, one]) => [uuid, { id: LocalId.new({ uuid }), time: one }]),
      ),
    },
  };
}
