/*
 * Checks the day as a save would leave it and says what is odd about it. `listEntries` brings
 * saved, projected and added entries into one shape; `validateTimeEntry` then checks each with its
 * breaks, and new entries are compared with the saved ones. Breaks are measured from their entry's
 * start, so that shifts across midnight need no case of their own. `validate` turns the reasons
 * into issues, marks those that forbid saving and drops repeats.
 */
import { isOverlapping } from '#/core/time/isOverlapping';
import { DAY_MINUTES, minutesOfSpan } from '#/core/time/minutesOfSpan';
import { type BreakEntry, EntryId, LocalId, type PartialDurationOrSpan, type Span, type Table } from '../form/DayForm';
import { LONGEST_SHIFT, type PlacedSpan, placeEntry, placeSpan } from '../form/placeSpan';
import { getDay } from '../form/positions';
import { getSavedBreaks } from '../form/savedBreaks';
import { findShift, getEffectivePositions, getTimeSetting } from '../form/timeSetting';
import { getSavedTime, timeFromPartialDurationOrSpan } from '../form/times';
import { type DayFormState, TimeLabel, type ValidationIssue, type ValidationReason } from '../TimesheetV2State';

/**
 * A time that isn't filled in gives no reason, and a shift of exactly `LONGEST_SHIFT` minutes
 * passes.
 */
export function checkTimeBounds(minutes: number | undefined): ValidationReason[] {
  if (minutes === undefined) return [];
  if (minutes > LONGEST_SHIFT) return ['shiftLongerThanTwelve'];
  return minutes < 0 ? ['negativeShift'] : [];
}

const isSpan = (time: PartialDurationOrSpan): time is Span => time.type === 'span';
/**
 * True when just one end is given. An empty span isn't incomplete: nobody has begun to fill it in.
 */
const isIncomplete = ({ start, end }: Span) => (start === undefined) !== (end === undefined);

/** When a break begins and ends, and when its entry does, in minutes after the entry's start. */
function placeBreak(one: PartialDurationOrSpan, entry: Span) {
  // In an entry of 22:00-6:00, a break of 23:30-0:15 begins at 90 and ends at 135, while the entry
  // ends at 480. One of 21:00-21:30 begins at 1380, a round of the clock later, and so falls
  // outside.
  const minutes = timeFromPartialDurationOrSpan(one);
  // If the start is missing, the entry's end serves as the point to count from.
  const earliest = entry.start ?? entry.end;
  if (minutes === undefined || earliest === undefined) return undefined;
  // A break entered as a duration has no place, so it is put at the start and its length alone is
  // compared with the entry's.
  const begin = one.type === 'span' ? minutesOfSpan(earliest, one.start ?? earliest) : 0;
  // An entry of which a part is missing may last a day.
  return { begin, end: begin + minutes, entryEnd: timeFromPartialDurationOrSpan(entry) ?? DAY_MINUTES };
}

function isOutside(one: PartialDurationOrSpan, entry: Span) {
  // What can't be placed isn't called outside. Just the end needs a test, since a break before the
  // entry's start wraps round to a late one.
  const place = placeBreak(one, entry);
  return place !== undefined && place.end > place.entryEnd;
}

/** Without a break that had begun, its minutes would be paid. */
function isMissed({ time: one }: BreakEntry, entry: PartialDurationOrSpan | undefined) {
  // For an entry of 8:00-12:00, a break of 13:00-13:30 runs from 300 to 330, past the entry's 240
  // minutes, and is missed. The limit of a day leaves out breaks that reach into the entry's
  // start: 7:30-8:30 ends at 1470.
  const place = entry && isSpan(entry) ? placeBreak(one, entry) : undefined;
  return place !== undefined && place.begin >= place.entryEnd && place.end <= DAY_MINUTES;
}

/**
 * Compares each pair of complete spans once. Breaks entered as durations have no place on the
 * clock and can't overlap.
 */
