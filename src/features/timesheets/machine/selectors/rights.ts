/*
 * Decides what the acting user may do with a timesheet: add, change and submit time, and how much
 * the schedule may fill in. The selectors pick the needed parts of the state and hand them to
 * remembered functions. Two of these answer with a function, for a date or an entry id, which can
 * stay the same between calls while its inputs do. Administrators are judged by their permissions
 * in the organisation of the sheet, others by the positions and settings of the timesheet's user.
 * selectClosedEdits applies the same test to edits that aren't saved yet.
 */
import { getUserPermissions, resolveRoleFromUserInterfaceType } from '#/core/access/permissions';
import {
  TimeTrackingAutoFillTimesheet as AutoFill,
  CalendarDayType,
  PermissionEnum,
  PositionScheduleMode,
  TimeEntryStatus,
  TimeSheetStatus,
} from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import type { UserState } from '#/core/session/user';
import type { RootState } from '#/core/store/rootState';
import { readDate } from '#/core/time/dates';
import { getSchoolTime } from '#/core/time/schoolTime';
import { rememberLast } from '#/core/utils/remember';
import { EntryId } from '../form/DayForm';
import { findSavedEntry, getEffectivePositions } from '../form/timeSetting';
import { getCurrentPayPeriod, isLockedStatus, isWithin } from '../payPeriod';
import { isAutoSubmitDisabled } from '../saving/writes';
import type {
  LoadedState,
  PayPeriod,
  TimesheetDay,
  TimesheetShift,
  TimesheetUser,
  TimesheetView,
} from '../TimesheetV2State';
import {
  restOfView,
  selectActingUser,
  selectFocusedTimesheet,
  selectLoadedTimesheet,
  selectUnfocusedTimesheet,
} from './states';

const isAdministrator = ({ interfaceType }: UserState) => interfaceType === UserInterfaceType.ADMIN_TYPE;
const isSysAdmin = ({ userAccess }: UserState) => userAccess?.isSysAdmin ?? false;
/**
 * Nulls in the list are dropped here, so callers can read the fields directly.
 */
const positionsOf = ({ employee }: TimesheetUser) =>
  (employee?.effectivePositions ?? []).filter((position) => position !== null);

/**
 * The organisation is that of the timesheet's user, not one taken from the acting user. Without
 * permissions by organisation the list is empty, which denies whatever asks for a permission.
 */
const permissionsOf = rememberLast(({ userAccess, interfaceType }: UserState, { orgId }: TimesheetUser) =>
  userAccess?.permissionsByOrg
    ? getUserPermissions(userAccess.permissionsByOrg, orgId, resolveRoleFromUserInterfaceType(interfaceType))
    : [],
);

export const selectTimesheetUser = (root: RootState) => selectLoadedTimesheet(root).timesheetUser;

/** What the acting user may do in the organisation of the sheet. */
export const selectUserPermissions = (root: RootState) =>
  permissionsOf(selectActingUser(root), selectTimesheetUser(root));

export const selectEffectivePositions = (root: RootState) => getEffectivePositions(selectLoadedTimesheet(root));

const payPeriodOf = (state: LoadedState) => state.payPeriodsById[state.currentPayPeriodId];
/**
 * Takes the two fields and not the whole state, so that other changes in the state don't produce a
 * new period.
 */
const currentPayPeriod = rememberLast((currentPayPeriodId: string, payPeriodsById: LoadedState['payPeriodsById']) =>
  getCurrentPayPeriod({ currentPayPeriodId, payPeriodsById }),
);
export const periodOf = ({ currentPayPeriodId, payPeriodsById }: LoadedState) =>
  currentPayPeriod(currentPayPeriodId, payPeriodsById);
export const selectCurrentPayPeriod = (root: RootState) => periodOf(selectLoadedTimesheet(root));

export const selectDisableAutoSubmit = (root: RootState) => isAutoSubmitDisabled(selectTimesheetUser(root));

/** Without the organisation's flag, saved hours are submitted by themselves. */
export function selectCanSubmitTimesheet(root: RootState) {
  const { view } = selectUnfocusedTimesheet(root);
  // One active sheet among the current ones is enough.
  const isOpen = view.currentTimeSheets.some(({ status }) => status === TimeSheetStatus.Active);
  if (!isOpen || !selectDisableAutoSubmit(root)) return false;
  const user = selectActingUser(root);
  // Only administrators need the permission to submit, and system administrators are exempt from
  // it. For everybody else the open sheet and the organisation's flag decide alone.
  return (
    !isAdministrator(user) ||
    isSysAdmin(user) ||
    selectUserPermissions(root).includes(PermissionEnum.TimeEntrySubmitTimeSheet)
  );
}

type PrimarySheet = TimesheetView['primaryTimeSheet'];

