/*
 * Builds the entries that a save sends, out of the loaded view and the form's changes to one day.
 * A saved entry that nobody touched goes back with the server's values, a changed one starts as
 * that same copy and gets the edits laid over it, and a new one is written from the form alone.
 * Times in the form are minutes from the day's midnight; they are placed on the day first and then
 * written as local date-times. Breaks are placed after their entry, since its place decides on
 * which side of midnight they lie. The lists for the schedule and for a submission leave the form
 * aside.
 */
import { addDays, isSameMinute } from 'date-fns';
import type { TimeSheetBreakInput, TimeSheetEntryInput } from '#/core/api/schema.generated';
import { readDate, toISODateString } from '#/core/time/dates';
import { DAY_MINUTES } from '#/core/time/minutesOfSpan';
import {
  type BreakChanges,
  type BreakEntry,
  type DayForm,
  type EntryChanges,
  EntryId,
  type NewEntry,
  type PartialDurationOrSpan,
  type PositionInformation,
  type ProjectedEntry,
} from '../form/DayForm';
import { earliestBreak, type PlacedSpan, placeEntry, placeSpan } from '../form/placeSpan';
import { getDay } from '../form/positions';
import { findShift } from '../form/timeSetting';
import type { FocusedState, TimeEntryView, TimesheetV2State, TimesheetView } from '../TimesheetV2State';
import { entriesOf } from '../unzipView';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The clock on the wall, without a zone. Hours from 24 up lie on the following days, negative ones on the day before. */
export function toLocalDateTimeString(day: Date, minutes: number | undefined) {
  // A missing end of a span stays undefined, so a half-filled span can still be written.
  if (minutes === undefined) return undefined;
  // Rounding down, not towards zero, is what makes negative minutes work: -30 gives day -1 and
  // 1410 minutes, so 23:30 of the day before. 1470 gives day 1 and 30 minutes, so 00:30 of the
  // next day.
  const days = Math.floor(minutes / DAY_MINUTES);
  const ofDay = minutes - days * DAY_MINUTES;
  return `${toISODateString(addDays(day, days))}T${twoDigits(Math.floor(ofDay / 60))}:${twoDigits(ofDay % 60)}:00.000`;
}

/**
 * Holds either a duration or the two ends of a span, depending on what was entered.
 */
interface GivenTime {
  start?: string;
  end?: string;
  duration?: number;
}

/** `earliest`: times of day before it lie on the next day, as those of a break after midnight do. */
export function parseDurationOrSpan(day: Date, time: PartialDurationOrSpan, earliest?: number): GivenTime {
  // A duration has no place on the clock, so `day` and `earliest` matter for spans alone.
  return time.type === 'duration' ? { duration: time.minutes } : writeSpan(day, placeSpan(time, earliest));
}

/**
 * Both keys are present even when their value is undefined. Laid over a saved entry, an emptied
 * end therefore clears the saved one instead of leaving it in place.
 */
const writeSpan = (day: Date, { start, end }: PlacedSpan): GivenTime => ({
  start: toLocalDateTimeString(day, start),
  end: toLocalDateTimeString(day, end),
});

/**
 * Both types are taken from the view's own type, so they follow the query when its fields change.
 */
type SavedEntry = NonNullable<TimeEntryView['timeEntry']>;
type SavedBreak = NonNullable<SavedEntry['breaks']>[number];

/** The clock keeps seconds, which no page shows: what nobody has moved stays as it is saved, or two entries overlap. */
function keepSeconds(given: GivenTime, saved: Pick<SavedBreak, 'effectiveStart' | 'effectiveEnd'> | null): GivenTime {
  // A saved 08:00:42 that the form gives back as 08:00:00 counts as unmoved, and 08:01:00 doesn't.
  // If either side is missing there is nothing to keep, and the given value stands.
  const isUnmoved = (now: string | undefined, before: string | null | undefined): before is string =>
    Boolean(now && before && isSameMinute(readDate(now), readDate(before)));
  // Start and end are judged apart: moving the end of a break leaves the seconds of its start
  // alone. With nothing saved, or with a duration, the given time passes through as it is.
  const { effectiveStart, effectiveEnd } = saved ?? {};
  return {
    ...given,
    ...(isUnmoved(given.start, effectiveStart) && { start: effectiveStart }),
    ...(isUnmoved(given.end, effectiveEnd) && { end: effectiveEnd }),
  };
}

