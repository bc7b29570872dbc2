/*
 * Leads an employee from a clock action through membership, position, job and location to a
 * complete description of the work. Running work is taken over at once; otherwise each choice
 * moves on through the steps that have a single answer and stops at the first real question. Going
 * back uses the same automatic choices to find a step that was truly asked. The functions at the
 * end run that chain for a single row, to tell whether choosing it opens another question.
 */
import type { ClockEventAction } from '#/core/api/schema.generated';
import { getOnlyElement } from '#/core/utils/lists';
import { mapStatesToActions } from './mapStatesToActions';
import {
  autoSelectJob,
  autoSelectLocation,
  CollectedInformation,
  type FlowAction,
  getAutoSelectablePositions,
  getEmployeesWithValidPositions,
  goBackToChoice,
  type StepOf,
  selectPosition,
  stepsOfWork,
  takeOverEmployeeWork,
} from './selection';
import type { EmployeeServerData } from './serverData';

/**
 * Leaves out the steps for substitutes, which the shared selection types also contain.
 */
export type EmployeeFlowState = StepOf<
  'none' | 'selectingEmployee' | 'selectingPosition' | 'selectingJob' | 'selectingLocation' | 'employee'
>;
export type EmployeeFlowAction = Exclude<
  FlowAction,
  { type: 'selectSub' | 'selectAssignment' | 'selectOrgAssignment' }
>;

type OfAction = Pick<StepOf<'selectingEmployee'>, 'action'>;
type OfMember = Pick<StepOf<'selectingPosition'>, 'action' | 'employeeId'>;
type OfPosition = Pick<StepOf<'selectingJob'>, 'action' | 'employeeId' | 'positionId'>;

export const getValidEmployees = ({ userData, currentClock }: EmployeeServerData, action: ClockEventAction) =>
  getEmployeesWithValidPositions(userData.employees, action, currentClock.checkInState, currentClock.statuses);

/**
 * Undefined when there is no sole candidate, which the reducer takes as a sign to ask.
 */
export const autoSelectEmployee = (serverData: EmployeeServerData, { action }: OfAction) =>
  getOnlyElement(getValidEmployees(serverData, action))?.id;

export const autoSelectPosition = (serverData: EmployeeServerData, step: OfMember) =>
  getOnlyElement(getAutoSelectablePositions(serverData, step));

/**
 * Returns the position step if it needs an answer. A sole position goes on through selectPosition,
 * so one tap on a member may pass several steps.
 */
function selectEmployee(serverData: EmployeeServerData, { action }: OfAction, employeeId: string): EmployeeFlowState {
  const next = CollectedInformation.selectingPosition({ action, employeeId });
  const position = autoSelectPosition(serverData, next);
  return position ? selectPosition(serverData, next, position.id) : next;
}

/**
 * Finds the step to return to from the server data, as no history is kept in the state.
 */
function goBack(serverData: EmployeeServerData, step: Exclude<EmployeeFlowState, { type: 'none' }>) {
  // A complete step that can be taken over from running work was not chosen by the person, so
  // going back leaves the flow instead of opening a list. The unfinished steps do not need this
  // test, because running work skips them.
  if (step.type === 'employee' && takeOverEmployeeWork(serverData, step.action)) return CollectedInformation.none();
  // Tells for an earlier step whether it fills itself in. Besides the membership step, only the
  // position step can arrive here, which is why two cases are enough.
  const before = goBackToChoice(serverData, step, (one) =>
    one.type === 'selectingEmployee'
      ? autoSelectEmployee(serverData, one) !== undefined
      : autoSelectPosition(serverData, one) !== undefined,
  );
  // The shared helper is typed for the steps of substitutes as well; starting from an employee's
  // step, the way back stays among those of this flow.
  return before as EmployeeFlowState;
}

export const employeeFlowReducer = mapStatesToActions<EmployeeFlowState, EmployeeFlowAction>()({
  none: ['selectAction'],
  selectingEmployee: ['selectEmployee', 'goBack'],
  selectingPosition: ['selectPosition', 'goBack'],
  selectingJob: ['selectJob', 'goBack'],
  selectingLocation: ['selectLocation', 'goBack'],
  employee: ['goBack'],
}).makeReducer<EmployeeServerData>({
  none: {
    selectAction(_, { payload: action }, serverData) {
      // Comes first so that ending work or taking a break applies to what is running, not to a
      // newly chosen position.
      const runningWork = takeOverEmployeeWork(serverData, action);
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
    goBack: (step, _, serverData) => goBack(serverData, step),
  },
  ...stepsOfWork(goBack),
});

// Whether a row of the selection pages leads to another choice.

export function employeeHasMoreInfo(serverData: EmployeeServerData, { action }: OfAction, employeeId: string) {
  // Carries just the fields that the automatic choices read, so no step has to be created for a
  // row that is merely drawn.
  const next = { action, employeeId };
  const position = autoSelectPosition(serverData, next);
  // No sole position means that the person must choose one, hence true. With one, the answer
  // depends on its jobs.
  return position ? positionHasMoreInfo(serverData, next, position.id) : true;
}

/**
 * Goes one level further down: a position with two jobs to choose from gives true, while one with
 * a single job and a single location gives false, as choosing it completes the flow.
 */
export function positionHasMoreInfo(serverData: EmployeeServerData, step: OfMember, positionId: string) {
  const next = { ...step, positionId };
  const jobId = autoSelectJob(serverData, next);
  return jobId ? jobHasMoreInfo(serverData, next, jobId) : true;
}

/** Every job of a position is done at all its locations. */
export const jobHasMoreInfo = (serverData: EmployeeServerData, step: OfPosition, _jobId: string) =>
  autoSelectLocation(serverData, step) === undefined;
