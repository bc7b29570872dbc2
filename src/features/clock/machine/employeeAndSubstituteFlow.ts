/*
 * Leads somebody who may work both as an employee and as a substitute from a clock action to the
 * work it applies to. The path runs from membership to either position, job and location, or to an
 * assignment of the organisation. Running work is looked for first and ends the questions early;
 * after that, each step with one possible answer fills itself in. Going back repeats the same
 * automatic choices to tell which steps were really asked, so choosing and going back have to rely
 * on the same autoSelect functions.
 */
import type { ClockEventAction } from '#/core/api/schema.generated';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import { getOnlyElement } from '#/core/utils/lists';
import { positionHasMoreInfo } from './employeeFlow';
import { mapStatesToActions } from './mapStatesToActions';
import {
  autoFillCurrentAssignment,
  CollectedInformation,
  type FlowAction,
  getAutoSelectablePositions,
  getEmployeesWithValidPositions,
  getPossibleAssignments,
  goBackToChoice,
  ipIsValidFor,
  isBreak,
  type StepOf,
  selectPosition,
  stepsOfWork,
  takeOverEmployeeWork,
} from './selection';
import type { ServerDataOf } from './serverData';

export { jobHasMoreInfo, positionHasMoreInfo } from './employeeFlow';

export type EmployeeAndSubstituteFlowState = Exclude<CollectedInformation, { type: 'selectingAssignment' }>;
export type EmployeeAndSubstituteFlowAction = Exclude<FlowAction, { type: 'selectAssignment' }>;

type BothData = ServerDataOf<'employeeAndSubstitute'>;
type OfAction = Pick<StepOf<'selectingEmployee'>, 'action'>;
type OfMember = Pick<StepOf<'selectingPosition'>, 'action' | 'employeeId'>;

/** For an action on running work, those on which the person may be at work. */
export function getOrgAssignments(serverData: BothData, employeeId: string, action?: ClockEventAction) {
  // Only undefined falls back to all current assignments. An empty list of possible ones stays
  // empty and gives no assignments.
  const possible = action && getPossibleAssignments(serverData, action);
  return (possible ?? serverData.userData.substituteInfo.currentAssignments).filter(
    (assignment) => assignment.employeeId === employeeId,
  );
}

export const autoSelectAssignment = (serverData: BothData, employeeId: string) =>
  getOnlyElement(getOrgAssignments(serverData, employeeId));

/** The memberships to choose from, as an employee and as a substitute: one person may have both in one. */
export function getValidEmployeeIds(serverData: BothData, action: ClockEventAction) {
  const { currentClock, userData } = serverData;
  const { statuses, checkInState } = currentClock;
  const { employees, substituteInfo } = userData;
  const { substitutes } = substituteInfo;

  const asEmployee = getEmployeesWithValidPositions(employees, action, checkInState, statuses).map(({ id }) => id);
  // A substitute counts only with a current assignment. For a break action, those whose hideBreaks
  // is set drop out, though they may still be listed through their positions as an employee.
  const asSubstitute = substitutes.ids.filter(
    (id) => getOrgAssignments(serverData, id).length > 0 && !(isBreak(action) && substitutes.byId[id]?.hideBreaks),
  );
  // One exempt position is enough here, even if the person later picks another, because the
  // position is not known yet at this step.
  const mayClockAnywhere = (id: string) =>
    substitutes.byId[id]?.ignoreIPRestrictions ||
    Object.values(employees.byId[id]?.effectivePositions.byId ?? {}).some((position) => position.ignoreIPRestrictions);
  // The set removes the double of somebody who qualifies both ways, and employees come first:
  // employees a, b and substitutes b, c give a, b, c.
  return [...new Set([...asEmployee, ...asSubstitute])].filter((id) => {
    const own = statuses.filter(({ employeeId }) => employeeId === id);
    // At least one status record is needed: for an empty list some() is false, so even an exempt
    // person without a record is left out.
    return own.some(({ ipIsValidForClock }) => ipIsValidForClock || mayClockAnywhere(id));
  });
}

