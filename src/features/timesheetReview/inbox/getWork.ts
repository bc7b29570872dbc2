/*
 * Condenses an employee's timesheet view into the scheduled minutes of all its days and the names
 * of the places worked at.
 */
import { scheduledMinutes } from '#/core/time/scheduledMinutes';
import { mapReduce, Reducible } from '#/core/utils/reducible';
import { truthy } from '#/core/utils/typing';
import type { GetTimesheetV2ApprovalTimesheetQuery } from '../operations.generated';

type View = NonNullable<GetTimesheetV2ApprovalTimesheetQuery['timeSheet']>['timeSheetViewForEmployee'];

/** What somebody was to work in a pay period, and where they have worked. */
export function getWork(view: View | undefined) {
  // Before the query has answered there is no view; the empty list then leaves the locations empty
  // too.
  const days = view?.weeks.flatMap((week) => week.days) ?? [];
  const entries = days.flatMap(({ timeEntries }) => timeEntries);
  // The Set keeps the order of first appearance: entries at A, B and A give [A, B].
  return {
    scheduled: mapReduce(Reducible.sumNumber, days, ({ scheduleDate }) => scheduledMinutes(scheduleDate)),
    locations: [...new Set(entries.map(({ timeEntry }) => timeEntry?.locationName).filter(truthy))],
  };
}