/**
 * An adjusted duration goes before the effective one, and an adjusted duration of 0 counts too, as
 * only null and undefined fall through.
 */
const unchangedBreakToInput = (saved: SavedBreak): TimeSheetBreakInput => ({
  start: saved.effectiveStart,
  end: saved.effectiveEnd,
  duration: saved.adjustedDuration ?? saved.effectiveDuration,
});

/** A saved entry as it is: the server's own texts go back to it. */
export function unchangedTimeEntryToInput({ id, timeEntry }: TimeEntryView): TimeSheetEntryInput {
  // A view entry without a `timeEntry` still gives an input, with its id, an empty list of breaks
  // and the rest undefined.
  const { positionId, locationId, vacancyDetailId, jobId, startDate, effectiveStart, effectiveEnd, breaks } =
    timeEntry ?? {};
  return {
    id,
    positionId,
    locationId,
    vacancyDetailId,
    jobId,
    startDate,
    start: effectiveStart,
    end: effectiveEnd,
    breaks: (breaks ?? []).map(unchangedBreakToInput),
  };
}

/**
 * Writes the full list of an entry's breaks: deleted ones are dropped, edited ones rewritten, the
 * others copied, and added ones follow at the end. The inputs carry no id of a break, so the list
 * has to be complete.
 */
const changeBreaks = (
  day: Date,
  saved: readonly SavedBreak[],
  { deletedIds, changed, added }: BreakChanges,
  ofEntry: PlacedSpan,
): TimeSheetBreakInput[] => {
  // The bound comes from the entry as it will be after the edit. A break at 0:30 in an entry that
  // starts at 22:00 belongs to the next day, and it has to follow when the entry's start is moved.
  const toInput = ({ time }: BreakEntry) => parseDurationOrSpan(day, time, earliestBreak(ofEntry));
  return [
    ...saved
      .filter(({ id }) => !deletedIds.includes(id))
      .map((one) => {
        // Edits are looked up by the id of the saved break, whose seconds then apply to the ends
        // that didn't move.
        const edited = changed[one.id];
        return edited ? keepSeconds(toInput(edited), one) : unchangedBreakToInput(one);
      }),
    ...Object.values(added).map(toInput),
  ];
};

/**
 * Lays the edits of one entry over its saved values. Position, time and breaks are independent: a
 * part without changes keeps what the copy holds.
 */
function changedTimeEntryToInput(
  state: FocusedState,
  entry: TimeEntryView,
  changes: EntryChanges,
): TimeSheetEntryInput {
  const { time, positionInformation, breaks } = changes;
  const day = getDay(state);
  // This is a fresh object, so the assignments below don't reach into the view held in the state.
  const input = unchangedTimeEntryToInput(entry);
  if (positionInformation) {
    const { positionId, locationId, jobId } = positionInformation;
    // The three ids are replaced together, also by null or undefined, so that no location or job
    // of the old position stays behind. `vacancyDetailId` keeps its saved value.
    Object.assign(input, { positionId, locationId, jobId });
  }
  // Needed even if the time is unchanged, because edited breaks are placed by it.
  const placed = placeEntry(day, entry, time);
  if (time) {
    // A span is written from the same placement that the breaks use, so both agree about the day
    // they are on.
    const given = time.type === 'span' ? writeSpan(day, placed) : parseDurationOrSpan(day, time);
    Object.assign(input, keepSeconds(given, entry.timeEntry));
  }
  // Has to come after the placement. Without edits, the saved breaks in the copy stand.
  if (breaks) input.breaks = changeBreaks(day, entry.timeEntry?.breaks ?? [], breaks, placed);
  return input;
}

/**
 * Writes an entry that the server doesn't have yet, so no id is given. The position comes as an
 * argument because a projected entry may take it from its shift, while an added one brings its
 * own.
 */
function newTimeEntryToInput(
  day: Date,
  { time, breaks, comments }: NewEntry | ProjectedEntry,
  { positionId, locationId, jobId }: PositionInformation,
  vacancyDetailId?: string | null,
): TimeSheetEntryInput {
  // The entry and its comments share this date, also when the hours run past midnight.
  const startDate = toISODateString(day);
  return {
    positionId,
    locationId,
    jobId,
    ...(vacancyDetailId && { vacancyDetailId }),
    startDate,
    ...(time && parseDurationOrSpan(day, time)),
    ...(comments && {
      withNotes: Object.values(comments).map(({ contents, isAdminOnly }) => ({
        note: contents,
        adminOnly: isAdminOnly,
        date: startDate,
      })),
    }),
    breaks: Object.values(breaks).map((one) =>
      parseDurationOrSpan(day, one, earliestBreak(time?.type === 'span' ? placeSpan(time) : {})),
    ),
  };
}