export const autoSelectEmployee = (serverData: BothData, { action }: OfAction) =>
  getOnlyElement(getValidEmployeeIds(serverData, action));

/**
 * Needs a substitute record, at least one current assignment, and either the substitute's own
 * exemption or a valid network. Exempt positions do not count here, unlike in getValidEmployeeIds.
 */
export function canSelectSub(serverData: BothData, { employeeId }: Pick<OfMember, 'employeeId'>) {
  const substitute = serverData.userData.substituteInfo.substitutes.byId[employeeId];
  if (!substitute || getOrgAssignments(serverData, employeeId).length === 0) return false;
  return substitute.ignoreIPRestrictions || ipIsValidFor(serverData.currentClock.statuses, employeeId);
}

type PositionOrSub = VariantOf<typeof PositionOrSub>;
const PositionOrSub = variant({ positionId: fields<{ positionId: string }>(), sub: {} });

/**
 * Decides whether the position step can be skipped. With substitute work possible, no position
 * gives sub, while one position gives undefined, as there are then two answers to choose from.
 * Without substitute work, one position is taken, and none or several leave the question open.
 */
export function autoSelectPositionOrSub(serverData: BothData, step: OfMember): PositionOrSub | undefined {
  const positions = getAutoSelectablePositions(serverData, step);
  if (canSelectSub(serverData, step)) return positions.length === 0 ? PositionOrSub.sub() : undefined;
  const position = getOnlyElement(positions);
  return position && PositionOrSub.positionId({ positionId: position.id });
}

/**
 * Looks for running work in a fixed order: assignments the person may be at work on, then one
 * known assignment, then work as an employee. The first case still asks which assignment it is,
 * for the membership of the first one found; the other two need no choice. Undefined means that
 * nothing is running and the questions start from the top.
 */
function autoFillCurrentInformation(serverData: BothData, action: ClockEventAction) {
  const [possible] = getPossibleAssignments(serverData, action) ?? [];
  if (possible) return CollectedInformation.selectingOrgAssignment({ action, employeeId: possible.employeeId });
  const work = autoFillCurrentAssignment(serverData, action);
  if (!work) return takeOverEmployeeWork(serverData, action);
  const { employeeId, vacancyDetailId } = work;
  // Marks the assignment as filled in from running work, whereas selectVacancyDetailId sets true
  // for one reached through the choices.
  return CollectedInformation.substitute({ action, employeeId, vacancyDetailId, displayToUser: false });
}

/**
 * Moves on to the position step and, if that answers itself, straight through it, so the result
 * may already be several steps further or complete.
 */
function selectEmployee(
  serverData: BothData,
  { action }: OfAction,
  employeeId: string,
): EmployeeAndSubstituteFlowState {
  const next = CollectedInformation.selectingPosition({ action, employeeId });
  const choice = autoSelectPositionOrSub(serverData, next);
  if (!choice) return next;
  return choice.type === 'sub' ? selectSub(serverData, next) : selectPosition(serverData, next, choice.positionId);
}

/**
 * Passes over the assignment step when the membership has just one; otherwise the step itself is
 * returned and the person chooses.
 */
function selectSub(serverData: BothData, { action, employeeId }: OfMember): EmployeeAndSubstituteFlowState {
  const next = CollectedInformation.selectingOrgAssignment({ action, employeeId });
  const assignment = autoSelectAssignment(serverData, employeeId);
  return assignment ? selectVacancyDetailId(next, assignment.vacancyDetailId) : next;
}

const selectVacancyDetailId = ({ action, employeeId }: OfMember, vacancyDetailId: string) =>
  CollectedInformation.substitute({ action, employeeId, vacancyDetailId, displayToUser: true });

/**
 * Works out again how the current step was reached, as the state keeps no history. It reads the
 * present server data, so the way back follows the data as it is now.
 */
