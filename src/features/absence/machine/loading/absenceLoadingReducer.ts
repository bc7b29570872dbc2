/*
 * Runs the loading of an absence form and keeps its data current afterwards. While loading,
 * absenceLoadingReducer passes an action to the create or edit loader, and lift wraps what comes
 * back, so that callers deal with one state and one action type. absenceLoadedReducer serves the
 * time after that: it works on the finished AbsenceServerData and takes in later answers about the
 * absence or another school year. promoteAbsenceCreateToEdit starts the watch for a newly saved
 * absence, whose answers then arrive as edit actions.
 */
import type { SchoolYear } from '#/core/organisation/SchoolYear';
import { AppCmd } from '#/core/store/appCmd';
import { commandOf, type Reduced, stateOf, withCommand } from '#/core/store/commandLoop/withCommand';
import type { AbsenceV2ReducerContext } from '#/core/store/rootState';
import { type AbsenceReturn, GetAdditionalDataForAbsenceCreate } from '../../operations.generated';
import { reuseEqualParts } from '../foundations/reuseEqualParts';
import { AbsenceLoadingResult } from './AbsenceLoadingResult';
import { AbsenceLoadingAction, AbsenceLoadingState } from './AbsenceLoadingState';
import type { AbsenceLoadingParameters, AbsenceServerData } from './AbsenceServerData';
import { absenceWatchCmd } from './absenceWatchCmd';
import * as createLoader from './createLoader';
import * as editLoader from './editLoader';
import { type ParsedAbsence, parseAbsence } from './parseAbsence';
import { readAdditionalData } from './readAdditionalData';

type Context = Pick<AbsenceV2ReducerContext, 'schoolYears'>;
type Loading = Reduced<AbsenceLoadingResult<AbsenceLoadingState, AbsenceServerData>, AbsenceLoadingAction>;

/** Both loaders look alike from outside. */
const lift =
  <State, Action extends { type: string }>(
    liftState: (state: State) => AbsenceLoadingState,
    liftAction: (action: Action) => AbsenceLoadingAction,
  ) =>
  (loop: Reduced<AbsenceLoadingResult<State, AbsenceServerData>, Action>): Loading => {
    const result = stateOf(loop);
    // Only a waiting state belongs to one loader. Errors and complete results have the same shape
    // for both and pass unwrapped.
    const lifted = result.type === 'inProgress' ? AbsenceLoadingResult.inProgress(liftState(result.payload)) : result;
    // The command needs lifting too: its answers are dispatched as loader actions, and
    // absenceLoadingReducer recognises them only inside createAction or editAction.
    return withCommand(lifted, AppCmd.map(commandOf<typeof result, Action>(loop), liftAction));
  };

const liftCreate = lift(AbsenceLoadingState.create, AbsenceLoadingAction.createAction);
const liftEdit = lift(AbsenceLoadingState.edit, AbsenceLoadingAction.editAction);

/**
 * Creating needs the school years at once, to pick the current one. Editing learns its year from
 * the absence, so its first step takes no context.
 */
export const makeInitialAbsenceLoadingLoop = (parameters: AbsenceLoadingParameters, context: Context): Loading =>
  parameters.type === 'create'
    ? liftCreate(createLoader.makeInitialLoop(parameters.orgId, parameters.employeeId, context))
    : liftEdit(editLoader.makeInitialLoop(parameters.absenceId));

export function absenceLoadingReducer(
  loading: AbsenceLoadingState,
  action: AbsenceLoadingAction,
  context: Context,
): Loading {
  if (loading.type === 'create' && action.type === 'createAction') {
    return liftCreate(createLoader.reducer(loading.state, action.action));
  }
  if (loading.type === 'edit' && action.type === 'editAction') {
    return liftEdit(editLoader.reducer(loading.state, action.action, context));
  }
  // An action for the other loader, or for a loaded form, changes nothing and starts no command.
  return AbsenceLoadingResult.inProgress(loading);
}

type AbsenceAnswer = Pick<ParsedAbsence, 'id' | 'changedUtc'>;

/** An answer can be late: about another absence, or from before the last save. */
const isNewsOf = (known: AbsenceAnswer, answer: AbsenceAnswer) =>
  answer.id === known.id && (answer.changedUtc ?? '') >= (known.changedUtc ?? '');

/** An answer without news leaves the very same record, and with it all that was made from it. */
export function takeAbsence(serverData: AbsenceServerData, answer: AbsenceReturn): AbsenceServerData {
  const absence = reuseEqualParts(serverData.absence, parseAbsence(answer));
  // Handing back the same serverData, not a copy, lets comparisons by reference see that nothing
  // changed.
  return absence === serverData.absence ? serverData : { ...serverData, absence };
}

/** What a loaded form stands on, after a later answer. */
export function absenceLoadedReducer(serverData: AbsenceServerData, action: AbsenceLoadingAction): AbsenceServerData {
  switch (action.type) {
    case 'editAction': {
      const answer = action.action.type === 'loadAbsence' && action.action.payload.absence?.byId;
      // With a known time of T10:00, an answer of T09:00 is dropped and another of T10:00 is
      // taken, so a change that leaves changedUtc alone still gets in. Before the first save there
      // is no absence here, and the answer is ignored.
      return answer && serverData.absence && isNewsOf(serverData.absence, answer)
        ? takeAbsence(serverData, answer)
        : serverData;
    }
    case 'loadNewSchoolYear': {
      const { data, schoolYearId } = action;
      const additional = readAdditionalData(data);
      // Guards against an answer for an employee whose form is no longer open. An answer without
      // an employee fails the same test.
      if (additional?.employee.id !== serverData.employee.id) return serverData;
      // The absence comes last, so the one already known survives the change of year.
      return { schoolYearId, orgId: additional.employee.orgId, ...additional, absence: serverData.absence };
    }
    default:
      return serverData;
  }
}

/** Asks for the reasons and balances of another school year. */
export const updateSchoolYearCmd = (
  { id: schoolYearId, startDate: fromDate, endDate: toDate }: SchoolYear,
  { orgId, employee }: AbsenceServerData,
): AppCmd<AbsenceLoadingAction> =>
  AppCmd.queryOnce(GetAdditionalDataForAbsenceCreate, {
    variables: { orgId, employeeId: employee.id, schoolYearId, fromDate, toDate },
    fetchPolicy: 'no-cache',
    successActionCreator: (data) => AbsenceLoadingAction.loadNewSchoolYear({ data, schoolYearId }),
    failActionCreator: () => AbsenceLoadingAction.loadNewSchoolYearFailed(),
  });

/** The server needs a moment until it can be asked for an absence that was just created. */
const watchDelayMs = 2000;

/**
 * The absence must enter the data at once: without it absenceLoadedReducer would ignore whatever
 * the delayed watch brings.
 */
export const promoteAbsenceCreateToEdit = (
  serverData: AbsenceServerData,
  absence: ParsedAbsence,
): Reduced<AbsenceServerData, AbsenceLoadingAction> =>
  withCommand(
    { ...serverData, absence },
    AppCmd.setTimeout(AppCmd.map(absenceWatchCmd(absence.id), AbsenceLoadingAction.editAction), watchDelayMs, {
      scheduledActionCreator: AbsenceLoadingAction.setWatchTimeoutId,
    }),
  );
