import { isSameDay } from 'date-fns';
import { holds, holdsEach } from '#/core/api/holds';
import type { TimeSheetBreakInput, TimeSheetEntryInput } from '#/core/api/schema.generated';
import { readDate } from '#/core/time/dates';
import { minutesSinceMidnight } from '#/core/time/minutesOfSpan';
import { flattenedUnion, truthy } from '#/core/utils/typing';
import {
  type BreakChanges,
  type DayForm,
  type EntryChanges,
  type EntryId,
  emptyDayForm,
  LocalId,
  type NewEntry,
  newLocalId,
  type PartialDurationOrSpan,
  type PositionInformation,
  type ProjectedEntry,
  type Table,
} from '../form/DayForm';
import { drop } from '../form/modifyForm';
import { getSavedBreaks } from '../form/savedBreaks';
import { findSavedEntry, getTimeSetting } from '../form/timeSetting';
import {
  assignmentKey,
  makeSnapFunction,
  type Ranges,
  selectValidTimes,
  type ValidTimesOfPosition,
} from '../selectors/validTimes';
import type { FocusedState, TimeEntryView, UnzippedView } from '../TimesheetV2State';
import { getChangedTimeEntries, getNewTimeEntries, unchangedTimeEntryToInput } from './timeEntryInputs';

interface Created {
  id: EntryId;
  saved: TimeEntryView;
}

/**
 * Which entries have come of those that were sent, in their order. Other ways into the timesheet are absences and the
 * clock, whose entries know their press.
 */
export function findCreated(
  sent: readonly TimeSheetEntryInput[],
  before: readonly TimeEntryView[],
  now: readonly TimeEntryView[],
  sheet: Parameters<typeof selectValidTimes>[0],
): (TimeEntryView | undefined)[] {
  const known = new Set(before.map(({ id }) => id));
  const unknown = now.filter(
    ({ id, timeEntry }) =>
      !known.has(id) && !timeEntry?.absenceId && !timeEntry?.startClockEvent && !timeEntry?.endClockEvent,
  );
  return sent.map((input) => {
    const valid = selectValidTimes(sheet)
      .get(input.startDate ?? '')
      ?.get(input.vacancyDetailId ? assignmentKey : (input.positionId ?? ''));
    const index = unknown.findIndex((entry) => isKept(entry, input, valid));
    return index < 0 ? undefined : unknown.splice(index, 1)[0];
  });
}

type Given = string | null | undefined;

function isSameTime(one: Given, other: Given, ranges?: Ranges) {
  if (!one || !other) return !one && !other;
  const [first, second] = [readDate(one), readDate(other)];
  const snap = makeSnapFunction(ranges);
  return isSameDay(first, second) && snap(minutesSinceMidnight(first)) === snap(minutesSinceMidnight(second));
}

const isSameBreak = (one: TimeSheetBreakInput, other: TimeSheetBreakInput) =>
  isSameTime(one.start, other.start) &&
  isSameTime(one.end, other.end) &&
  (Boolean(one.start && one.end) || one.duration === other.duration);

/** One that was only begun takes no time. */
const completeBreaks = ({ breaks }: TimeSheetEntryInput) =>
  (breaks ?? []).filter(truthy).filter((one) => (one.start && one.end) || one.duration);

/** Whether an entry stands there as it was sent; with the valid times, also if the server has rounded it. */
function isKept(saved: TimeEntryView, sent: TimeSheetEntryInput, valid: ValidTimesOfPosition = {}) {
  const now = unchangedTimeEntryToInput(saved);
  const notes = saved.timeEntry?.notes ?? [];
  const snap = makeSnapFunction(valid.validDurations);
  return (
    holds(now.startDate, sent.startDate) &&
    holds(now.positionId, sent.positionId) &&
    holds(now.locationId, sent.locationId) &&
    holds(now.jobId, sent.jobId) &&
    (now.vacancyDetailId ?? null) === (sent.vacancyDetailId ?? null) &&
    isSameTime(now.start, sent.start, valid.validStartTimeMinutes) &&
    isSameTime(now.end, sent.end, valid.validEndTimeMinutes) &&
    (sent.duration == null || snap(sent.duration) === saved.totalPaidTime) &&
    holdsEach(completeBreaks(now), completeBreaks(sent), isSameBreak) &&
    (sent.withNotes ?? []).every((one) => notes.some(({ note }) => note === one?.note))
  );
}

/**
 * What is left of the form, should the server have carried out a save whose answer got lost. Nothing when the view says
 * that it hasn't.
 */
export function settleSave(state: FocusedState, sent: DayForm, view: UnzippedView): DayForm | undefined {
  const added = getNewTimeEntries(state, sent);
  const inputs = added.map(({ input }) => input);
  const created = findCreated(inputs, state.view.day.timeEntries, view.day.timeEntries, view.restOfView).flatMap(
    (saved, index): Created[] => {
      const id = added[index]?.id;
      return saved && id ? [{ id, saved }] : [];
    },
  );
  const savedById = new Map(view.day.timeEntries.map((entry) => [entry.id, entry]));
  const isCarriedOut =
    created.length === added.length &&
    sent.deletedIds.every((id) => !savedById.has(id)) &&
    // A save arrives as a whole: where it has made entries, all else came with them, whoever has changed it since.
    (created.length > 0 ||
      getChangedTimeEntries(state, sent).every((input) => {
        const saved = savedById.get(input.id ?? '');
        return saved && isKept(saved, input);
      }));
  if (!isCarriedOut) return undefined;
  return state.dayForm === sent ? emptyDayForm : adopt(state, sent, created, savedById);
}

/** The form was edited further since it was sent: what has become a saved entry is edited as one. */
function adopt(
  state: FocusedState,
  sent: DayForm,
  created: readonly Created[],
  savedById: ReadonlyMap<string, TimeEntryView>,
): DayForm {
  const { dayForm } = state;
  const changed = Object.entries(dayForm.changed)
    .filter(([id, entry]) => entry !== sent.changed[id])
    .map(([id, entry]) => {
      const saved = sent.changed[id]?.breaks && savedById.get(id);
      return [id, saved ? { ...entry, breaks: replaceBreaks(saved, listBreaks(state, id, entry)) } : entry];
    });
  const left = {
    deletedIds: dayForm.deletedIds.filter((id) => !sent.deletedIds.includes(id)),
    changed: Object.fromEntries(changed),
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
    breaks: replaceBreaks(saved, breaks),
  };
}

/** The breaks of a saved entry as the form shows them. */
function listBreaks(state: FocusedState, id: string, { breaks }: EntryChanges): Table<PartialDurationOrSpan> {
  const before = findSavedEntry(state, id);
  const shown = before ? getSavedBreaks(before, getTimeSetting(state, LocalId.existing({ id })), breaks) : [];
  return Object.fromEntries([...shown, ...Object.values(breaks?.added ?? {})].map(({ time }) => [newLocalId(), time]));
}

/** Those that have come with the save are in the form already. */
const replaceBreaks = (saved: TimeEntryView, breaks: Table<PartialDurationOrSpan>): BreakChanges => ({
  deletedIds: (saved.timeEntry?.breaks ?? []).map(({ id }) => id),
  changed: {},
  added: Object.fromEntries(Object.entries(breaks).map(([uuid, time]) => [uuid, { id: LocalId.new({ uuid }), time }])),
});
