/*
 * Runs an absence form as a state machine: it waits for parameters, loads, holds the open form,
 * saves it and lets it go. reduce handles the steps that move between states. The others pass
 * through takeAnswer to the reducer of the loader, calendar, form or save, and putBack fits the
 * result into the state. Commands travel with the state, and their results return as actions
 * marked with the opening they belong to. Each load makes a new opening, so results of an earlier
 * one can be told apart and dropped.
 */
import type { FeatureFlag } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { RESET_ACTING_USER_ID, SET_ACTING_USER_ID } from '#/core/store/actions';
import { AppCmd } from '#/core/store/appCmd';
import { commandOf, type Reduced, stateOf, withCommand } from '#/core/store/commandLoop/withCommand';
import type { AbsenceV2ReducerContext } from '#/core/store/rootState';
import { descope, isVariantOf } from '#/core/store/scopedVariant';
import { rememberLast } from '#/core/utils/remember';
import type { AbsenceFormContext } from './AbsenceFormContext';
import { AbsenceV2Action } from './AbsenceV2Action';
import type {
  AbsenceOpening,
  AbsenceV2State,
  LoadedAbsenceV2State,
  OpenAbsenceV2State,
  ReadyToClearAbsenceV2State,
} from './AbsenceV2State';
import type { AbsenceV2UIAction, AbsenceV2UIState } from './calendar/AbsenceV2UIState';
import { absenceV2UICleanupCmd, absenceV2UIReducer, makeInitialAbsenceV2UILoop } from './calendar/absenceV2UIReducer';
import type { AbsenceForm, AbsenceV2FormAction } from './form/AbsenceForm';
import { absenceFormIsDirty } from './form/absenceFormIsDirty';
import {
  absenceFormCleanupCmd,
  absenceFormReducer,
  emptyAbsenceForm,
  getAddedFirstDay,
  refreshAbsenceForm,
} from './form/absenceFormReducer';
import { getDaysContext } from './form/getDaysContext';
import { dateStr } from './foundations/dateStr';
import { getFormContext } from './getFormContext';
import type { AbsenceLoadingResult } from './loading/AbsenceLoadingResult';
import type { AbsenceLoadingAction, AbsenceLoadingState } from './loading/AbsenceLoadingState';
import type { AbsenceLoadingParameters, AbsenceServerData } from './loading/AbsenceServerData';
import {
  absenceLoadedReducer,
  absenceLoadingReducer,
  makeInitialAbsenceLoadingLoop,
  promoteAbsenceCreateToEdit,
  updateSchoolYearCmd,
} from './loading/absenceLoadingReducer';
import { absenceTag } from './loading/absenceWatchCmd';
import { findSchoolYear } from './loading/findSchoolYear';
import { parseAbsence } from './loading/parseAbsence';
import type { AbsenceV2MutationAction } from './saving/AbsenceV2MutationState';
import { absenceV2MutationReducer, absenceV2StartMutation } from './saving/absenceV2MutationReducer';
import { MutationPayload } from './saving/MutationPayload';

type Context = AbsenceV2ReducerContext;
type Loop<State = AbsenceV2State> = Reduced<State, AbsenceV2Action>;
type Step = ReturnType<typeof descope<AbsenceV2Action>>;
type Answer = Extract<Step, { opening?: AbsenceOpening }>;

const initialState: AbsenceV2State = { type: 'waitingForParameters' };
const isEngineAction = isVariantOf(AbsenceV2Action);

/** The whole life of one absence's form, from the question which one to open until it is saved, deleted or left. */
export function absenceV2Reducer(
  state: AbsenceV2State = initialState,
  action: AbsenceV2Action | { type: string },
  context: Context,
): Loop {
  // Until the interface type is known nothing is handled, not even a change of the acting user.
  if (!context.interfaceType) return state;
  if (action.type === SET_ACTING_USER_ID || action.type === RESET_ACTING_USER_ID) return leave(state);
  if (isEngineAction(action)) return reduce(state, descope(action), context);
  // At the app's start a form may be opened before the school years are there.
  const hasNewYears = state.type === 'loadingFailed' && state.schoolYears !== context.schoolYears;
  // A failed load keeps the schoolYears record it was tried with. Another record in the context
  // starts one more try, and if that fails too the newer record is kept, so unrelated actions
  // don't repeat it.
  return hasNewYears ? load(state, state.opening.parameters, context) : state;
}

