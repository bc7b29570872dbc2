/*
 * Runs the timesheet slice through its pages: loading, the summary of the sheet, the form of one
 * day and the comments of an entry. Each loaded page is an object of handlers named after actions,
 * and `run` looks up the handler for an action. Writes leave as commands beside the new state and
 * come back as "Complete" or "Failed" actions; answers for a sheet that is no longer open are
 * dropped. Opening a day unzips the view, going back to the summary zips it up again.
 */
import { TimeSheetStatus } from '#/core/api/schema.generated';
import { type Reduced, withCommand } from '#/core/store/commandLoop/withCommand';
import { type KindOf, mapStatesToActions } from '#/core/store/mapStatesToActions';
import { descope } from '#/core/store/scopedVariant';
import {
  entryComments,
  handleAddCommentComplete,
  handleAddCommentCreatedTimesheet,
  handleDeleteCommentComplete,
  handleEditCommentComplete,
  sheetComments,
} from './comments';
import { emptyDayForm } from './form/DayForm';
import { editDayForm } from './form/editDayForm';
import { dropEdits } from './form/overtaken';
import { loadingReducer } from './loadingReducer';
import { replaceView, tellChanged } from './replaceView';
import { findCreated, settleSave } from './saving/settleSave';
import { getScheduledTimeEntries } from './saving/timeEntryInputs';
import { validate } from './saving/validate';
import { askView, disclaim, executeAutoFill, executeSave, executeSubmit, isAutoSubmitDisabled } from './saving/writes';
import { TimesheetV2Action as Actions, type TimesheetV2Action } from './TimesheetV2Action';
import {
  type DayFormState,
  type EntryCommentsState,
  isSameOpening,
  Loaded,
  type LoadedState,
  type Opening,
  type SummaryState,
  TimesheetV2State,
  type TimesheetView,
  type WriteFailure,
} from './TimesheetV2State';
import { entriesOf, unzipView, zipUpView } from './unzipView';

/**
 * Merges the slice into the shared `RootState`, so that selectors can read it with its type.
 */
declare module '#/core/store/rootState' {
  interface RootState {
    timesheetV2: TimesheetV2State;
  }
}

type Of<Name extends string> = KindOf<TimesheetV2Action, `@timesheetV2/${Name}`>;
type Result = Reduced<TimesheetV2State>;

const startAnew = () => TimesheetV2State.loading(Loaded.none());

/** What all pages of one sheet share. */
const sheetOf = ({
  currentPayPeriodId,
  payPeriodsById,
  timesheetUser,
  commentQueue,
  legalDisclaimer,
}: LoadedState) => ({
  currentPayPeriodId,
  payPeriodsById,
  timesheetUser,
  commentQueue,
  legalDisclaimer,
});

/**
 * Built from the shared fields alone, so an earlier failure, the form and its flags don't come
 * along.
 */
const openSummary = (state: LoadedState, view: TimesheetView): SummaryState =>
  TimesheetV2State.summary({ ...sheetOf(state), view, submitting: false, autoFillSaving: false });

/** Back to the sheet after a write. Without the sheet in its answer, the server is asked: nobody may go on with the old. */
function returnToSummary(state: LoadedState, view: TimesheetView | undefined): Result {
  if (view) return openSummary(state, view);
  // The old view fills the page until the answer replaces it through `loadView`; the fallback is
  // `reset`, which starts loading anew.
  const held = state.type === 'summary' ? state.view : zipUpView(state.view);
  return withCommand(openSummary(state, held), askView(state, Actions.loadView, Actions.reset));
}

/**
 * Spread first into each page, so a page's own handler of the same name would win.
 */
const everywhere = {
  reset: startAnew,
  loadView: <State extends LoadedState>(state: State, { view }: Of<'loadView'>) => replaceView(state, view),
  loadLegalDisclaimer: <State extends LoadedState>(
    state: State,
    { legalDisclaimer }: Of<'loadLegalDisclaimer'>,
  ): State => ({ ...state, legalDisclaimer }),
  addCommentComplete: handleAddCommentComplete,
  addCommentCreatedTimesheet: handleAddCommentCreatedTimesheet,
  editCommentComplete: handleEditCommentComplete,
  deleteCommentComplete: handleDeleteCommentComplete,
};

