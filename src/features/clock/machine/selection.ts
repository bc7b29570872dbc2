import { ClockEventAction } from '#/core/api/schema.generated';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import { getOnlyElement } from '#/core/utils/lists';
import type { CheckInRecord, ClockStatusRecord } from './currentClock';
import { getLastClocked } from './currentClock';
import type { KindOf } from './mapStatesToActions';
import type { ClockEmployee, ClockPosition, EmployeeServerData, ServerDataOf, Table } from './serverData';
import { findSubstituteWork } from './substituteWork';

interface OfAction {
  action: ClockEventAction;
}
interface OfMember extends OfAction {
  employeeId: string;
}
interface OfPosition extends OfMember {
  positionId: string;
}
interface OfJob extends OfPosition {
  /** A position that one only checks in to has none. */
  jobId?: string;
}

/** What a clock event is for, as far as it is known. */
export type CollectedInformation = VariantOf<typeof CollectedInformation>;
export const CollectedInformation = variant({
  none: {},
  selectingEmployee: fields<OfAction>(),
  selectingPosition: fields<OfMember>(),
  selectingJob: fields<OfPosition>(),
  selectingLocation: fields<OfJob>(),
  /** Shown to the person when it was chosen, not taken over from the running work. */
  employee: fields<OfJob & { locationId: string; displayToUser: boolean }>(),
  selectingAssignment: fields<OfAction>(),
  selectingOrgAssignment: fields<OfMember>(),
  /** Running work goes on without an assignment that the office has called off. */
  substitute: fields<OfMember & { vacancyDetailId?: string; displayToUser: boolean }>(),
});

export type StepOf<Kind extends CollectedInformation['type']> = KindOf<CollectedInformation, Kind>;

export type FlowAction = VariantOf<typeof FlowAction>;
export const FlowAction = variant({
  selectAction: (payload: ClockEventAction) => ({ payload }),
  /** The id of an employee's or a substitute's membership. */
  selectEmployee: (payload: string) => ({ payload }),
  selectPosition: (payload: string) => ({ payload }),
  selectJob: (payload: string) => ({ payload }),
  selectLocation: (payload: string) => ({ payload }),
  selectSub: {},
  selectAssignment: fields<{ employeeId: string; vacancyDetailId: string }>(),
  /** The id of a vacancy detail. */
  selectOrgAssignment: (payload: string) => ({ payload }),
  goBack: {},
});

export const isBreak = (action: ClockEventAction) =>
  action === ClockEventAction.StartBreak || action === ClockEventAction.EndBreak;

type PositionFlags = Pick<ClockPosition, 'id' | 'hideBreaks' | 'ignoreIPRestrictions' | 'isCheckInOnly'>;

/** What stands against a position. A flag that can't matter for the action is left out. */
export function makeGetPositionIssueFlags(
  action: ClockEventAction,
  checkInState: readonly CheckInRecord[],
  ipIsValid: boolean,
) {
  return ({ id, hideBreaks, ignoreIPRestrictions, isCheckInOnly }: PositionFlags) => ({
    ...(isBreak(action) && { invalidPositionForBreakAction: hideBreaks }),
    ...(!ipIsValid && { invalidIp: !ignoreIPRestrictions }),
    ...(action !== ClockEventAction.ClockIn && { canOnlyClockInForCheckInPosition: isCheckInOnly }),
    ...(checkInState.length > 0 && {
      alreadyCheckedIn: isCheckInOnly && checkInState.every((record) => record.checkedInPositions?.includes(id)),
    }),
  });
}

type IssueFlags = ReturnType<ReturnType<typeof makeGetPositionIssueFlags>>;
const isUsable = (flags: IssueFlags) => !flags.invalidPositionForBreakAction && !flags.canOnlyClockInForCheckInPosition;

const checkInsOf = ({ id }: { id: string }, checkInState: readonly CheckInRecord[]) =>
  checkInState.filter(({ employeeId }) => employeeId === id);

/** Whether the phone's network may clock for a membership. */
export const ipIsValidFor = (statuses: readonly ClockStatusRecord[], employeeId: string) =>
  statuses.find((status) => status.employeeId === employeeId)?.ipIsValidForClock ?? false;