function reduce(state: AbsenceV2State, step: Step, context: Context): Loop {
  switch (step.type) {
    case 'userChangedRole':
      return leave(state);
    case 'userRequestedReset':
      // Nothing is cleaned up yet: the form is carried along as previous, because only the
      // parameters that follow tell whether it has to be asked about. A second request keeps it,
      // as openFormOf finds previous too.
      return { type: 'waitingForParameters', employeeId: step.employeeId, previous: openFormOf(state) };
    case 'reactProvidedParameters':
      return state.type === 'waitingForParameters' ? takeParameters(state, step.payload, context) : state;
    case 'navigationFinishedReset':
      // The load waits for this step, so that navigation has finished its reset before a new form
      // appears.
      return state.type === 'waitingForReset' ? load(state, state.parameters, context) : state;
    case 'userRetriedLoading':
      return state.type === 'loadingFailed' ? load(state, state.opening.parameters, context) : state;
    case 'userPressedSave':
      // The form must already have worked out a valid payload; without one the press does nothing.
      return state.type === 'loaded' && state.form.mutationPayload?.type === 'success'
        ? startMutation(state, state.form.mutationPayload.value)
        : state;
    case 'userPressedDelete':
      return state.type === 'loaded' && state.serverData.absence?.id
        ? startMutation(state, MutationPayload.delete({ absenceId: state.serverData.absence.id }))
        : state;
    case 'userConfirmedClear':
      return state.type === 'readyToClear' ? reset(state, state.newParameters) : state;
    case 'userCancelledClear':
      return state.type === 'readyToClear' ? openAgain(state) : state;
    default:
      return takeAnswer(state, step, context);
  }
}

/**
 * Returns to initialState itself, so a previous form and waiting parameters are dropped without a
 * prompt.
 */
const leave = (state: AbsenceV2State): Loop => withCommand(initialState, cleanupCmd(state));

const reset = (state: AbsenceV2State, parameters: AbsenceLoadingParameters): Loop =>
  withCommand({ type: 'waitingForReset', parameters }, cleanupCmd(state));

/** Stops what a form left running. */
export function cleanupCmd(state: AbsenceV2State): AppCmd<never> {
  // The watch is stopped in any state, since its tag is enough to find it. The calendar, the form
  // and the timer can only be stopped through the open form that knows them.
  const open = openFormOf(state);
  const watchTimeoutId = open?.serverData.watchTimeoutId;
  return AppCmd.list([
    AppCmd.stopWatchTag(absenceTag),
    open ? absenceV2UICleanupCmd(open.ui) : AppCmd.none,
    open ? absenceFormCleanupCmd(open.form) : AppCmd.none,
    watchTimeoutId === undefined ? AppCmd.none : AppCmd.clearTimeout(watchTimeoutId),
  ]);
}

/** The form that the state holds, also while another absence is asked for. */
function openFormOf(state: AbsenceV2State): OpenAbsenceV2State | undefined {
  switch (state.type) {
    case 'loaded':
    case 'saving':
      return state;
    case 'readyToClear':
      return openAgain(state);
    case 'waitingForParameters':
      return state.previous;
    default:
      return undefined;
  }
}

/**
 * Takes newParameters off again and restores the type from before the prompt. An idle mutation has
 * no type, so one that has a type means that the form was saving.
 */
const openAgain = ({ newParameters, mutation, ...form }: ReadyToClearAbsenceV2State): OpenAbsenceV2State =>
  mutation.type ? { ...form, type: 'saving', mutation } : { ...form, type: 'loaded', mutation };

function takeParameters(
  state: Extract<AbsenceV2State, { type: 'waitingForParameters' }>,
  newParameters: AbsenceLoadingParameters,
  context: Context,
): Loop {
  const { previous } = state;
  // A form with unsaved changes is kept whole beside the new parameters until the user confirms or
  // cancels. Without one the reset follows at once, and its cleanup still reaches the previous
  // form through the state.
  return previous && shouldPromptBeforeClear(previous, context, newParameters)
    ? { ...previous, type: 'readyToClear', newParameters }
    : reset(state, newParameters);
}

