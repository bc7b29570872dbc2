/*
 * Describes the focused day for display: its paid and scheduled time, its entries and what may be
 * added. Paid time is worked out from the form, so it follows edits before they are saved;
 * untouched entries keep the server's total. `selectDay` collects the state and the rights and
 * hands them to `describeDay`, which is remembered by these arguments.
 */
import { TimeTrackingAutoFillTimesheet as AutoFill } from '#/core/api/schema.generated';
import type { RootState } from '#/core/store/rootState';
import { readDate } from '#/core/time/dates';
import { scheduledMinutes } from '#/core/time/scheduledMinutes';
import { convertMinutesToHours } from '#/core/time/times';
import { rememberLast } from '#/core/utils/remember';
import { type EntryChanges, hasChanges, LocalId, type NewEntry, type ProjectedEntry } from '../form/DayForm';
import { getEntryIds } from '../form/getEntryIds';
import { getMissingShifts } from '../form/quickFill';
import { getTimeSetting } from '../form/timeSetting';
import { getSavedTime, savedBreakMinutes, timeFromPartialDurationOrSpan } from '../form/times';
import { isLockedStatus } from '../payPeriod';
import type { FocusedState, TimeEntryView } from '../TimesheetV2State';
import { sum } from './overview';
import type { DayDetails } from './records';
import { periodOf, selectCanAddEntries, selectEmployeeAutoFill, selectSubstituteAutoFill } from './rights';
import { selectFocusedTimesheet } from './states';
import { assignmentKey, makeSnapFunction, selectValidTimes } from './validTimes';

/**
 * A missing or half-filled time counts as 0, so a sum can be shown while somebody is typing.
 */
const minutesOf = (time: Parameters<typeof timeFromPartialDurationOrSpan>[0] | undefined) =>
  (time && timeFromPartialDurationOrSpan(time)) ?? 0;

/** Breaks shorten a span; a duration says what was worked. */
function paidMinutesOfNew({ time, breaks }: NewEntry | ProjectedEntry) {
  const pause = time?.type === 'duration' ? 0 : sum(Object.values(breaks), minutesOf);
  // 8:00-16:00 with a break of 30 minutes gives 480 - 30 = 450. Breaks longer than the span give 0
  // instead of a negative sum, which would eat into other entries.
  return Math.max(0, minutesOf(time) - pause);
}

/**
 * Estimates what an edited saved entry will be paid: its time, less unpaid time and breaks,
 * brought to a valid duration. The server's total can't be used, as it belongs to the hours before
 * the edit.
 */
function paidMinutesOfChanged(state: FocusedState, entry: TimeEntryView, changes: EntryChanges) {
  const { timeEntry, totalUnPaidTime } = entry;
  // An edit of the position or the breaks alone leaves the time to the saved one, read in the way
  // that the entry's setting asks for.
  const time = changes.time ?? getSavedTime(entry, getTimeSetting(state, LocalId.existing({ id: entry.id })));
  const { deletedIds = [], changed = {}, added = {} } = changes.breaks ?? {};
  const saved = (timeEntry?.breaks ?? []).filter(({ id }) => !deletedIds.includes(id));
  const pause =
    time.type === 'duration'
      ? 0
      : sum(saved, (one) => {
          const edited = changed[one.id];
          // An edited break whose time can't be worked out yet counts with its saved minutes, so
          // the total doesn't jump while it is half filled in.
          return (edited && timeFromPartialDurationOrSpan(edited.time)) ?? savedBreakMinutes(one);
        }) + sum(Object.values(added), (one) => minutesOf(one.time));
  const positionId = changes.positionInformation?.positionId ?? timeEntry?.positionId ?? '';
  // Valid times are kept by date and then by position, but entries with a `vacancyDetailId` share
  // one key whatever their position is.
  const valid = selectValidTimes(state.view.restOfView)
    .get(state.view.day.date)
    ?.get(timeEntry?.vacancyDetailId ? assignmentKey : positionId);
  // The order matters: deductions first, then the floor of 0, and the snapping last, so that the
  // result is a duration the snap function gives. For 480 minutes with 15 unpaid and a break of
  // 30, it gets 435.
  return makeSnapFunction(valid?.validDurations)(Math.max(0, minutesOf(time) - (totalUnPaidTime ?? 0) - pause));
}

/** What the day would be paid as it stands in the form. */
function paidMinutesOfDay(state: FocusedState) {
  const { deletedIds, changed, projected, added } = state.dayForm;
  // Deleted entries are taken out first, so that edits left over from them don't count.
  const saved = state.view.day.timeEntries.filter(({ id }) => !deletedIds.includes(id));
  return (
    sum(saved, (entry) => {
      const changes = changed[entry.id];
      return changes ? paidMinutesOfChanged(state, entry, changes) : entry.totalPaidTime;
    }) + sum([...Object.values(projected), ...Object.values(added)], paidMinutesOfNew)
  );
}

const describeDay = rememberLast(
  (
    state: FocusedState,
    mayAdd: (date: Date) => boolean,
    employeeLevel: AutoFill,
    substituteLevel: AutoFill,
  ): DayDetails => {
    const { day: shown, restOfView } = state.view;
    const day = readDate(shown.date);
    const entryIds = getEntryIds(state);
    const canAddEntries = mayAdd(day);
    const shifts = shown.scheduleDate?.shifts ?? [];
    // A shift with a `vacancyDetailId` is judged by the substitute's level, any other by the
    // employee's, and one that may not be filled rules out the whole day. An empty list passes
    // this test, which is why the number of shifts is checked as well.
    const canFillShifts = shifts.every(
      ({ vacancyDetailId }) => (vacancyDetailId ? substituteLevel : employeeLevel) !== AutoFill.None,
    );
    return {
      day,
      period: periodOf(state),
      formState: hasChanges(state.dayForm) ? 'hasChanges' : 'clean',
      totalPaidTime: convertMinutesToHours(paidMinutesOfDay(state)),
      scheduledTime: convertMinutesToHours(scheduledMinutes(shown.scheduleDate)),
      exceptionCount: sum(shown.timeEntries, ({ timeEntry }) => timeEntry?.exceptions?.length),
      entryIds,
      canAddEntries,
      showQuickFill:
        canAddEntries &&
        !isLockedStatus(restOfView.primaryTimeSheet?.status) &&
        shifts.length > 0 &&
        canFillShifts &&
        entryIds.some(({ type }) => type === 'projected') &&
        getMissingShifts(state).length > 0,
      isSaving: state.type === 'dayForm' && Boolean(state.saving),
    };
  },
);

/**
 * The rights are resolved here and passed in, so that `describeDay` depends on nothing but its
 * arguments.
 */
export const selectDay = (root: RootState) =>
  describeDay(
    selectFocusedTimesheet(root),
    selectCanAddEntries(root),
    selectEmployeeAutoFill(root),
    selectSubstituteAutoFill(root),
  );