function goBack(
  serverData: BothData,
  step: Exclude<EmployeeAndSubstituteFlowState, { type: 'none' }>,
): EmployeeAndSubstituteFlowState {
  const isComplete = step.type === 'employee' || step.type === 'substitute';
  const running = autoFillCurrentInformation(serverData, step.action);
  // The list of possible assignments was the first thing asked, so a finished choice returns to
  // it, and from the list itself there is nothing earlier than the start.
  if (running?.type === 'selectingOrgAssignment') return isComplete ? running : CollectedInformation.none();
  // Running work was taken over without a question, so there is no choice to return to.
  if (isComplete && running) return CollectedInformation.none();
  // The callback tells for an earlier step whether it would fill itself in again; stopping at such
  // a step would only send the person forward once more.
  return goBackToChoice(serverData, step, (before) => {
    switch (before.type) {
      case 'selectingEmployee':
        return autoSelectEmployee(serverData, before) !== undefined;
      case 'selectingPosition':
        return autoSelectPositionOrSub(serverData, before) !== undefined;
      case 'selectingOrgAssignment':
        return autoSelectAssignment(serverData, before.employeeId) !== undefined;
    }
  });
}

export const employeeAndSubstituteFlowReducer = mapStatesToActions<
  EmployeeAndSubstituteFlowState,
  EmployeeAndSubstituteFlowAction
>()({
  none: ['selectAction'],
  selectingEmployee: ['selectEmployee', 'goBack'],
  selectingPosition: ['selectPosition', 'selectSub', 'goBack'],
  selectingJob: ['selectJob', 'goBack'],
  selectingLocation: ['selectLocation', 'goBack'],
  employee: ['goBack'],
  selectingOrgAssignment: ['selectOrgAssignment', 'goBack'],
  substitute: ['goBack'],
}).makeReducer<BothData>({
  none: {
    selectAction(_, { payload: action }, serverData) {
      // Has to come before the membership step: otherwise somebody with running work would be
      // asked for things the server already knows.
      const runningWork = autoFillCurrentInformation(serverData, action);
      if (runningWork) return runningWork;
      const start = CollectedInformation.selectingEmployee({ action });
      const employeeId = autoSelectEmployee(serverData, start);
      return employeeId ? selectEmployee(serverData, start, employeeId) : start;
    },
  },
  selectingEmployee: {
    selectEmployee: (step, { payload }, serverData) => selectEmployee(serverData, step, payload),
    goBack: (step, _, serverData) => goBack(serverData, step),
  },
  selectingPosition: {
    selectPosition: (step, { payload }, serverData) => selectPosition(serverData, step, payload),
    selectSub: (step, _, serverData) => selectSub(serverData, step),
    goBack: (step, _, serverData) => goBack(serverData, step),
  },
  ...stepsOfWork(goBack),
  selectingOrgAssignment: {
    selectOrgAssignment: (step, { payload }) => selectVacancyDetailId(step, payload),
    goBack: (step, _, serverData) => goBack(serverData, step),
  },
  substitute: (step, _, serverData) => goBack(serverData, step),
});

/**
 * Follows the same choices as selectEmployee without building the steps, and is true as soon as
 * one of them is left open. A member with one position and substitute work gives true at once,
 * since the choice between the two is open.
 */
export function employeeHasMoreInfo(serverData: BothData, { action }: OfAction, employeeId: string) {
  const next = { action, employeeId };
  const choice = autoSelectPositionOrSub(serverData, next);
  if (!choice) return true;
  return choice.type === 'sub'
    ? subHasMoreInfo(serverData, employeeId)
    : positionHasMoreInfo(serverData, next, choice.positionId);
}

/**
 * True for several assignments, and also for none.
 */
export const subHasMoreInfo = (serverData: BothData, employeeId: string) =>
  autoSelectAssignment(serverData, employeeId) === undefined;