const summary = {
  ...everywhere,
  ...sheetComments,
  // Only the periods are handed on; user and view have to be loaded again.
  selectPayPeriod: ({ payPeriodsById }: SummaryState, { payPeriodId }: Of<'selectPayPeriod'>) =>
    TimesheetV2State.loading(Loaded.periods({ currentPayPeriodId: payPeriodId, periods: payPeriodsById })),
  viewDay(state: SummaryState, { day }: Of<'viewDay'>): Result {
    // A day that the view doesn't hold leaves the summary open.
    const view = unzipView(state.view, day);
    return view ? TimesheetV2State.dayForm({ ...sheetOf(state), view, dayForm: emptyDayForm }) : state;
  },

  submitTimesheet(state: SummaryState): Result {
    // A second press would send everything once more.
    if (state.submitting || state.autoFillSaving) return state;
    const { timesheetUser, legalDisclaimer } = state;
    // The disclaimer is shown at one of two points: here when auto-submit is disabled, otherwise
    // when a day is saved, in `agreeAndSave`.
    return legalDisclaimer && isAutoSubmitDisabled(timesheetUser)
      ? disclaim(state, legalDisclaimer, 'submit')
      : executeSubmit(state);
  },
  // Goes straight to the write, since `submitTimesheet` would ask for the agreement again. Dialogs
  // for other actions don't concern this page.
  acceptDialog: (state: SummaryState, { forAction }: Of<'acceptDialog'>): Result =>
    forAction !== 'submit' || state.submitting || state.autoFillSaving ? state : executeSubmit(state),
  submitComplete: (state: SummaryState, { view }: Of<'submitComplete'>) => returnToSummary(state, view),
  submitFailed(state: SummaryState, { failure }: Of<'submitFailed'>): Result {
    // Any outcome but 'lost' is final and frees the page for another try. For 'lost', `submitting`
    // stays set while the server is asked, which keeps further presses out.
    if (failure?.type !== 'lost') return { ...state, submitting: false, ...(failure && { failure }) };
    const isSubmitted = ({ currentTimeSheets }: TimesheetView) =>
      !currentTimeSheets.some(({ status }) => status === TimeSheetStatus.Active);
    // `findOut` reports 'failed' or 'unknown', not 'lost', so the second pass through this handler
    // ends the matter instead of asking again.
    return findOut(state, isSubmitted, Actions.submitComplete, Actions.submitFailed);
  },

  autoFillTimesheet: (state: SummaryState, { days }: Of<'autoFillTimesheet'>): Result =>
    state.autoFillSaving || state.submitting ? state : executeAutoFill(state, days),
  autoFillTimesheetComplete: (state: SummaryState, { view }: Of<'autoFillTimesheetComplete'>) =>
    returnToSummary(state, view),
  autoFillTimesheetFailed(state: SummaryState, { failure }: Of<'autoFillTimesheetFailed'>): Result {
    if (failure?.type !== 'lost') return { ...state, autoFillSaving: false, ...(failure && { failure }) };
    // Rebuilds what was sent from the view as it was before the write, for the days that the
    // failure carries. `findCreated` then looks for these entries in the fresh view.
    const sent = getScheduledTimeEntries(state.view, failure.days ?? []);
    const isFilled = (view: TimesheetView) => {
      const created = findCreated(sent, entriesOf(state.view), entriesOf(view), view);
      // All of them must be found: with three sent and one unmatched, the fill counts as failed.
      // The length check is needed because `every` is true for an empty list.
      return created.length > 0 && created.every(Boolean);
    };
    return findOut(state, isFilled, Actions.autoFillTimesheetComplete, Actions.autoFillTimesheetFailed);
  },
};

/** The answer of a write got lost: the server says whether it was carried out. */
const findOut = <State extends SummaryState | DayFormState>(
  state: State,
  isCarriedOut: (view: TimesheetView) => boolean,
  complete: (view: TimesheetView, sheet: Opening) => TimesheetV2Action,
  fail: (failure: WriteFailure, sheet: Opening) => TimesheetV2Action,
): Result =>
  withCommand<TimesheetV2State, TimesheetV2Action>(
    state,
    askView(
      state,
      (view, sheet) => (isCarriedOut(view) ? complete(view, sheet) : fail({ type: 'failed' }, sheet)),
      (sheet) => fail({ type: 'unknown' }, sheet),
    ),
  );

/** The save, or first the agreement that it needs. */
function agreeAndSave(state: DayFormState): Result {
  const { timesheetUser, legalDisclaimer } = state;
  return legalDisclaimer && !isAutoSubmitDisabled(timesheetUser)
    ? disclaim(state, legalDisclaimer, 'save')
    : executeSave(state);
}

/**
 * Serves both as the handler that closes the validation dialog and as a step before saving
 * accepted warnings.
 */
function withoutValidations({ validations: _, ...state }: DayFormState): DayFormState {
  return state;
}

