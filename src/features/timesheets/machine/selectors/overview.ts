/*
 * Condenses a loaded timesheet into the overview of its weeks and days, with paid hours, flags,
 * warnings, comment count and the days that the schedule can fill. selectTimesheetV2Overview takes
 * the rights from the selectors beside it, works out the fillable days first and hands everything
 * to describeSheet. The steps between are remembered by the view or by their last arguments, so
 * that unrelated changes don't build the records anew. Warnings can also be listed for the open
 * day alone, depending on the type of the state.
 */
import { addDays } from 'date-fns';
import type { TimeTrackingAutoFillTimesheet as AutoFill } from '#/core/api/schema.generated';
import type { RootState } from '#/core/store/rootState';
import { readDate } from '#/core/time/dates';
import { convertMinutesToHours } from '#/core/time/times';
import { fullName } from '#/core/utils/fullName';
import { mapReduce, Reducible } from '#/core/utils/reducible';
import { rememberEach, rememberLast } from '#/core/utils/remember';
import { isLockedStatus } from '../payPeriod';
import type {
  CommentQueue,
  LoadedState,
  SummaryState,
  TimeEntryView,
  TimesheetDay,
  TimesheetView,
} from '../TimesheetV2State';
import type { ExceptionItem, OverviewWeek, TimesheetFlag, TimesheetOverview } from './records';
import {
  fillsWholeSheet,
  periodOf,
  selectCanAddEntries,
  selectCanSubmitTimesheet,
  selectEmployeeAutoFill,
  selectSubstituteAutoFill,
} from './rights';
import { restOfView, selectLoadedTimesheet, selectUnfocusedTimesheet } from './states';

/**
 * A missing value counts as 0, so entries without a time don't spoil the total.
 */
export const sum = <Item>(items: readonly Item[], minutesOf: (item: Item) => number | null | undefined) =>
  mapReduce(Reducible.sumNumber, items, (item) => minutesOf(item) ?? 0);
/**
 * Converts once, after adding: three entries of 20 minutes are converted as 60, not one by one.
 */
export const sumHours: typeof sum = (items, minutesOf) => convertMinutesToHours(sum(items, minutesOf));

export const daysOf = rememberEach(({ weeks }: TimesheetView) => weeks.flatMap(({ days }) => days));
const allEntriesOf = rememberEach((view: TimesheetView) => daysOf(view).flatMap(({ timeEntries }) => timeEntries));

/** Those of the whole sheet, or of the open day. */
export const timeEntriesOf = (state: LoadedState): readonly TimeEntryView[] =>
  state.type === 'summary' ? allEntriesOf(state.view) : state.view.day.timeEntries;
export const selectTimeEntries = (root: RootState) => timeEntriesOf(selectLoadedTimesheet(root));

const exceptionsOf = ({ timeEntry }: TimeEntryView) => timeEntry?.exceptions ?? [];

/**
 * Each flag appears at most once, absence first. Double time raises the overtime flag too.
 */
function flagsOf(entries: readonly TimeEntryView[]): TimesheetFlag[] {
  const flags: TimesheetFlag[] = [];
  if (entries.some(({ timeEntry }) => timeEntry?.absenceId)) flags.push('absence');
  if (entries.some((entry) => entry.totalEffectiveOvertime || entry.totalEffectiveDoubleTime)) flags.push('overtime');
  return flags;
}

/** The titles of the warnings by the day that the first of them names; a later day takes the place of an earlier one. */
const warningTitles = (days: readonly TimesheetDay[]) =>
  new Map(
    days.flatMap(({ timeEntries }) => {
      const exceptions = timeEntries.flatMap(exceptionsOf);
      // Only the first warning decides the date. If a day's warnings name Monday and then Tuesday,
      // both titles go under Monday; if the first has no date, none of that day's titles are kept.
      const date = exceptions[0]?.startDate;
      return date ? [[date, exceptions.map(({ title }) => title ?? '')] as const] : [];
    }),
  );

const describeWeeks = rememberEach((view: TimesheetView): OverviewWeek[] => {
  // Collected over the whole view before the weeks are walked, because a warning may name another
  // day than the one whose entry carries it.
  const titles = warningTitles(daysOf(view));
  return view.weeks.map(({ weekStart, days }) => {
    // A week without a start of its own begins with its first day.
    const startDate = readDate(weekStart ?? days[0]?.date ?? '');
    return {
      startDate,
      endDate: addDays(startDate, 6),
      totalPaidTime: sumHours(
        days.flatMap(({ timeEntries }) => timeEntries),
        (entry) => entry.totalPaidTime,
      ),
      days: days.map(({ date, timeEntries, scheduleDate }) => ({
        date: readDate(date),
        totalPaidTime: sumHours(timeEntries, (entry) => entry.totalPaidTime),
        flags: flagsOf(timeEntries),
        exceptions: titles.get(date) ?? [],
        hasExpectedShifts: Boolean(scheduleDate?.shifts?.length),
        hasTimeEntries: timeEntries.length > 0,
      })),
    };
  });
});