/** What the form adds to the day. */
export function getNewTimeEntries(state: FocusedState, { projected, added }: DayForm = state.dayForm) {
  // The id and the form's entry are returned beside each input, so that a caller can tell which
  // entry an input came from. A save takes the inputs alone.
  const day = getDay(state);
  return [
    ...Object.entries(projected).map(([shiftId, entry]) => {
      // The shift may be gone from the schedule; the entry is then written without the ids that
      // the shift would have given.
      const shift = findShift(state, shiftId);
      // A position that can be edited in the form wins over that of the shift. The shift's
      // `vacancyDetailId` is sent in both cases.
      const { positionInformation: own } = entry;
      const id = EntryId.projected({ shiftId });
      return {
        id,
        entry,
        input: newTimeEntryToInput(day, entry, own.type === 'editable' ? own : (shift ?? {}), shift?.vacancyDetailId),
      };
    }),
    ...Object.entries(added).map(([uuid, entry]) => ({
      id: EntryId.new({ uuid }),
      entry,
      input: newTimeEntryToInput(day, entry, entry.positionInformation ?? {}),
    })),
  ];
}

/** What the form changes of the day's saved entries. */
export const getChangedTimeEntries = (state: FocusedState, { deletedIds, changed }: DayForm = state.dayForm) =>
  state.view.day.timeEntries.flatMap((entry) => {
    // Deletion wins: edits made to an entry before it was deleted are dropped with it.
    const changes = deletedIds.includes(entry.id) ? undefined : changed[entry.id];
    return changes ? [changedTimeEntryToInput(state, entry, changes)] : [];
  });

/** What the schedule says of the chosen days. */
export const getScheduledTimeEntries = ({ weeks }: TimesheetView, days: readonly string[]): TimeSheetEntryInput[] =>
  weeks
    .flatMap((week) => week.days)
    .filter(({ date }) => days.includes(date))
    .flatMap(({ date, scheduleDate }) =>
      (scheduleDate?.shifts ?? []).map((shift) => ({
        positionId: shift.positionId,
        locationId: shift.locationId,
        vacancyDetailId: shift.vacancyDetailId,
        jobId: shift.jobId,
        startDate: date,
        start: shift.startTimeLocal,
        end: shift.endTimeLocal,
        breaks: (shift.breaks ?? []).map(({ startTimeLocal, endTimeLocal, duration }) => ({
          start: startTimeLocal,
          end: endTimeLocal,
          duration,
        })),
      })),
    );

/** Every entry of the pay period, in the order that a save keeps. An entry that is left out gets deleted. */
export function getTimeEntryInputs(state: FocusedState): TimeSheetEntryInput[] {
  // The filter below is the counterpart of the one in `getChangedTimeEntries`. An entry of the day
  // is either copied, changed or deleted, so none is sent twice and a deleted one is in neither
  // list.
  const { deletedIds, changed } = state.dayForm;
  const { day, otherDays, otherWeeks } = state.view;
  // The form edits one day, but the other days and weeks have to be sent along, or the save would
  // delete them.
  const unchanged = [
    ...day.timeEntries.filter(({ id }) => !deletedIds.includes(id) && !changed[id]),
    ...[
      ...otherDays.before,
      ...otherDays.after,
      ...[...otherWeeks.before, ...otherWeeks.after].flatMap(({ days }) => days),
    ].flatMap(({ timeEntries }) => timeEntries),
  ];
  // Untouched entries come first, then the changed ones, then the new ones. An edited entry
  // therefore moves behind the untouched ones of other days.
  return [
    ...unchanged.map(unchangedTimeEntryToInput),
    ...getChangedTimeEntries(state),
    ...getNewTimeEntries(state).map(({ input }) => input),
  ];
}

/** What a submission covers. */
export const getHours = (state: TimesheetV2State) =>
  state.type === 'summary'
    ? entriesOf(state.view).map((entry) => ({ ...unchangedTimeEntryToInput(entry), paid: entry.totalPaidTime }))
    : undefined;
