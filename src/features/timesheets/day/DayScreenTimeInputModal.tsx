/*
 * Turns the day's open time dialog into the props of one time input, and the answer into one store
 * action. The modal state names the entry, perhaps a break, and the part being asked for. The
 * helpers look that part up in the entry to prefill the input, hint at the schedule, choose
 * between readings and snap. The chosen minutes then go through `actionOf` to the store. Start and
 * end are minutes from midnight, a duration is a count of minutes.
 */
import { useAppDispatch } from '#/core/store/rootState';
import { minutesOfSpan } from '#/core/time/minutesOfSpan';
import { TimeInputModal } from '#/ui/redesign/TimeInputModal';
import { minutesToSpanInputTime, type SpanInputTime } from '#/ui/redesign/timeInput';
import {
  type EntryDetails,
  type LocalId,
  PartialDurationOrSpan,
  selectEntry,
  TimesheetV2Action,
  useFocusedTimesheetV2Selector,
} from '../machine';
import { type DayModalState, NEW_BREAK } from './dayModal';

type TimeModal = Extract<DayModalState, { type: 'span' | 'duration' }>;

type Props = { modal: DayModalState; close: () => void };

/** Asks for the start, the end or the duration of an entry or a break. */
export const DayScreenTimeInputModal = ({ modal, close }: Props) => {
  const dispatch = useAppDispatch();
  // For the other dialogs this is undefined, and so are the props derived from it, while `setTime`
  // returns early.
  const target = modal.type === 'span' || modal.type === 'duration' ? modal : undefined;
  const entry = useFocusedTimesheetV2Selector((state) => target && selectEntry(state, target.entryId));
  return (
    <TimeInputModal
      header={target && titleOf(target)}
      isDuration={target?.type === 'duration'}
      defaultTime={target && entry && currentTime(target, entry)}
      placeholderTime={target && entry && scheduledTime(target, entry)}
      distance={target && entry && distanceOf(target, entry)}
      snap={target && entry && snapOf(target, entry)}
      setTime={(kept, typed) => {
        if (!target) return;
        // `kept` is the value after snapping. If 542 was typed and 540 is kept, the callback gets
        // (540, 542) and the store gets 540. Without a difference the callback is skipped.
        if (kept !== typed) target.onChange?.(kept, typed);
        dispatch(actionOf(target, kept));
      }}
      onClose={close}
    />
  );
};

const parts = { start: 'Start', end: 'End' };

const titleOf = (modal: TimeModal) =>
  `${modal.breakId ? 'Break' : 'Shift'} ${modal.type === 'span' ? parts[modal.target] : 'Duration'}`;

/**
 * Ids are compared by their fields, not by reference. An existing id and a new one are different
 * even if their values look alike.
 */
const isSameId = (one: LocalId, other: LocalId) =>
  one.type === 'existing'
    ? other.type === 'existing' && one.id === other.id
    : other.type === 'new' && one.uuid === other.uuid;

function editedTime({ breakId }: TimeModal, { breaks, time }: EntryDetails) {
  // Must come before the search: the marker is no id, and a break still to be made has no time.
  // Falling through to the entry's own time would prefill the wrong one.
  if (breakId === NEW_BREAK) return undefined;
  return breakId ? breaks.find(({ id }) => isSameId(id, breakId))?.time : time;
}

/**
 * Gives undefined when nothing is set or when the stored time is of the other kind. The tests are
 * against undefined, so midnight, which is 0, is still prefilled.
 */
function currentTime(modal: TimeModal, entry: EntryDetails): SpanInputTime | undefined {
  const time = editedTime(modal, entry);
  if (modal.type === 'span') {
    const minutes = time?.type === 'span' ? time[modal.target] : undefined;
    return minutes === undefined ? undefined : minutesToSpanInputTime({ minutesFromMidnight: minutes });
  }
  const minutes = time?.type === 'duration' ? time.minutes : undefined;
  // 455 minutes become "7" and "35".
  return minutes === undefined ? undefined : { hours: String(Math.floor(minutes / 60)), minutes: String(minutes % 60) };
}

/** The schedule is a hint for the entry's own start and end. */
function scheduledTime(modal: TimeModal, { defaultStart, defaultEnd }: EntryDetails) {
  if (modal.type === 'duration' || modal.breakId) return undefined;
  const minutes = modal.target === 'start' ? defaultStart : defaultEnd;
  return minutes === undefined ? undefined : minutesToSpanInputTime({ minutesFromMidnight: minutes });
}

/**
 * A missing time or a duration becomes a span without ends, so callers can read `start` and `end`
 * without checking the kind.
 */
const spanOf = (time: PartialDurationOrSpan | undefined) =>
  time?.type === 'span' ? time : PartialDurationOrSpan.span();
/**
 * Each fixes one end of a span and measures to a candidate for the other.
 */
const since = (start: number) => (minutes: number) => minutesOfSpan(start, minutes);
const until = (end: number) => (minutes: number) => minutesOfSpan(minutes, end);

/** A span is meant to be short, and a break to lie in its entry: that tells 12:00 PM from 12:00 AM. */
function distanceOf(modal: TimeModal, entry: EntryDetails) {
  if (modal.type === 'duration') return undefined;
  const own = spanOf(editedTime(modal, entry));
  // The entry's or break's own other end decides first. It is moved by one minute: with a start of
  // 540, an end of 1020 is measured from 541, so the start itself doesn't count as the nearest
  // end.
  if (modal.target === 'end' && own.start !== undefined) return since(own.start + 1);
  if (modal.target === 'start' && own.end !== undefined) return until(own.end - 1);
  // Reached when the own other end isn't set. A break is then measured from its entry's start, or
  // failing that to its end, without the one-minute shift. An entry has nothing to fall back on
  // and gets no distance.
  const whole = spanOf(modal.breakId ? entry.time : undefined);
  if (whole.start !== undefined) return since(whole.start);
  return whole.end === undefined ? undefined : until(whole.end);
}

/** Breaks are kept as they were typed. */
function snapOf(modal: TimeModal, { positionInformation }: EntryDetails) {
  if (modal.breakId) return undefined;
  if (modal.type === 'duration') return positionInformation?.snapDuration;
  return modal.target === 'start' ? positionInformation?.snapStartTime : positionInformation?.snapEndTime;
}

function actionOf(modal: TimeModal, minutes: number): TimesheetV2Action {
  const { entryId, breakId } = modal;
  // Has to be asked first: the marker is truthy and would otherwise be passed on as a break's id
  // below.
  if (breakId === NEW_BREAK) {
    // Just the chosen part is filled in. A start of 720 gives a span with `start: 720`, and the
    // end is left to be asked for later.
    const initialData =
      modal.type === 'duration'
        ? PartialDurationOrSpan.duration({ minutes })
        : PartialDurationOrSpan.span({ [modal.target]: minutes });
    return TimesheetV2Action.addBreak({ entryId, initialData });
  }
  if (modal.type === 'duration') {
    return breakId
      ? TimesheetV2Action.setBreakTimeDuration({ entryId, breakId, duration: minutes })
      : TimesheetV2Action.setTimeDuration({ entryId, duration: minutes });
  }
  if (modal.target === 'start') {
    return breakId
      ? TimesheetV2Action.setBreakStartTime({ entryId, breakId, startTime: minutes })
      : TimesheetV2Action.setStartTime({ entryId, startTime: minutes });
  }
  return breakId
    ? TimesheetV2Action.setBreakEndTime({ entryId, breakId, endTime: minutes })
    : TimesheetV2Action.setEndTime({ entryId, endTime: minutes });
}