/** Whether another absence would take the place of changes that aren't saved. */
export function shouldPromptBeforeClear(
  { form, serverData, ui }: OpenAbsenceV2State,
  context: Context,
  newParameters: AbsenceLoadingParameters,
) {
  const { absence } = serverData;
  if (newParameters.type === 'edit' && newParameters.absenceId === absence?.id) return false;
  const formContext = formContextOf({ serverData, ui }, context);
  const daysContext = { ...getDaysContext(form, formContext), projectedAbsence: form.projectedAbsence };
  return absenceFormIsDirty(form, daysContext, absence?.vacancies, formContext.defaultAllowSubToAcceptPart);
}

/**
 * One shared list, since a new [] on each call would look like a changed argument to the
 * remembered function.
 */
const noFeatures: readonly FeatureFlag[] = [];
const rememberedFormContext = rememberLast(getFormContext);

/** The same record until something changes that it is made of: what was checked with it counts as long. */
function formContextOf({ serverData, ui }: Pick<LoadedAbsenceV2State, 'serverData' | 'ui'>, context: Context) {
  const { interfaceType, user, userAccess } = context;
  // A user can belong to several organizations; the flags are taken from the one that the loaded
  // data belongs to.
  const orgUser = user.user?.orgUsers?.find((one) => one?.orgId === serverData.orgId);
  return rememberedFormContext(
    serverData,
    ui.scheduleDateLookup,
    userAccess,
    interfaceType,
    orgUser?.organization?.config?.featureFlags ?? noFeatures,
    interfaceType === UserInterfaceType.ADMIN_TYPE ? 'admin' : 'employee',
  );
}

const load = (state: AbsenceV2State, parameters: AbsenceLoadingParameters, context: Context): Loop => {
  // A new record each time: an answer to an earlier try belongs to that one.
  const opening = { parameters };
  // The loader has no earlier state here. If it fails at once, loadingFailed holds no state
  // either, and takeAnswer then ignores loader steps until a new try.
  const loading = handleLoadingResult(opening, undefined, makeInitialAbsenceLoadingLoop(parameters, context), context);
  return withCommand(
    stateOf(loading),
    AppCmd.list([cleanupCmd(state), commandOf<AbsenceV2State, AbsenceV2Action>(loading)]),
  );
};

/** `before` is how far the loader was. */
export function handleLoadingResult(
  opening: AbsenceOpening,
  before: AbsenceLoadingState | undefined,
  loop: Reduced<AbsenceLoadingResult<AbsenceLoadingState, AbsenceServerData>, AbsenceLoadingAction>,
  context: Context,
): Loop {
  const result = stateOf(loop);
  const cmd = AppCmd.map(commandOf<typeof result, AbsenceLoadingAction>(loop), (payload) =>
    AbsenceV2Action.loadingAction(payload, opening),
  );
  switch (result.type) {
    case 'error':
      // Keeping before lets a loader step that arrives after the failure go on from there, and
      // perhaps still complete the load.
      return { type: 'loadingFailed', opening, state: before, error: result.payload, schoolYears: context.schoolYears };
    case 'inProgress':
      return withCommand({ type: 'loading', opening, state: result.payload }, cmd);
    case 'complete': {
      const serverData = result.payload;
      // The calendar has to be made before the form, because the form's context is built from its
      // scheduleDateLookup.
      const uiLoop = makeInitialAbsenceV2UILoop(
        [dateStr.serialize(context.timestamp)],
        serverData.employee.id,
        serverData.initialEmployeeSchedule?.data,
      );
      const ui = stateOf(uiLoop);
      const form = emptyAbsenceForm(formContextOf({ serverData, ui }, context));
      const uiCmd = AppCmd.map(commandOf<AbsenceV2UIState, AbsenceV2UIAction>(uiLoop), (payload) =>
        AbsenceV2Action.uiAction(payload, opening),
      );
      return withCommand({ type: 'loaded', opening, serverData, ui, form, mutation: {} }, AppCmd.list([cmd, uiCmd]));
    }
  }
}

function startMutation(state: LoadedAbsenceV2State, payload: MutationPayload): Loop {
  // The server's answer is marked with this opening, so it still reaches the form when a clear
  // prompt has come up meanwhile, and is dropped once another form has been loaded.
  const { opening } = state;
  const { state: mutation, cmd } = absenceV2StartMutation(state.mutation, payload);
  return withCommand(
    { ...state, type: 'saving', mutation },
    AppCmd.map(cmd, (answer) => AbsenceV2Action.mutationAction(answer, opening)),
  );
}