/** The comments of a sheet or an entry, as they will be once the server has answered. */
export function countComments(notes: readonly { id: string }[], { inFlight }: CommentQueue, entryId?: string) {
  // Without an entry id this keeps the mutations that have none either, which are those of the
  // sheet.
  const queued = inFlight.filter((mutation) => mutation.entryId === entryId);
  const isDeleted = (id: string) => queued.some((mutation) => mutation.type === 'deleted' && mutation.commentId === id);
  // Deletions are matched with the notes and not simply subtracted, so deleting a note that is
  // already gone changes nothing. Three notes with one being deleted and two being added give 2 +
  // 2 = 4.
  return queued.filter(({ type }) => type === 'added').length + notes.filter(({ id }) => !isDeleted(id)).length;
}

/** The empty days that the schedule can fill: all that need it, or none. */
const autoFillableDays = rememberLast(
  (
    view: TimesheetView,
    canAdd: (date: Date) => boolean,
    employeeLevel: AutoFill,
    substituteLevel: AutoFill,
  ): string[] | undefined => {
    // The first level covers ordinary shifts, the second those of assignments.
    const [fillsShifts, fillsAssignments] = [employeeLevel, substituteLevel].map(fillsWholeSheet);
    // Undefined means that filling isn't possible at all, here because the sheet is locked or
    // neither level covers a whole sheet.
    if (isLockedStatus(view.primaryTimeSheet?.status) || !(fillsShifts || fillsAssignments)) return undefined;
    // Any existing entry excludes its day, so filling never touches days on which something is
    // already entered.
    const days = daysOf(view).filter(
      ({ date, timeEntries, scheduleDate }) =>
        scheduleDate?.shifts?.length && timeEntries.length === 0 && canAdd(readDate(date)),
    );
    // Every shift of these days must be covered by its own level. One assignment among ten shifts
    // blocks all days when only ordinary shifts may be filled. With no such days the test holds,
    // and the result is an empty list instead of undefined.
    const canFill = days
      .flatMap(({ scheduleDate }) => scheduleDate?.shifts ?? [])
      .every(({ vacancyDetailId }) => (vacancyDetailId ? fillsAssignments : fillsShifts));
    return canFill ? days.map(({ date }) => date) : undefined;
  },
);

const describeSheet = rememberLast(
  (state: SummaryState, canSubmitTimesheet: boolean, fillable: string[] | undefined): TimesheetOverview => {
    const { view, timesheetUser, commentQueue, submitting, autoFillSaving } = state;
    const entries = timeEntriesOf(state);
    const sheets = view.currentTimeSheets;
    // The total is the view's own and isn't added up from the entries. Warnings are counted on the
    // sheets as well as on the entries, while comments are only those of the sheets.
    return {
      period: periodOf(state),
      name: fullName(timesheetUser),
      totalPaidTime: convertMinutesToHours(view.totalPaidTime ?? 0),
      flags: flagsOf(entries),
      exceptionCount: sum(sheets, (sheet) => sheet.exceptions?.length) + entries.flatMap(exceptionsOf).length,
      commentCount: countComments(
        sheets.flatMap(({ notes }) => notes ?? []),
        commentQueue,
      ),
      weeks: describeWeeks(view),
      canSubmitTimesheet,
      isSubmitting: submitting || autoFillSaving,
      autoFillableDays: fillable,
    };
  },
);

export function selectTimesheetV2Overview(root: RootState): TimesheetOverview {
  const state = selectUnfocusedTimesheet(root);
  // Passed on as an argument of its own, so the sheet's record can stay the same as long as this
  // list does.
  const fillable = autoFillableDays(
    state.view,
    selectCanAddEntries(root),
    selectEmployeeAutoFill(root),
    selectSubstituteAutoFill(root),
  );
  return describeSheet(state, selectCanSubmitTimesheet(root), fillable);
}

const listExceptions = rememberLast((state: LoadedState) => {
  // Warnings of the sheets themselves are listed only in the summary; the open day shows just
  // those of its entries.
  const ofSheets =
    state.type === 'summary' ? restOfView(state).currentTimeSheets.flatMap(({ exceptions }) => exceptions ?? []) : [];
  const exceptions = [...ofSheets, ...timeEntriesOf(state).flatMap(exceptionsOf)].map(
    ({ startDate, title, message }): ExceptionItem => ({
      date: readDate(startDate ?? ''),
      title: title ?? '',
      message: message ?? '',
    }),
  );
  // Sorting in place is fine because map has just made this array, so nothing in the state is
  // reordered. Warnings of the same date keep their order, those of the sheets before those of the
  // entries.
  return { period: periodOf(state), exceptions: exceptions.sort((a, b) => a.date.getTime() - b.date.getTime()) };
});

/** The warnings of the sheet, or of the open day. */
export const selectExceptions = (root: RootState) => listExceptions(selectLoadedTimesheet(root));