const dayForm = {
  ...everywhere,
  ...editDayForm,
  // Edits that were not sent are dropped here, because only the view goes back and not the form.
  goBack: (state: DayFormState): Result =>
    // The hours of a save that may have arrived belong into the sheet.
    state.unconfirmed ? returnToSummary(state, undefined) : openSummary(state, zipUpView(state.view)),
  viewEntryComments: (state: DayFormState, { entryId }: Of<'viewEntryComments'>) =>
    TimesheetV2State.entryComments({ ...openDayOf(state), entryId }),

  saveDay(state: DayFormState): Result {
    // A second press would send the new entries once more.
    if (state.saving) return state;
    const validations = validate(state);
    // Any finding stops the first press, even one that doesn't forbid saving; `acceptDialog` lets
    // the milder ones through.
    return validations.length > 0 ? { ...state, validations } : agreeAndSave(state);
  },
  // Handles two dialogs in turn. Say a day has one mild warning and needs the disclaimer:
  // `saveDay` shows the warning, accepting 'validation' leads to `agreeAndSave` and its
  // disclaimer, and accepting that one runs `executeSave`. The form is validated afresh each time,
  // and findings that forbid saving still block.
  acceptDialog(state: DayFormState, { forAction }: Of<'acceptDialog'>): Result {
    if (state.saving || forAction === 'submit') return state;
    const validations = validate(state).filter(({ forbidsSave }) => forbidsSave);
    if (validations.length > 0) return { ...state, validations };
    return forAction === 'validation' ? agreeAndSave(withoutValidations(state)) : executeSave(state);
  },
  closeValidationDialog: withoutValidations,
  saveDayComplete(state: DayFormState, { view }: Of<'saveDayComplete'>): Result {
    // The day opens again with an empty form, as the edits are now part of the view. If the answer
    // lacks the day, or has no view, the summary follows.
    const opened = view && unzipView(view, state.view.day.date);
    return opened
      ? TimesheetV2State.dayForm({ ...sheetOf(state), view: opened, dayForm: emptyDayForm })
      : returnToSummary(state, view);
  },
  saveDayFailed(state: DayFormState, { failure }: Of<'saveDayFailed'>): Result {
    if (failure?.type === 'closed') return tellChanged(state, dropEdits(state.dayForm, failure.entryIds));
    if (failure?.type === 'lost') {
      const isSaved = (view: TimesheetView) => {
        const opened = unzipView(view, state.view.day.date);
        // The save counts as carried out if the day is still there and `settleSave` can match the
        // form with it.
        return Boolean(opened && settleSave(state, state.dayForm, opened));
      };
      return findOut(state, isSaved, Actions.saveDayComplete, Actions.saveDayFailed);
    }
    // After 'unknown' the form that was sent is kept as `unconfirmed`, which makes `goBack` ask
    // the server instead of trusting the held view.
    return {
      ...state,
      saving: false,
      ...(failure && { failure }),
      ...(failure?.type === 'unknown' && { unconfirmed: state.dayForm }),
    };
  },
};

/**
 * Carries the open day between form and comments in both directions, so edits survive a look at
 * the comments. Failure and validations stay behind.
 */
const openDayOf = (state: DayFormState | EntryCommentsState) => ({
  ...sheetOf(state),
  view: state.view,
  dayForm: state.dayForm,
  ...(state.unconfirmed && { unconfirmed: state.unconfirmed }),
  ...(state.overtaken && { overtaken: state.overtaken }),
  ...(state.isOvertaken && { isOvertaken: state.isOvertaken }),
});

const entryCommentsPage = {
  ...everywhere,
  ...entryComments,
  goBack: (state: EntryCommentsState) => TimesheetV2State.dayForm(openDayOf(state)),
};

/**
 * With `never` as parameters, handlers for any state and action fit this type; `run` casts them
 * back.
 */
type Page = { readonly [name: string]: (state: never, action: never) => Result };

/** The actions for which a page has a handler, by their full types. */
const acceptedBy = (page: Page) =>
  Object.keys(page).map((name) => `@timesheetV2/${name}`) as TimesheetV2Action['type'][];

/** An answer for a sheet that was left says nothing of the one that lies open. */
const isLate = (state: TimesheetV2State, action: TimesheetV2Action) =>
  'sheet' in action && action.sheet !== undefined && !isSameOpening(action.sheet, state);

/**
 * The lookup relies on `acceptedBy` listing the same page's keys: a handler added to a page is
 * accepted at once, while actions for loading are listed by hand.
 */
const run = (page: Page) => (state: TimesheetV2State, action: TimesheetV2Action) =>
  isLate(state, action)
    ? state
    : (page[descope(action).type] as (state: TimesheetV2State, action: TimesheetV2Action) => Result)(state, action);

/** Which actions each state accepts. All others leave it as it is. */
export const timesheetV2States = mapStatesToActions<TimesheetV2State, TimesheetV2Action>(startAnew())({
  loading: [Actions.reset.type, Actions.loadPayPeriods.type, Actions.loadUser.type, Actions.loadView.type],
  summary: acceptedBy(summary),
  dayForm: acceptedBy(dayForm),
  entryComments: acceptedBy(entryCommentsPage),
});

export const timesheetV2Reducer = timesheetV2States.makeReducer({
  loading(state, action) {
    if (isLate(state, action)) return state;
    const { loaded } = state;
    const next = loadingReducer(loaded, action);
    // Stays on the loading page until `loadingReducer` has every part; only then does the summary
    // start, with an empty comment queue.
    if (next.type !== 'done') return TimesheetV2State.loading(next);
    const { currentPayPeriodId, periods, user, view } = next;
    return TimesheetV2State.summary({
      currentPayPeriodId,
      payPeriodsById: periods,
      timesheetUser: user,
      view,
      commentQueue: { inFlight: [], error: [] },
      submitting: false,
      autoFillSaving: false,
    });
  },
  summary: run(summary),
  dayForm: run(dayForm),
  entryComments: run(entryCommentsPage),
});
