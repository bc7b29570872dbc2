/*
 * Derives the timesheet types from the generated query result, with null and undefined stripped at
 * each level, so they follow the query's shape.
 */
import type { GetEmployeeTimesheetQuery } from './operations.generated';

type Present<Value> = NonNullable<Value>;

/** What one employee worked in one pay period. */
export type Timesheet = Present<Present<GetEmployeeTimesheetQuery['timeEntry']>['employeeTimesheetForPayPeriod']>;
export type TimeEntry = Present<Present<Timesheet['timeEntries']>[number]>;
export type Position = Present<Present<Present<Timesheet['employee']>['currentPositions']>[number]>;
