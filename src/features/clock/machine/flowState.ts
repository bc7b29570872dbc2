/*
 * Joins the server data of a person with the choices made so far, and sends each action to the
 * flow for that kind of person. After every step the resolve functions look at the result: a
 * finished flow moves into one of the two complete states, anything else stays with its kind. From
 * a complete state only goBack leads out, through the same reducer that completed it. New server
 * data enters through flowStateFromServerData, which always gives a state that is still choosing.
 */
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import { type EmployeeAndSubstituteFlowState, employeeAndSubstituteFlowReducer } from './employeeAndSubstituteFlow';
import { type EmployeeFlowState, employeeFlowReducer } from './employeeFlow';
import type { KindOf } from './mapStatesToActions';
import { CollectedInformation, type FlowAction, type StepOf } from './selection';
import type { CompletedServerData, EmployeeServerData, ServerDataOf } from './serverData';
import { type SubstituteFlowState, substituteFlowReducer } from './substituteFlow';

/**
 * Takes the finished steps out of a flow, so that a complete choice can be held only by the
 * complete states.
 */
type Unfinished<Step> = Exclude<Step, { type: 'employee' | 'substitute' }>;

/** What the server knows of a person, with the choices that the person has made on it. */
export type FlowState = VariantOf<typeof FlowState>;
export const FlowState = variant({
  employee: fields<{ serverData: ServerDataOf<'employee'>; flow: Unfinished<EmployeeFlowState> }>(),
  employeeAndSubstitute: fields<{
    serverData: ServerDataOf<'employeeAndSubstitute'>;
    flow: Unfinished<EmployeeAndSubstituteFlowState>;
  }>(),
  idleSubstitute: fields<{ serverData: ServerDataOf<'idleSubstitute'> }>(),
  activeSubstitute: fields<{ serverData: ServerDataOf<'activeSubstitute'>; flow: Unfinished<SubstituteFlowState> }>(),
  completeEmployee: fields<{ serverData: EmployeeServerData; flow: StepOf<'employee'> }>(),
  completeSubstitute: fields<{
    /**
     * Both kinds of person can end with an assignment, so the server data keeps its own type,
     * which later decides the way back.
     */
    serverData: ServerDataOf<'employeeAndSubstitute' | 'activeSubstitute'>;
    flow: StepOf<'substitute'>;
  }>(),
});

export type CompleteFlowState = KindOf<FlowState, 'completeEmployee' | 'completeSubstitute'>;
export type ChoosingFlowState = Exclude<FlowState, CompleteFlowState>;

/** A selection under way goes on as long as the person is of the same kind. */
export function flowStateFromServerData(serverData: CompletedServerData, previous?: FlowState): ChoosingFlowState {
  const none = CollectedInformation.none();
  switch (serverData.type) {
    case 'employee':
      return FlowState.employee({ serverData, flow: previous?.type === 'employee' ? previous.flow : none });
    case 'employeeAndSubstitute':
      return FlowState.employeeAndSubstitute({
        serverData,
        flow: previous?.type === 'employeeAndSubstitute' ? previous.flow : none,
      });
    case 'idleSubstitute':
      // Has no flow, as an idle substitute has nothing to choose.
      return FlowState.idleSubstitute({ serverData });
    case 'activeSubstitute':
      return FlowState.activeSubstitute({
        serverData,
        flow: previous?.type === 'activeSubstitute' ? previous.flow : none,
      });
  }
}

/**
 * Runs one step and sorts the result. Narrowing on the flow type is also what lets the compiler
 * accept it as finished or unfinished.
 */
function resolveEmployee(serverData: ServerDataOf<'employee'>, step: EmployeeFlowState, action: FlowAction): FlowState {
  const flow = employeeFlowReducer(step, action, serverData);
  return flow.type === 'employee'
    ? FlowState.completeEmployee({ serverData, flow })
    : FlowState.employee({ serverData, flow });
}

/**
 * The one flow with two possible ends, as an employee or as a substitute, so both are tested
 * before it counts as still choosing.
 */
function resolveEmployeeAndSubstitute(
  serverData: ServerDataOf<'employeeAndSubstitute'>,
  step: EmployeeAndSubstituteFlowState,
  action: FlowAction,
): FlowState {
  const flow = employeeAndSubstituteFlowReducer(step, action, serverData);
  if (flow.type === 'employee') return FlowState.completeEmployee({ serverData, flow });
  if (flow.type === 'substitute') return FlowState.completeSubstitute({ serverData, flow });
  return FlowState.employeeAndSubstitute({ serverData, flow });
}

function resolveSubstitute(
  serverData: ServerDataOf<'activeSubstitute'>,
  step: SubstituteFlowState,
  action: FlowAction,
): FlowState {
  const flow = substituteFlowReducer(step, action, serverData);
  return flow.type === 'substitute'
    ? FlowState.completeSubstitute({ serverData, flow })
    : FlowState.activeSubstitute({ serverData, flow });
}

/**
 * Pure, and complete over the state types: an action that does not apply returns the same state
 * object where this function itself turns it away.
 */
export function flowReducer(state: FlowState, action: FlowAction): FlowState {
  switch (state.type) {
    case 'employee':
      return resolveEmployee(state.serverData, state.flow, action);
    case 'employeeAndSubstitute':
      return resolveEmployeeAndSubstitute(state.serverData, state.flow, action);
    case 'activeSubstitute':
      return resolveSubstitute(state.serverData, state.flow, action);
    case 'idleSubstitute':
      return state;
    case 'completeEmployee':
      // A finished choice stands until the person goes back; a late selectJob, for example,
      // changes nothing.
      if (action.type !== 'goBack') return state;
      // Somebody who is both may also finish as an employee. The type of the server data therefore
      // picks the reducer, as the pure employee flow does not know the substitute steps that going
      // back may lead to.
      return state.serverData.type === 'employee'
        ? resolveEmployee(state.serverData, state.flow, action)
        : resolveEmployeeAndSubstitute(state.serverData, state.flow, action);
    case 'completeSubstitute':
      if (action.type !== 'goBack') return state;
      // An assignment can come from either flow that knows substitutes, and going back has to use
      // the one it came from to find the right earlier step.
      return state.serverData.type === 'activeSubstitute'
        ? resolveSubstitute(state.serverData, state.flow, action)
        : resolveEmployeeAndSubstitute(state.serverData, state.flow, action);
  }
}