/** The positions that may serve the action, with what keeps them from being chosen now. */
export function getPositionsWithDisabledStatus(
  employee: ClockEmployee,
  action: ClockEventAction,
  checkInState: readonly CheckInRecord[],
  ipIsValid: boolean,
) {
  const getFlags = makeGetPositionIssueFlags(action, checkInsOf(employee, checkInState), ipIsValid);
  return Object.values(employee.effectivePositions.byId).flatMap((position) => {
    const flags = getFlags(position);
    if (!isUsable(flags)) return [];
    return { ...position, ipDisabled: flags.invalidIp ?? false, checkedInToday: flags.alreadyCheckedIn ?? false };
  });
}

export const getEmployeesWithValidPositions = (
  employees: Pick<Table<ClockEmployee>, 'byId'>,
  action: ClockEventAction,
  checkInState: readonly CheckInRecord[],
  statuses: readonly ClockStatusRecord[],
) =>
  Object.values(employees.byId).filter(
    (employee) =>
      getPositionsWithDisabledStatus(employee, action, checkInState, ipIsValidFor(statuses, employee.id)).length > 0,
  );

/** The positions of a membership that the clock may choose by itself, in the server's order. */
export function getAutoSelectablePositions(
  { userData, currentClock }: EmployeeServerData,
  { action, employeeId }: OfMember,
) {
  const employee = userData.employees.byId[employeeId];
  if (!employee) return [];
  const ipIsValid = ipIsValidFor(currentClock.statuses, employeeId);
  const getFlags = makeGetPositionIssueFlags(action, checkInsOf(employee, currentClock.checkInState), ipIsValid);
  const { ids, byId } = employee.effectivePositions;
  return ids.flatMap((id) => {
    const position = byId[id];
    if (!position) return [];
    const flags = getFlags(position);
    return isUsable(flags) && !flags.invalidIp ? [position] : [];
  });
}

export const getPosition = ({ userData }: EmployeeServerData, { employeeId, positionId }: OfPosition) =>
  userData.employees.byId[employeeId]?.effectivePositions.byId[positionId];

export const autoSelectJob = (serverData: EmployeeServerData, step: OfPosition) =>
  getOnlyElement(getPosition(serverData, step)?.jobs.ids ?? []);

export const autoSelectLocation = (serverData: EmployeeServerData, step: OfPosition) =>
  getOnlyElement(getPosition(serverData, step)?.locations.ids ?? []);

type AfterPosition = StepOf<'selectingJob' | 'selectingLocation' | 'employee'>;

export function selectPosition(serverData: EmployeeServerData, step: OfMember, positionId: string): AfterPosition {
  const { action, employeeId } = step;
  const next = CollectedInformation.selectingJob({ action, employeeId, positionId });
  if (getPosition(serverData, next)?.isCheckInOnly) return selectJob(serverData, next, undefined);
  const jobId = autoSelectJob(serverData, next);
  return jobId ? selectJob(serverData, next, jobId) : next;
}

export function selectJob(
  serverData: EmployeeServerData,
  step: OfPosition,
  jobId: string | undefined,
): StepOf<'selectingLocation' | 'employee'> {
  const { action, employeeId, positionId } = step;
  const next = CollectedInformation.selectingLocation({ action, employeeId, positionId, jobId });
  const locationId = autoSelectLocation(serverData, next);
  return locationId ? selectLocation(next, locationId) : next;
}

export const selectLocation = (step: OfJob, locationId: string): StepOf<'employee'> => {
  const { action, employeeId, positionId, jobId } = step;
  return CollectedInformation.employee({ action, employeeId, positionId, jobId, locationId, displayToUser: true });
};

/** The running work, which an action on it is for. Clocking in and switching jobs begin something else. */
export function getRunningWork(statuses: readonly ClockStatusRecord[], action: ClockEventAction) {
  if (action === ClockEventAction.ClockIn || action === ClockEventAction.SwitchJobs) return undefined;
  const { employeeId, clockedInInfo } = getLastClocked(statuses) ?? {};
  return employeeId && clockedInInfo ? { ...clockedInInfo, employeeId } : undefined;
}

type SubstituteData = ServerDataOf<'activeSubstitute' | 'employeeAndSubstitute'>;