const hasOverlap = (breaks: readonly PartialDurationOrSpan[]) =>
  breaks
    .filter(isSpan)
    .filter((one) => timeFromPartialDurationOrSpan(one) !== undefined)
    .some((one, index, complete) => complete.slice(index + 1).some((other) => isOverlapping(one, other)));

export function validateTimeEntry(
  time: PartialDurationOrSpan | undefined,
  breaks: readonly PartialDurationOrSpan[],
): ValidationReason[] {
  if (!time) return [];
  // A duration has no start or end to hold breaks against, so its length is the one thing checked.
  if (time.type === 'duration') return checkTimeBounds(time.minutes);
  const minutes = timeFromPartialDurationOrSpan(time);
  // While the entry itself lacks an end, half-filled breaks aren't reported: "8:00-" with a break
  // "9:00-" gives `incompleteShift` alone. The checks for breaks outside and for overlaps still
  // run.
  const spans = minutes === undefined ? [] : breaks.filter(isSpan);
  const fillsShift = spans.some(({ start, end }) => start === time.start && end === time.end);
  // Uses the full list, not `spans`, because a break given as a duration can be longer than its
  // entry as well.
  const isAnyOutside = breaks.some((one) => isOutside(one, time));
  const reasons: [ValidationReason, boolean][] = [
    ['incompleteShift', isIncomplete(time)],
    ['incompleteBreak', spans.some(isIncomplete)],
    ['breakFillsShift', fillsShift],
    ['breakIsOutsideOfShift', isAnyOutside],
    // What is wrong with a single break comes first.
    ['breaksOverlap', !fillsShift && !isAnyOutside && hasOverlap(breaks)],
  ];
  // The bounds come first and the rest follows in the order of the table above, which the tests
  // rely on.
  return [...checkTimeBounds(minutes), ...reasons.filter(([, isFound]) => isFound).map(([reason]) => reason)];
}

/**
 * The start names an entry, and its end does so if there is no start. Midnight is 0, hence the
 * comparison with undefined. A duration gets no label.
 */
function labelTime(time: PartialDurationOrSpan | undefined) {
  if (time?.type !== 'span') return undefined;
  if (time.start !== undefined) return TimeLabel.startsAt({ time: time.start });
  return time.end === undefined ? undefined : TimeLabel.endsAt({ time: time.end });
}

/** What would take pay for hours that were worked. */
const costly: readonly ValidationReason[] = ['breakIsOutsideOfShift', 'breaksOverlap'];

/**
 * `time` is what the form shows, while `placed` holds the minutes on the day, by which entries can
 * be compared with each other.
 */
interface CheckedEntry {
  id: EntryId;
  time: PartialDurationOrSpan | undefined;
  placed: PlacedSpan;
  breaks: readonly BreakEntry[];
  positionName: string | null | undefined;
  isEdited: boolean;
}

const listBreaks = (breaks: Table<PartialDurationOrSpan>) =>
  Object.entries(breaks).map(([uuid, time]): BreakEntry => ({ id: LocalId.new({ uuid }), time }));

/**
 * Without a span there is no place, and an empty one overlaps nothing.
 */
const placeNew = (time: PartialDurationOrSpan | undefined) => (time?.type === 'span' ? placeSpan(time) : {});

