/*
 * Turns the answer of the timesheet query into what the approval page shows and decides on.
 * readView unwraps the answer; groupApprovableEntries lays the view out by week and day and keeps
 * the entries whose approval state is among the given ids. Totals and approval states are then
 * worked out from whichever entries the caller passes. A sheet without entries has nothing to
 * derive states from, so readEmptySheet builds them from the status of the sheet itself. The
 * functions are pure, so the same answer can be worked through again before a decision.
 */
import { ApprovalAction, ApprovalStatus, CalendarDayType } from '#/core/api/schema.generated';
import { readDate } from '#/core/time/dates';
import { scheduledMinutes } from '#/core/time/scheduledMinutes';
import { mapReduce, Reducible } from '#/core/utils/reducible';
import type { DecidedState } from '#/ui/approval/useDecision';
import type { GetEmployeeApprovalTimesheetV2Query } from '../operations.generated';

type View = NonNullable<NonNullable<GetEmployeeApprovalTimesheetV2Query['timeSheet']>['timeSheetViewForEmployee']>;
type Day = View['weeks'][number]['days'][number];
export type ApprovalEntry = Day['timeEntries'][number];

export interface ApprovalDay {
  /** Of all entries, whoever decides on them. */
  dayPaid: number;
  /**
   * Comes from the day's schedule, not from the shifts of its entries as in scheduledOf, so the
   * two can differ.
   */
  dayScheduled: number;
  /** Those on which this administrator decides now. */
  entries: ApprovalEntry[];
}

export interface ApprovalWeek {
  weekStart: Date;
  weekPaid: number;
  weekScheduled: number;
  days: ApprovalDay[];
}

/**
 * A missing list and missing minutes both count as 0, so a total is a number even when the server
 * leaves fields empty.
 */
const sum = <Item>(items: readonly Item[] | null | undefined, minutesOf: (item: Item) => number | null | undefined) =>
  mapReduce(Reducible.sumNumber, items ?? [], (item) => minutesOf(item) ?? 0);

export const readView = (answer?: GetEmployeeApprovalTimesheetV2Query | null) =>
  answer?.timeSheet?.timeSheetViewForEmployee;

export const listEntries = ({ weeks }: View) =>
  weeks.flatMap(({ days }) => days.flatMap(({ timeEntries }) => timeEntries));

/** The whole timesheet by week and day, in the server's order; the durations are in minutes. */
export function groupApprovableEntries(view: View, approvalStateIds: readonly string[]): ApprovalWeek[] {
  const isApprovable = ({ timeEntry }: ApprovalEntry) => approvalStateIds.includes(timeEntry?.approvalState?.id ?? '');
  return view.weeks.map((week) => {
    // The paid minutes are summed before the filter applies. A day whose entries belong to others
    // keeps its total and has an empty entries list.
    const days = week.days.map((day) => ({
      dayPaid: sum(day.timeEntries, (entry) => entry.totalPaidTime),
      dayScheduled: scheduledMinutes(day.scheduleDate),
      entries: day.timeEntries.filter(isApprovable),
    }));
    return {
      weekStart: readDate(week.weekStart ?? week.days[0]?.date ?? ''),
      weekPaid: sum(days, (day) => day.dayPaid),
      weekScheduled: sum(days, (day) => day.dayScheduled),
      days,
    };
  });
}

export const scheduledOf = ({ shifts }: ApprovalEntry) => sum(shifts, (shift) => shift.durationMinutes);

/** An absence on a day off counts as both. */
export function getApprovalTotals(entries: readonly ApprovalEntry[]) {
  // Adds up paid time of the entries that pass the test; the test may return any truthy value,
  // such as an id. An entry without a timeEntry adds 0.
  const paid = (isCounted: (entry: NonNullable<ApprovalEntry['timeEntry']>) => unknown) =>
    sum(entries, ({ timeEntry, totalPaidTime }) => (timeEntry && isCounted(timeEntry) ? totalPaidTime : 0));
  const isHoliday = (type: CalendarDayType | null) => type === CalendarDayType.NonWorkDay;
  // A paid absence of 480 minutes on a NonWorkDay adds 480 to absenceTotal and 480 to
  // holidayTotal, but 0 to workTotal. The three can therefore add up to more than the time paid.
  return {
    regularTimeTotal: sum(entries, (entry) => entry.totalEffectiveRegularTime),
    overTimeTotal: sum(entries, (entry) => entry.totalEffectiveOvertime),
    scheduledTotal: sum(entries, scheduledOf),
    workTotal: paid((entry) => !entry.absenceDetailId && !isHoliday(entry.calendarDayTypeId)),
    absenceTotal: paid((entry) => entry.absenceDetailId),
    holidayTotal: paid((entry) => isHoliday(entry.calendarDayTypeId)),
  };
}

/** The approvals to which entries belong, each once. */
export const listApprovalStates = (entries: readonly ApprovalEntry[]) => [
  ...new Map(
    entries.flatMap(({ timeEntry }) =>
      timeEntry?.approvalState ? [[timeEntry.approvalState.id, timeEntry.approvalState]] : [],
    ),
  ).values(),
];

/** The approval of a sheet without hours. How far it has come is all that the server tells of the decisions on it. */
export function readEmptySheet(view: View, approvalStateIds: readonly string[], userId = ''): DecidedState[] {
  const status = view.currentTimeSheets.find(({ id }) => id === view.primaryTimeSheet?.id)?.approvalStatusId;
  // One entry is enough to make this empty, even one on which somebody else decides: then the
  // states come from the entries.
  if (!status || status === ApprovalStatus.NoApprovalRequired || listEntries(view).length > 0) return [];
  const approvalActionId = status === ApprovalStatus.Denied ? ApprovalAction.Deny : ApprovalAction.Approve;
  // The status doubles as the id of the decision, so a status that has moved on reads as a
  // different decision. It is put down to the given user, since the sheet's status does not name
  // who decided.
  const decisions =
    status === ApprovalStatus.ApprovalRequired ? [] : [{ id: status, approvalActionId, actingUser: { id: userId } }];
  return approvalStateIds.map((id) => ({ id, decisions, comments: null }));
}