/**
 * Steps of the loader, the calendar, the form and the save. What people do counts only on the page that shows it. What
 * the server answers counts as long as its form is held: it was done, and would be missing afterwards.
 */
function takeAnswer(state: AbsenceV2State, step: Answer, context: Context): Loop {
  if (state.type === 'loading' || state.type === 'loadingFailed') {
    // Before a form is there only the loader's steps count, and only those of the current try.
    if (step.type !== 'loadingAction' || isLate(step, state.opening) || !state.state) return state;
    const loop = absenceLoadingReducer(state.state, step.payload, context);
    return handleLoadingResult(state.opening, state.state, loop, context);
  }
  const open = openFormOf(state);
  if (!open || isLate(step, open.opening)) return state;
  const isOnPage = state.type === 'loaded' || (state.type === 'saving' && step.type === 'mutationAction');
  // A step without an opening comes from the page and counts while the form is shown there. So a
  // form step from the page is ignored during a save, while one marked with the current opening,
  // as a command's result, gets through.
  if (!step.opening && !isOnPage && step.type !== 'loadingAction') return state;

  const loop = reduceOpenForm(open, step, context);
  const next = stateOf(loop);
  // Reducers hand back the same record for a step that doesn't apply. The comparison is with open
  // rather than state, because openAgain makes a new record for readyToClear.
  if (next === open) return state;
  return withCommand(putBack(state, next), commandOf<typeof next, AbsenceV2Action>(loop));
}

/**
 * Compares identity, not content: two tries for the same absence have equal parameters but
 * different openings. A step without an opening is never late.
 */
const isLate = ({ opening }: Answer, current: AbsenceOpening) => opening !== undefined && opening !== current;

/** What becomes of a state when the form that it holds has changed. */
function putBack(state: AbsenceV2State, form: OpenAbsenceV2State | { type: 'deleted' }): AbsenceV2State {
  if (state.type === 'waitingForParameters') {
    // Once the form is deleted there is no previous one, so the next parameters are taken without
    // a prompt.
    return { ...state, previous: form.type === 'deleted' ? undefined : form };
  }
  // When the form is on its page, its new state, a deletion included, becomes the whole state.
  if (state.type !== 'readyToClear') return form;
  const { newParameters } = state;
  // The prompt has nothing left to protect after a deletion, so the waiting parameters move on as
  // if it had been confirmed.
  return form.type === 'deleted'
    ? { type: 'waitingForReset', parameters: newParameters }
    : { ...form, type: 'readyToClear', newParameters };
}

type OpenForm = OpenAbsenceV2State | { type: 'deleted' };

function reduceOpenForm(state: OpenAbsenceV2State, step: Answer, context: Context): Loop<OpenForm> {
  const { opening } = state;
  switch (step.type) {
    case 'loadingAction':
      return isWanted(state, step.payload, context)
        ? refresh(state, { serverData: absenceLoadedReducer(state.serverData, step.payload) }, context)
        : state;
    case 'uiAction': {
      const employeeId = state.serverData.employee.id;
      const loop = absenceV2UIReducer(state.ui, step.payload, { employeeId });
      const ui = stateOf(loop);
      const cmd = AppCmd.map(commandOf<AbsenceV2UIState, AbsenceV2UIAction>(loop), (payload) =>
        AbsenceV2Action.uiAction(payload, opening),
      );
      // The step may have changed the schedule dates, which are part of the form's context, so the
      // form is checked again. Commands of both the calendar and the form are passed on.
      const next = refresh(state, { ui }, context);
      return withCommand(stateOf(next), AppCmd.list([cmd, commandOf<OpenForm, AbsenceV2Action>(next)]));
    }
    case 'formAction': {
      const formContext = formContextOf(state, context);
      const loop = absenceFormReducer(state.form, step.payload, formContext);
      const form = stateOf(loop);
      const firstDay = getAddedFirstDay(state.form, step.payload, form, formContext);
      const year = firstDay && findSchoolYear(context.schoolYears, firstDay);
      // If the added first day lies in another school year than the loaded one, that year's data
      // is asked for. The answer returns as a loadingAction, and isWanted compares it with the
      // form as it is by then. The same year, or a day in no known year, asks for nothing.
      const yearCmd =
        year && year.id !== state.serverData.schoolYearId ? updateSchoolYearCmd(year, state.serverData) : AppCmd.none;
      return withCommand(
        { ...state, form },
        AppCmd.list([
          formCmd(loop, opening),
          AppCmd.map(yearCmd, (payload) => AbsenceV2Action.loadingAction(payload, opening)),
        ]),
      );
    }
    case 'mutationAction':
      return state.type === 'saving' ? reduceMutation(state, step.payload, context) : state;
  }
}

