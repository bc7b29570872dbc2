/*
 * Moves an open absence form on by one step and gathers the commands that follow from it. News
 * from the server and from the calendar goes through `refresh`, which checks the form again if its
 * context has changed. Steps of the form itself can ask for the data of another school year, whose
 * answer comes back as a loading step. Steps of a save count only while the state is `saving`;
 * they keep the form, start it anew or end in a deleted state. Commands of the parts are wrapped
 * with the `opening`, which their answers then carry.
 */
import { AppCmd } from '#/core/store/appCmd';
import { commandOf, type Reduced, stateOf, withCommand } from '#/core/store/commandLoop/withCommand';
import type { AbsenceV2ReducerContext } from '#/core/store/rootState';
import type { descope } from '#/core/store/scopedVariant';
import { AbsenceV2Action } from './AbsenceV2Action';
import type { AbsenceOpening, DeletedAbsenceV2State, LoadedAbsenceV2State, OpenAbsenceV2State } from './AbsenceV2State';
import type { AbsenceV2UIAction, AbsenceV2UIState } from './calendar/AbsenceV2UIState';
import { absenceV2UICleanupCmd, absenceV2UIReducer } from './calendar/absenceV2UIReducer';
import type { AbsenceForm, AbsenceV2FormAction } from './form/AbsenceForm';
import {
  absenceFormCleanupCmd,
  absenceFormReducer,
  getAddedFirstDay,
  refreshAbsenceForm,
} from './form/absenceFormReducer';
import { getDaysContext } from './form/getDaysContext';
import { formContextOf, freshForm } from './formContextOf';
import type { AbsenceLoadingAction } from './loading/AbsenceLoadingState';
import type { AbsenceServerData } from './loading/AbsenceServerData';
import {
  absenceLoadedReducer,
  promoteAbsenceCreateToEdit,
  takeAbsence,
  updateSchoolYearCmd,
} from './loading/absenceLoadingReducer';
import { absenceTag } from './loading/absenceWatchCmd';
import { findSchoolYear } from './loading/findSchoolYear';
import { parseAbsence } from './loading/parseAbsence';
import type { AbsenceV2MutationAction } from './saving/AbsenceV2MutationState';
import { absenceV2MutationReducer } from './saving/absenceV2MutationReducer';

type Context = AbsenceV2ReducerContext;
type Loop<State> = Reduced<State, AbsenceV2Action>;

/** The steps that a part of the machine takes, and that its answers take. */
export type PartStep = Extract<ReturnType<typeof descope<AbsenceV2Action>>, { opening?: AbsenceOpening }>;

/** What is left of an open form after a step. */
export type OpenForm = OpenAbsenceV2State | DeletedAbsenceV2State;

/** One step of a form that is open: of what it stands on, of its calendar, of the form itself or of its save. */
export function reduceOpenForm(state: OpenAbsenceV2State, step: PartStep, context: Context): Loop<OpenForm> {
  const { opening } = state;
  switch (step.type) {
    case 'loadingAction':
      // The id is kept for `openFormCleanupCmd`, which clears the timeout. The form doesn't depend
      // on it, so no refresh is needed.
      if (step.payload.type === 'setWatchTimeoutId') return { ...state, watchTimeoutId: step.payload.payload };
      return isWanted(state, step.payload, context)
        ? refresh(state, { serverData: absenceLoadedReducer(state.serverData, step.payload) }, context)
        : state;
    case 'uiAction': {
      const employeeId = state.serverData.employee.id;
      // The calendar's reducer returns a state and a command. The new state goes through
      // `refresh`, since the form's context is built from the calendar as well.
      const loop = absenceV2UIReducer(state.ui, step.payload, { employeeId });
      const ui = stateOf(loop);
      const cmd = AppCmd.map(commandOf<AbsenceV2UIState, AbsenceV2UIAction>(loop), (payload) =>
        AbsenceV2Action.uiAction(payload, opening),
      );
      const next = refresh(state, { ui }, context);
      // `refresh` knows nothing of the calendar's command, so both are joined here. Returning
      // `next` alone would lose what the calendar asked for.
      return withCommand(stateOf(next), AppCmd.list([cmd, commandOf<OpenForm, AbsenceV2Action>(next)]));
    }
    case 'formAction': {
      const formContext = formContextOf(state, context);
      const loop = absenceFormReducer(state.form, step.payload, formContext);
      const form = stateOf(loop);
      // Needs the form both before and after the step, to tell whether this very step added a
      // first day.
      const firstDay = getAddedFirstDay(state.form, step.payload, form, formContext);
      const year = firstDay && findSchoolYear(context.schoolYears, firstDay);
      // Data is asked for only when the added day lies in another school year than the loaded one.
      // If no day was added or no year has it, nothing is asked.
      const yearCmd =
        year && year.id !== state.serverData.schoolYearId ? updateSchoolYearCmd(year, state.serverData) : AppCmd.none;
      // The form changes at once and does not wait for the other year. That answer arrives as a
      // loading step and passes `isWanted` first.
      return withCommand(
        { ...state, form },
        AppCmd.list([
          formCmd(loop, opening),
          AppCmd.map(yearCmd, (payload) => AbsenceV2Action.loadingAction(payload, opening)),
        ]),
      );
    }
    case 'mutationAction':
      // An answer that comes after the save has ended finds another state and changes nothing.
      return state.type === 'saving' ? reduceMutation(state, step.payload, context) : state;
  }
}

