/*
 * Settles which assignment a substitute's clock action belongs to. Choosing an action leads
 * straight to the substitute step if one assignment can be settled on without asking, and
 * otherwise to a step in which the person selects it. Going back works out that choice again from
 * the server data instead of remembering it, so both directions follow the same rule.
 */
import type { ClockEventAction } from '#/core/api/schema.generated';
import { getOnlyElement } from '#/core/utils/lists';
import { mapStatesToActions } from './mapStatesToActions';
import {
  autoFillCurrentAssignment,
  CollectedInformation,
  type FlowAction,
  getPossibleAssignments,
  isBreak,
  type StepOf,
} from './selection';
import type { ServerDataOf } from './serverData';

export type SubstituteFlowState = StepOf<'none' | 'selectingAssignment' | 'substitute'>;
export type SubstituteFlowAction = Extract<FlowAction, { type: 'selectAction' | 'selectAssignment' | 'goBack' }>;

type SubstituteData = ServerDataOf<'activeSubstitute'>;

/**
 * A list from getPossibleAssignments wins even when it is empty, since an empty array is truthy.
 * In the fallback, a break drops the assignments whose substitute has hideBreaks set; one whose
 * employeeId isn't among the substitutes stays.
 */
export function getValidAssignments(serverData: SubstituteData, action: ClockEventAction) {
  const possible = getPossibleAssignments(serverData, action);
  if (possible) return possible;
  const { currentAssignments, substitutes } = serverData.userData.substituteInfo;
  return isBreak(action)
    ? currentAssignments.filter(({ employeeId }) => !substitutes.byId[employeeId]?.hideBreaks)
    : currentAssignments;
}

export const autoSelectAssignment = (serverData: SubstituteData, action: ClockEventAction) =>
  getOnlyElement(getValidAssignments(serverData, action));

export const selectVacancyDetailId = (
  { action }: Pick<StepOf<'selectingAssignment'>, 'action'>,
  employeeId: string,
  vacancyDetailId?: string,
) => CollectedInformation.substitute({ action, employeeId, vacancyDetailId, displayToUser: true });

/** The running work, or the only assignment that there is. */
const getOwnChoice = (serverData: SubstituteData, action: ClockEventAction) =>
  autoFillCurrentAssignment(serverData, action) ?? autoSelectAssignment(serverData, action);

export const substituteFlowReducer = mapStatesToActions<SubstituteFlowState, SubstituteFlowAction>()({
  none: ['selectAction'],
  selectingAssignment: ['selectAssignment', 'goBack'],
  substitute: ['goBack'],
}).makeReducer<SubstituteData>({
  none: {
    // With a choice, the start step merely carries the action into selectVacancyDetailId and never
    // becomes the state itself.
    selectAction(_, { payload: action }, serverData) {
      const start = CollectedInformation.selectingAssignment({ action });
      const choice = getOwnChoice(serverData, action);
      return choice ? selectVacancyDetailId(start, choice.employeeId, choice.vacancyDetailId) : start;
    },
  },
  selectingAssignment: {
    selectAssignment: (step, { employeeId, vacancyDetailId }) =>
      selectVacancyDetailId(step, employeeId, vacancyDetailId),
    goBack: () => CollectedInformation.none(),
  },
  // Where the choice makes itself, selectingAssignment was skipped on the way in. Going back to it
  // would only ask for what is already settled, so the flow ends at none.
  substitute: ({ action }, _, serverData) =>
    getOwnChoice(serverData, action)
      ? CollectedInformation.none()
      : CollectedInformation.selectingAssignment({ action }),
});