const canAddEntries = rememberLast(
  (
    actingUser: UserState,
    permissions: readonly PermissionEnum[],
    timesheetUser: TimesheetUser,
    sheet: PrimarySheet,
    period: PayPeriod | undefined,
  ): ((date: Date) => boolean) => {
    // Tested before anything else, so it holds for administrators too: for somebody who is only a
    // replacement, no day accepts entries.
    if (timesheetUser.isReplacementEmployee && !timesheetUser.isEmployee) return () => false;
    // For administrators neither the date, the positions nor a closed sheet matter; the answer is
    // the same for each day.
    if (isAdministrator(actingUser)) {
      const mayAdd = isSysAdmin(actingUser) || permissions.includes(PermissionEnum.TimeEntryEdit);
      return () => mayAdd;
    }
    // A sheet can be closed by its status or by its lock, and the same permission opens both.
    const isClosed = sheet?.status === TimeSheetStatus.Processed || sheet?.isLocked;
    if (isClosed && !permissions.includes(PermissionEnum.TimeEntryAddToLockedPayPeriod)) return () => false;
    // Keeps the positions that could take an entry in this pay period. One without a start or end
    // date, or with a contract of another pay cycle, doesn't count.
    const positions = positionsOf(timesheetUser).filter(
      ({ timeIsTracked, employeeCanEditTimesheets, contract, startDate, endDate }) =>
        timeIsTracked &&
        employeeCanEditTimesheets &&
        contract &&
        contract.employeePayCycleId === period?.payCycleId &&
        startDate &&
        endDate,
    );
    // The date is tested last, so within one sheet the answer can differ from day to day, for
    // example when a position ends in the middle of the period.
    return (date) => positions.some((position) => isWithin(date, position));
  },
);

/** Answers for a day whether entries may be added on it. */
export function selectCanAddEntries(root: RootState) {
  const state = selectLoadedTimesheet(root);
  const { primaryTimeSheet } = restOfView(state);
  const permissions = selectUserPermissions(root);
  return canAddEntries(selectActingUser(root), permissions, state.timesheetUser, primaryTimeSheet, payPeriodOf(state));
}

/**
 * The statuses in which somebody who isn't an administrator can still change an entry. An entry
 * without any status is treated the same way.
 */
const openStatuses: readonly TimeEntryStatus[] = [
  TimeEntryStatus.Incomplete,
  TimeEntryStatus.Revised,
  TimeEntryStatus.Verified,
  TimeEntryStatus.Saved,
  TimeEntryStatus.Rejected,
  TimeEntryStatus.ChangeRequested,
];
const daysOff: readonly CalendarDayType[] = [CalendarDayType.NonWorkDay, CalendarDayType.CancelledDay];

type SavedEntry = NonNullable<TimesheetDay['timeEntries'][number]['timeEntry']>;

/** What an administrator needs to change a saved entry. */
function neededFor({ timeSheetId, status }: SavedEntry, sheets: TimesheetView['currentTimeSheets']) {
  // The permissions add up: an approved entry in a locked sheet needs the ones for editing, for
  // locked and for approved entries. One permission may be listed twice, which makes no difference
  // to a test that asks for all of them.
  const needed: PermissionEnum[] = [PermissionEnum.TimeEntryEdit];
  if (isLockedStatus(sheets.find(({ id }) => id === timeSheetId)?.status)) {
    needed.push(PermissionEnum.TimeEntryEditLocked);
  }
  if (status === TimeEntryStatus.Approved) needed.push(PermissionEnum.TimeEntryEditApproved);
  if (status === TimeEntryStatus.ApprovedProcessed || status === TimeEntryStatus.NotApprovedProcessed) {
    needed.push(PermissionEnum.TimeEntryEditLocked);
  }
  return needed;
}

