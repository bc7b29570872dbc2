/*
 * Decides what may be changed of a time entry and whether a day can be filled from the schedule.
 * useTimeEntryPermissions picks the rules by role: employees are judged by the state of the entry
 * and their positions, administrators by their rights. describeDay needs no hooks and judges the
 * day by pay period, entries, calendar and schedule. usePermissions joins both for the day that is
 * open.
 */
import { isFuture } from 'date-fns';
import { use } from 'react';
import { ApprovalStatus, CalendarDayType, PermissionEnum } from '#/core/api/schema.generated';
import { daysOfWeekOrdered } from '#/core/constants/calendar';
import { UserInterfaceType } from '#/core/constants/interface';
import { UserContext } from '#/core/session/contexts';
import { useAppSelector } from '#/core/store/rootState';
import { readDate } from '#/core/time/dates';
import type { GetEmployeeContractScheduleDatesQuery } from '../operations.generated';
import type { TimeEntry, Timesheet } from '../timeEntry';
import type { TimesheetState } from './timeEntries';
import { useDayParams } from './useDayParams';

/** What may be changed of an entry: start, end and break; and position, location, job and note. */
interface EntryPermissions {
  canEditTimes: boolean;
  canEditPosition: boolean;
}

const all: EntryPermissions = { canEditTimes: true, canEditPosition: true };
const none: EntryPermissions = { canEditTimes: false, canEditPosition: false };

/** An entry with what has been decided about it; without any, the question is about the day. */
interface Asked
  extends Partial<Pick<TimeEntry, 'approvalStatus' | 'approvalStateId' | 'lockedWithPayPeriodId' | 'extracted'>> {
  actingAsEmployee: boolean;
  employee?: Timesheet['employee'];
  positionId?: string;
  absenceId?: string | null;
}

/**
 * The selector has to run before the early returns, as hooks must be called in the same order on
 * each render.
 */
export function useTimeEntryPermissions(asked: Asked): EntryPermissions {
  const isSystemAdministrator = use(UserContext)?.isSystemAdministrator;
  const permissions = useAppSelector(({ user }) => user.selectedOrgUser?.administrator?.permissions) ?? [];
  // This comes before the check for system administrators, so one who acts as an employee is held
  // to the employee's rules.
  if (asked.actingAsEmployee) return ownPermissions(asked);
  if (isSystemAdministrator) return all;
  const { TimeEntryEdit, TimeEntryEditLocked, TimeEntryEditApproved } = PermissionEnum;
  // A condition that doesn't apply leaves a falsy item, which the check below skips. An approved
  // entry that isn't locked needs TimeEntryEdit and TimeEntryEditApproved; with only one of them
  // the answer is none.
  const needed = [
    TimeEntryEdit,
    asked.lockedWithPayPeriodId && TimeEntryEditLocked,
    asked.approvalStatus === ApprovalStatus.Approved && TimeEntryEditApproved,
  ];
  return needed.every((permission) => !permission || permissions.includes(permission)) ? all : none;
}

function ownPermissions({ employee, positionId, ...entry }: Asked): EntryPermissions {
  // An entry that still waits for approval counts as decided too: state '5' with ApprovalRequired
  // gives none, while Denied opens it again.
  const isDecided = entry.approvalStateId && entry.approvalStatus !== ApprovalStatus.Denied;
  if (entry.extracted || entry.lockedWithPayPeriodId || isDecided || entry.absenceId) return none;
  // Without a positionId one editable position will do. With no employee this is undefined, which
  // leaves just the position open to change.
  const canEditTimes = employee?.currentPositions?.some(
    (position) => position?.employeeCanEditTimesheets && (!positionId || position.id === positionId),
  );
  return canEditTimes ? all : { canEditTimes: false, canEditPosition: true };
}

const isScheduled = (employee: Timesheet['employee'] | undefined, date: string) => {
  // getDay gives 0 for Sunday, so the list must start with Sunday for the lookup to hit the right
  // name.
  const weekday = daysOfWeekOrdered[readDate(date).getDay()];
  return employee?.currentPositions?.some(
    (position) =>
      position?.timeIsTracked &&
      position.schedules?.some((schedule) => weekday && schedule?.daysOfTheWeek?.includes(weekday)),
  );
};

type CalendarDays = NonNullable<GetEmployeeContractScheduleDatesQuery['employee']>['employeeContractSchedule'];

/** Only an unpaid change of the calendar, on a day without lessons or teachers' work, leaves nothing to fill in. */
function isWorkDay(days?: CalendarDays) {
  // Only the first calendar day is looked at. If there is none, or it carries no change, the day
  // counts as a work day.
  const [day] = days ?? [];
  const { InstructionalDay, TeacherWorkDay } = CalendarDayType;
  const hasWork = day?.calendarDayTypeId === InstructionalDay || day?.calendarDayTypeId === TeacherWorkDay;
  return !day?.calendarChange || hasWork || day.calendarChange.paid === true;
}

interface Day extends Pick<TimesheetState, 'timeEntries'> {
  timesheet?: Pick<Timesheet, 'employee' | 'payPeriod'>;
  employeeContractSchedule?: CalendarDays;
}

/** Whether the day lies outside its pay period, and whether the server could fill it with what the schedule says. */
export function describeDay(date: string, { timesheet, employeeContractSchedule, timeEntries }: Day) {
  const { startDate, endDate } = timesheet?.payPeriod ?? {};
  // Dates written as year, month and day sort as text, so no parsing is needed; slice drops a time
  // of day that would upset the comparison on the last day. Without a period the day can only be
  // viewed.
  const viewOnly = !startDate || !endDate || date < startDate.slice(0, 10) || date > endDate.slice(0, 10);
  // An empty list gives true, but a list that isn't loaded gives undefined, and then the day can't
  // be filled.
  const isEmpty = timeEntries?.every(
    (entry) => !entry.effectiveStart && !entry.effectiveEnd && !entry.effectivePaidTime,
  );
  const canBeFilled =
    !viewOnly &&
    isEmpty &&
    isWorkDay(employeeContractSchedule) &&
    isScheduled(timesheet?.employee, date) &&
    !isFuture(readDate(date));
  return { viewOnly, canBeFilled };
}

export function usePermissions({ interfaceType, ...day }: Day & { interfaceType: UserInterfaceType | null }) {
  const { date } = useDayParams();
  // No state of an entry is passed, so the answer holds for an open entry at any position.
  const timeEntryPerms = useTimeEntryPermissions({
    actingAsEmployee: interfaceType === UserInterfaceType.EMPLOYEE_TYPE,
    employee: day.timesheet?.employee,
  });
  const { viewOnly, canBeFilled } = describeDay(date, day);
  return { isQuickFillVisible: Boolean(canBeFilled && timeEntryPerms.canEditTimes), viewOnly, timeEntryPerms };
}