/** What somebody is at work on as a substitute, where that is certain. The server may name the assignment. */
export function autoFillCurrentAssignment({ currentClock, userData }: SubstituteData, action: ClockEventAction) {
  const work = getRunningWork(currentClock.statuses, action);
  if (work?.vacancyDetailId) {
    const { employeeId, positionId, locationId, vacancyDetailId } = work;
    return { employeeId, positionId, locationId, vacancyDetailId };
  }
  const found = work && findSubstituteWork(userData, currentClock);
  if (!found || found.assignments.length > 1) return undefined;
  const { assignments, ...place } = found;
  return { ...place, vacancyDetailId: assignments[0]?.vacancyDetailId };
}

/** Where only the person knows on which assignment they are at work: those that it may be. */
export function getPossibleAssignments({ currentClock, userData }: SubstituteData, action: ClockEventAction) {
  const work = getRunningWork(currentClock.statuses, action);
  const found = work && !work.vacancyDetailId ? findSubstituteWork(userData, currentClock) : undefined;
  return found && found.assignments.length > 1 ? found.assignments : undefined;
}

/** Takes the running work over, if all that it is for is still there. */
export function takeOverEmployeeWork(serverData: EmployeeServerData, action: ClockEventAction) {
  const work = getRunningWork(serverData.currentClock.statuses, action);
  const { employeeId, positionId, jobId, locationId } = work ?? {};
  if (!employeeId || !positionId || !jobId || !locationId) return undefined;
  const position = getPosition(serverData, { action, employeeId, positionId });
  if (!position?.locations.byId[locationId] || !position.jobs.byId[jobId]) return undefined;
  return CollectedInformation.employee({ action, employeeId, positionId, jobId, locationId, displayToUser: false });
}

type Steps = Exclude<CollectedInformation, { type: 'none' | 'selectingAssignment' }>;

/** The step with the last choice taken off. */
function stepBefore(serverData: EmployeeServerData, step: Steps) {
  switch (step.type) {
    case 'selectingEmployee':
      return CollectedInformation.none();
    case 'selectingPosition':
      return CollectedInformation.selectingEmployee({ action: step.action });
    case 'selectingJob':
    case 'selectingOrgAssignment':
      return toPosition(step);
    case 'selectingLocation': {
      const { action, employeeId, positionId } = step;
      const isCheckInOnly = getPosition(serverData, step)?.isCheckInOnly;
      return isCheckInOnly ? toPosition(step) : CollectedInformation.selectingJob({ action, employeeId, positionId });
    }
    case 'employee': {
      const { action, employeeId, positionId, jobId } = step;
      return CollectedInformation.selectingLocation({ action, employeeId, positionId, jobId });
    }
    case 'substitute':
      return CollectedInformation.selectingOrgAssignment({ action: step.action, employeeId: step.employeeId });
  }
}

const toPosition = ({ action, employeeId }: OfMember) => CollectedInformation.selectingPosition({ action, employeeId });

type OfFlow = StepOf<'selectingEmployee' | 'selectingPosition' | 'selectingOrgAssignment'>;

/** Back to the last step at which the person had a choice. The flow says which of its own steps it takes by itself. */
export function goBackToChoice(
  serverData: EmployeeServerData,
  step: Steps,
  isTakenByFlow: (step: OfFlow) => boolean,
): OfFlow | StepOf<'none' | 'selectingJob' | 'selectingLocation'> {
  const before = stepBefore(serverData, step);
  if (before.type === 'none') return before;
  // A position that one only checks in to stays open to choice.
  if (step.type === 'selectingLocation' && before.type === 'selectingPosition') return before;
  const isTaken =
    before.type === 'selectingJob'
      ? autoSelectJob(serverData, before)
      : before.type === 'selectingLocation'
        ? autoSelectLocation(serverData, before)
        : isTakenByFlow(before);
  return isTaken ? goBackToChoice(serverData, before, isTakenByFlow) : before;
}

type OfWork = StepOf<'selectingJob' | 'selectingLocation' | 'employee'>;

/** What the steps after the position do in both flows that have them. */
export const stepsOfWork = <ServerData extends EmployeeServerData, State>(
  goBack: (serverData: ServerData, step: OfWork) => State,
) => {
  const back = (step: OfWork, _: unknown, serverData: ServerData) => goBack(serverData, step);
  return {
    selectingJob: {
      selectJob: (step: OfPosition, { payload }: { payload: string }, serverData: ServerData) =>
        selectJob(serverData, step, payload),
      goBack: back,
    },
    selectingLocation: {
      selectLocation: (step: OfJob, { payload }: { payload: string }) => selectLocation(step, payload),
      goBack: back,
    },
    employee: back,
  };
};