/** The day as a save would leave it. */
function listEntries(state: DayFormState): CheckedEntry[] {
  // Edits replace the saved values one part at a time, so an entry with a new time still shows its
  // saved position and breaks. Entries that the form adds count as edited from the start.
  const { dayForm, view } = state;
  const positions = getEffectivePositions(state);
  const nameOf = (positionId: string | null | undefined) => positions[positionId ?? '']?.positionType?.name;
  return [
    ...view.day.timeEntries
      .filter(({ id }) => !dayForm.deletedIds.includes(id))
      .map((saved): CheckedEntry => {
        const changes = dayForm.changed[saved.id];
        const id = LocalId.existing({ id: saved.id });
        const setting = getTimeSetting(state, id);
        return {
          id,
          time: changes?.time ?? getSavedTime(saved, setting),
          placed: placeEntry(getDay(state), saved, changes?.time),
          breaks: [...getSavedBreaks(saved, setting, changes?.breaks), ...Object.values(changes?.breaks?.added ?? {})],
          positionName: nameOf(changes?.positionInformation?.positionId ?? saved.timeEntry?.positionId),
          isEdited: Boolean(changes),
        };
      }),
    ...Object.entries(dayForm.projected).map(
      ([shiftId, { time, breaks, positionInformation }]): CheckedEntry => ({
        id: EntryId.projected({ shiftId }),
        time,
        placed: placeNew(time),
        breaks: listBreaks(breaks),
        positionName:
          positionInformation.type === 'editable'
            ? nameOf(positionInformation.positionId)
            : findShift(state, shiftId)?.positionTypeName,
        isEdited: true,
      }),
    ),
    ...Object.entries(dayForm.added).map(
      ([uuid, { time, breaks, positionInformation }]): CheckedEntry => ({
        id: EntryId.new({ uuid }),
        time,
        placed: placeNew(time),
        breaks: listBreaks(breaks),
        positionName: nameOf(positionInformation?.positionId),
        isEdited: true,
      }),
    ),
  ];
}

/** Those that nobody had, say because they went home before: they lie outside their entry. */
export const findMissedBreaks = (state: DayFormState) =>
  listEntries(state).flatMap(({ id: entryId, time, breaks, isEdited }) =>
    isEdited ? breaks.filter((one) => isMissed(one, time)).map(({ id: breakId }) => ({ entryId, breakId })) : [],
  );

/**
 * A missing start counts as infinitely late and a missing end as infinitely early, so a
 * half-filled entry doesn't overlap. Touching isn't overlapping: with one entry ending at 720 and
 * the next starting at 720, 720 < 720 is false.
 */
const beginsBefore = ({ start = Infinity }: PlacedSpan, { end = -Infinity }: PlacedSpan) => start < end;

/** Whether new hours are saved already, say by the office: both would be paid. */
const isSavedTwice = ({ id, placed }: CheckedEntry, entries: readonly CheckedEntry[]) =>
  id.type !== 'existing' &&
  entries.some(
    (other) => other.id.type === 'existing' && beginsBefore(placed, other.placed) && beginsBefore(other.placed, placed),
  );

/**
 * What is odd about the whole day. It is said once for each position. What costs somebody pay has to be mended; what
 * somebody else has saved so stops nobody from saving the rest.
 */
export function validate(state: DayFormState): ValidationIssue[] {
  // Listed once, as each entry is also compared with the whole list.
  const entries = listEntries(state);
  const issues = entries.flatMap((entry) => {
    const { time, breaks, positionName, isEdited } = entry;
    const breakTimes = breaks.map((one) => one.time);
    // Reported without `forbidsSave`, since it isn't among the costly reasons.
    const overlap = isSavedTwice(entry, entries) ? (['entriesOverlap'] as const) : [];
    // An entry that nobody edited can have the same reasons, but it doesn't forbid the save.
    return [...validateTimeEntry(time, breakTimes), ...overlap].map(
      (reason): ValidationIssue => ({
        reason,
        positionName: positionName ?? undefined,
        timeLabel: labelTime(time),
        ...(isEdited && costly.includes(reason) && { forbidsSave: true }),
        ...(isEdited &&
          reason === 'breakIsOutsideOfShift' &&
          breaks.some((one) => isMissed(one, time)) && { hasMissedBreak: true }),
      }),
    );
  });
  // The time label is left out, so two entries of one position with the same reason give one
  // issue, labelled by the first. `forbidsSave` is in the key, or an issue that doesn't block
  // could hide one that does.
  const keyOf = ({ reason, forbidsSave = false, hasMissedBreak = false, positionName = '' }: ValidationIssue) =>
    `${reason} ${forbidsSave} ${hasMissedBreak} ${positionName}`;
  const seen = new Set<string>();
  // `add` returns the set, which is truthy, so the filter keeps an issue and remembers its key in
  // one step.
  return issues.filter((issue) => !seen.has(keyOf(issue)) && seen.add(keyOf(issue)));
}