const canEditTimeEntry = rememberLast(
  (
    actingUser: UserState,
    permissions: readonly PermissionEnum[],
    timesheetUser: TimesheetUser,
    day: TimesheetDay,
    sheets: TimesheetView['currentTimeSheets'],
  ): ((entryId: EntryId) => boolean) => {
    // If any part of the substitute's settings is missing, assignments can't be edited.
    const mayEditAssignments = timesheetUser.substitute?.substituteSetting?.timeSetting?.canEditTimeSheets ?? false;
    // An assignment opens only once its shift has begun by the organisation's school time. A shift
    // from 08:00 is still closed at 07:59 and open at 08:01; without a start time it stays closed.
    const nonAdminCanEditVacancyShift = (shift: TimesheetShift | undefined) =>
      Boolean(
        shift?.startTimeLocal &&
          readDate(shift.startTimeLocal) < getSchoolTime(timesheetUser.orgId) &&
          mayEditAssignments,
      );
    // A position that the user doesn't have, or a missing id, counts as not editable.
    const checkPositionId = (positionId: string | null) =>
      positionsOf(timesheetUser).find(({ id }) => id === positionId)?.employeeCanEditTimesheets ?? false;

    // For a shift without a saved entry there is no status to respect, so an administrator needs
    // only the permission to edit.
    const canEditShift = (shift: TimesheetShift) => {
      if (isAdministrator(actingUser)) {
        return isSysAdmin(actingUser) || permissions.includes(PermissionEnum.TimeEntryEdit);
      }
      return shift.vacancyDetailId ? nonAdminCanEditVacancyShift(shift) : checkPositionId(shift.positionId);
    };
    const canEditSaved = (entry: SavedEntry, shift: TimesheetShift | undefined) => {
      if (isAdministrator(actingUser)) {
        // All of the needed permissions must be there, not just one of them.
        return isSysAdmin(actingUser) || neededFor(entry, sheets).every((one) => permissions.includes(one));
      }
      const { vacancyDetailId, absenceId, calendarDayTypeId, status, positionId } = entry;
      // Assignments are answered first, so for them neither the status nor the position of the
      // entry is looked at.
      if (vacancyDetailId) return nonAdminCanEditVacancyShift(shift);
      // Absences and entries for days off stay closed whatever their status is.
      if (absenceId || (calendarDayTypeId && daysOff.includes(calendarDayTypeId))) return false;
      return (!status || openStatuses.includes(status)) && checkPositionId(positionId);
    };

    return (entryId) => {
      // Comes before the check of the user's access, so a new entry can be changed even without
      // one. Whether a day accepts entries at all is answered by selectCanAddEntries.
      if (entryId.type === 'new') return true;
      if (!actingUser.userAccess) return false;
      if (entryId.type === 'projected') {
        // A shift that isn't on the open day's schedule can't be edited.
        const shift = day.scheduleDate?.shifts?.find(({ id }) => id === entryId.shiftId);
        return shift ? canEditShift(shift) : false;
      }
      const saved = day.timeEntries.find(({ id }) => id === entryId.id);
      // Only the first shift is passed on, and its start decides when an assignment opens.
      return saved?.timeEntry ? canEditSaved(saved.timeEntry, saved.shifts?.[0]) : false;
    };
  },
);

/** Answers for an entry of the open day whether it may be changed. */
export function selectCanEditTimeEntry(root: RootState) {
  const { timesheetUser, view } = selectFocusedTimesheet(root);
  const { currentTimeSheets } = view.restOfView;
  const permissions = selectUserPermissions(root);
  return canEditTimeEntry(selectActingUser(root), permissions, timesheetUser, view.day, currentTimeSheets);
}

/** The saved entries whose edits can't be kept: somebody has decided about them meanwhile, or closed the sheet. */
export function selectClosedEdits(root: RootState): string[] {
  // Reads the state directly because this may be asked while no day form is open; the answer is
  // then an empty list, given before anything that needs an open day is selected.
  const state = root.timesheetV2;
  if (state.type !== 'dayForm') return [];
  const { deletedIds, changed } = state.dayForm;
  const canEdit = selectCanEditTimeEntry(root);
  // Covers entries marked for deletion as well as changed ones. An entry that can't be found any
  // more is passed over, so only those that still exist but are closed get reported.
  return [...deletedIds, ...Object.keys(changed)].filter(
    (id) => findSavedEntry(state, id) && !canEdit(EntryId.existing({ id })),
  );
}

/** From the strictest on. */
const levels = [AutoFill.None, AutoFill.ByDay, AutoFill.ByTimesheet, AutoFill.FullAuto];
const scheduledModes: readonly (PositionScheduleMode | null)[] = [
  PositionScheduleMode.FlexibleSchedule,
  PositionScheduleMode.Normal,
];

/** What the strictest contract of the pay period lets be filled in from the schedule. */
export function selectEmployeeAutoFill(root: RootState): AutoFill {
  const state = selectLoadedTimesheet(root);
  const { payCycleId, startDate, endDate } = periodOf(state);
  // A position counts if its contract has the period's pay cycle and it overlaps the period at
  // all; a missing start or end leaves that side open. For a period from the 1st to the 14th, a
  // position ending on the 3rd counts and one starting on the 15th doesn't.
  const allowed = Object.values(getEffectivePositions(state))
    .filter(
      (position) =>
        position.contract?.employeePayCycleId === payCycleId &&
        !(position.startDate && readDate(position.startDate) > endDate) &&
        !(position.endDate && readDate(position.endDate) < startDate) &&
        scheduledModes.includes(position.positionScheduleMode),
    )
    .map(({ contract }) => contract?.autoFillTimesheet);
  // Goes through the levels in their order and takes the first that some contract has: ByDay and
  // FullAuto together give ByDay. Without any matching position the result is None.
  return levels.find((level) => allowed.includes(level)) ?? AutoFill.None;
}

/**
 * A user without substitute settings gets None, so shifts of assignments are not filled in.
 */
export const selectSubstituteAutoFill = (root: RootState): AutoFill =>
  selectTimesheetUser(root).substitute?.substituteSetting?.timeSetting?.autoFillTimesheet ?? AutoFill.None;

/**
 * ByDay is left out on purpose of the whole sheet: it doesn't count for autoFillableDays, which
 * fills all days that need it or none.
 */
export const fillsWholeSheet = (level: AutoFill) => level === AutoFill.ByTimesheet || level === AutoFill.FullAuto;