const formCmd = (loop: ReturnType<typeof absenceFormReducer>, opening: AbsenceOpening) =>
  AppCmd.map(commandOf<AbsenceForm, AbsenceV2FormAction>(loop), (payload) =>
    AbsenceV2Action.formAction(payload, opening),
  );

/** The reasons of another school year are of use only while the form still starts in it. */
function isWanted(state: OpenAbsenceV2State, action: AbsenceLoadingAction, context: Context) {
  if (action.type !== 'loadNewSchoolYear') return true;
  const [firstDay] = getDaysContext(state.form, formContextOf(state, context)).currentDays;
  // A form without days has no year to compare, so the answer is taken. If the user has moved the
  // first day back to the earlier year while the other was loading, the ids differ and the answer
  // is dropped.
  return !firstDay || findSchoolYear(context.schoolYears, firstDay)?.id === action.schoolYearId;
}

/** Takes what the form stands on, and checks the form against it. */
function refresh(
  state: OpenAbsenceV2State,
  news: Partial<Pick<OpenAbsenceV2State, 'serverData' | 'ui'>>,
  context: Context,
): Loop<OpenForm> {
  const next = { ...state, ...news };
  const [before, after] = [state, next].map((each) => formContextOf(each, context)) as [
    AbsenceFormContext,
    AbsenceFormContext,
  ];
  // The same context means that the form needs no check. next is returned all the same, because
  // the calendar can change in more than its scheduleDateLookup.
  if (before === after) return next;
  const loop = refreshAbsenceForm(state.form, before, after);
  return withCommand({ ...next, form: stateOf(loop) }, formCmd(loop, state.opening));
}

function reduceMutation(
  { mutation, ...state }: Extract<OpenAbsenceV2State, { type: 'saving' }>,
  action: AbsenceV2MutationAction,
  context: Context,
): Loop<OpenForm> {
  const { opening } = state;
  const outcome = absenceV2MutationReducer(mutation, action);

  /** The saved absence is what the form stands on from now on, so nothing is changed any more. */
  const startAnew = (serverData: AbsenceServerData, idle: LoadedAbsenceV2State['mutation']): LoadedAbsenceV2State => ({
    ...state,
    type: 'loaded',
    serverData,
    form: emptyAbsenceForm(formContextOf({ serverData, ui: state.ui }, context)),
    mutation: idle,
  });
  // Taken from the form that is about to be replaced: startAnew puts an empty one in its place,
  // and what the old one left running couldn't be reached through the state any more.
  const formCleanup = absenceFormCleanupCmd(state.form);

  switch (outcome.type) {
    case 'inProgress':
      return withCommand(
        { ...state, mutation: outcome.state },
        AppCmd.map(outcome.cmd ?? AppCmd.none, (answer) => AbsenceV2Action.mutationAction(answer, opening)),
      );
    case 'cancelled':
      // A cancelled save returns to the form with its entries, whereas a completed create or edit
      // empties it.
      return { ...state, type: 'loaded', mutation: outcome.state };
    case 'createComplete': {
      // A create also yields a command, which an edit doesn't. Its results carry the same opening,
      // so they still count for this form.
      const promoted = promoteAbsenceCreateToEdit(state.serverData, parseAbsence(outcome.absence));
      const watchCmd = AppCmd.map(commandOf<AbsenceServerData, AbsenceLoadingAction>(promoted), (payload) =>
        AbsenceV2Action.loadingAction(payload, opening),
      );
      return withCommand(startAnew(stateOf(promoted), outcome.state), AppCmd.list([formCleanup, watchCmd]));
    }
    case 'editComplete': {
      const serverData = { ...state.serverData, absence: parseAbsence(outcome.absence) };
      return withCommand(startAnew(serverData, outcome.state), formCleanup);
    }
    case 'deleteComplete':
      // The mutation was split off in the parameters and is put back here, because cleanupCmd
      // takes a whole state. The deleted state no longer holds a form, so this is the last chance
      // to stop its calendar, form and timer.
      return withCommand({ type: 'deleted' }, cleanupCmd({ ...state, mutation }));
  }
}