/** Asks anew for what the form stands on if that is of another organisation's year: its own years may come later. */
export function ownYearCmd(state: OpenAbsenceV2State, context: Context) {
  const { opening, serverData } = state;
  const { schoolYears } = context;
  // Once the year of the loaded data is among the known ones there is nothing to ask, so calling
  // this again does no harm.
  if (schoolYears.some(({ id }) => id === serverData.schoolYearId)) return AppCmd.none;
  const [firstDay] = getDaysContext(state.form, formContextOf(state, context)).currentDays;
  // The first chosen day decides the year. A form without days takes the current school year, and
  // if no year is found, nothing is asked.
  const year = firstDay
    ? findSchoolYear(schoolYears, firstDay)
    : schoolYears.find(({ isCurrentSchoolYear }) => isCurrentSchoolYear);
  return year
    ? AppCmd.map(updateSchoolYearCmd(year, serverData), (payload) => AbsenceV2Action.loadingAction(payload, opening))
    : AppCmd.none;
}

/** Stops what an open form has running. */
export const openFormCleanupCmd = ({ ui, form, watchTimeoutId }: Omit<OpenAbsenceV2State, 'type' | 'mutation'>) =>
  AppCmd.list([
    AppCmd.stopWatchTag(absenceTag),
    absenceV2UICleanupCmd(ui),
    absenceFormCleanupCmd(form),
    watchTimeoutId === undefined ? AppCmd.none : AppCmd.clearTimeout(watchTimeoutId),
  ]);

const formCmd = (loop: ReturnType<typeof absenceFormReducer>, opening: AbsenceOpening) =>
  AppCmd.map(commandOf<AbsenceForm, AbsenceV2FormAction>(loop), (payload) =>
    AbsenceV2Action.formAction(payload, opening),
  );

/** The reasons of another school year are of use only while the form still starts in it. */
function isWanted(state: OpenAbsenceV2State, action: AbsenceLoadingAction, context: Context) {
  // Other loading steps don't depend on the chosen days and are taken as they come.
  if (action.type !== 'loadNewSchoolYear') return true;
  const [firstDay] = getDaysContext(state.form, formContextOf(state, context)).currentDays;
  // If the first day moves from year 1 to year 2 before the answer for year 1 is there, that
  // answer is dropped, as the ids differ. A form without a day accepts either.
  return !firstDay || findSchoolYear(context.schoolYears, firstDay)?.id === action.schoolYearId;
}

/** Takes what the form stands on, and checks the form against it. */
function refresh(
  state: OpenAbsenceV2State,
  news: Partial<Pick<OpenAbsenceV2State, 'serverData' | 'ui'>>,
  context: Context,
): Loop<OpenForm> {
  // Both contexts are built from the same form, so a difference between them comes from the news.
  const next = { ...state, ...news };
  const before = formContextOf(state, context);
  const after = formContextOf(next, context);
  // Compared by identity: as long as `formContextOf` gives the same object, the form is left
  // untouched and no command is sent. A context built anew on each call would have the form
  // checked every time.
  if (before === after) return next;
  const loop = refreshAbsenceForm(state.form, before, after);
  const form = stateOf(loop);
  // A change that arrives during a save may be the save's own, or is told by its dialog, so it
  // doesn't mark the form as disputed. During warnings nothing was saved, so there the mark stays.
  const isDisputed = form.isDisputed && !isSaidToBeOvertaken(state);
  return withCommand({ ...next, form: { ...form, isDisputed } }, formCmd(loop, state.opening));
}

/** Whether people are being told that somebody else has changed the absence, or will be: what was sent is of an earlier version. */
const isSaidToBeOvertaken = ({ type, mutation }: OpenAbsenceV2State) =>
  type === 'saving' && (mutation.type === 'errors' ? mutation.isOvertaken : mutation.type !== 'warnings');

/**
 * `mutation` is taken out of the state, so each outcome below has to put its own record back. The
 * deleted state has none.
 */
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
    form: freshForm({ serverData, ui: state.ui }, context),
    mutation: idle,
  });
  // Made from the old form. `startAnew` puts a fresh one in its place, after which nothing would
  // know what the old one still has running.
  const formCleanup = absenceFormCleanupCmd(state.form);

  switch (outcome.type) {
    case 'inProgress':
      // The state stays `saving`, and the answer to the command comes back here as the next
      // mutation step.
      return withCommand(
        { ...state, mutation: outcome.state },
        AppCmd.map(outcome.cmd ?? AppCmd.none, (answer) => AbsenceV2Action.mutationAction(answer, opening)),
      );
    case 'cancelled':
      // The form keeps what people entered, so that they can change it and save again.
      return { ...state, type: 'loaded', mutation: outcome.state };
    case 'createComplete': {
      // The form goes on as an edit of the absence that now exists. The promotion brings a command
      // of its own, which has to be sent along with the cleanup.
      const promoted = promoteAbsenceCreateToEdit(state.serverData, parseAbsence(outcome.absence));
      const watchCmd = AppCmd.map(commandOf<AbsenceServerData, AbsenceLoadingAction>(promoted), (payload) =>
        AbsenceV2Action.loadingAction(payload, opening),
      );
      return withCommand(startAnew(stateOf(promoted), outcome.state), AppCmd.list([formCleanup, watchCmd]));
    }
    case 'editComplete':
      // The absence was there before, so its data is just replaced and no further loading command
      // is needed.
      return withCommand(startAnew(takeAbsence(state.serverData, outcome.absence), outcome.state), formCleanup);
    case 'deleteComplete':
      // Here everything is stopped, the watch and the calendar included, since the deleted state
      // keeps no ids by which to stop them later.
      return withCommand({ type: 'deleted', absenceId: state.serverData.absence?.id }, openFormCleanupCmd(state));
  }
}
