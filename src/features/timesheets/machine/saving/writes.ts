/*
 * Starts the writes of a timesheet: saving a day, filling in shifts and submitting. Each of them
 * returns the next state, with the old failure removed and a flag for the running write, together
 * with the command that sends the mutation. The answer comes back as an action that carries the
 * pay period it was sent for. If an answer is lost or has no sheet in it, `askView` reads the
 * sheet from the server, so that the caller can settle what became of the write.
 */
import type { ErrorLike } from '@apollo/client';
import { errorText, isLost } from '#/core/api/errors';
import { FeatureFlag, type TimeSheetInput } from '#/core/api/schema.generated';
import { AppCmd } from '#/core/store/appCmd';
import { type Reduced, withCommand } from '#/core/store/commandLoop/withCommand';
import { ModalAction, ModalState } from '#/core/store/modal';
import { GetTimeSheetView, SaveTimeSheet, SubmitTimesheetV2 } from '../../operations.generated';
import { TimesheetV2Action, type WriteFault } from '../TimesheetV2Action';
import type {
  DayFormState,
  LegalDisclaimer,
  LoadedState,
  Opening,
  SummaryState,
  TimesheetUser,
  TimesheetV2State,
  TimesheetView,
} from '../TimesheetV2State';
import { entriesOf } from '../unzipView';
import { getScheduledTimeEntries, getTimeEntryInputs, unchangedTimeEntryToInput } from './timeEntryInputs';

type Result = Reduced<TimesheetV2State>;

/**
 * A lost answer says nothing about whether the write took place, so it is kept apart from a
 * failure, which has a reason to show.
 */
const toFault = (error: ErrorLike): WriteFault =>
  isLost(error) ? { type: 'lost' } : { type: 'failed', reason: errorText(error) };

/**
 * The three ids that name one sheet. Writes and `askView` share them, so a question is put about
 * the same sheet as the write.
 */
const placeOf = ({ timesheetUser, currentPayPeriodId }: LoadedState) => ({
  orgId: timesheetUser.orgId,
  employeeId: timesheetUser.id,
  payPeriodId: currentPayPeriodId,
});

/**
 * The view can be missing although the mutation succeeded, so `complete` has to deal with null and
 * undefined.
 */
interface Outcomes {
  complete: (view: TimesheetView | null | undefined, sheet: Opening) => TimesheetV2Action;
  fail: (fault: WriteFault, sheet: Opening) => TimesheetV2Action;
}

/**
 * Picks two fields, so that an action doesn't drag the whole state along with it.
 */
const openingOf = ({ currentPayPeriodId, payPeriodsById }: Opening): Opening => ({
  currentPayPeriodId,
  payPeriodsById,
});

/**
 * Shared by the day's save and the automatic filling, which differ in their entries and in the
 * actions that follow.
 */
const saveCmd = (state: LoadedState, timeSheet: Partial<TimeSheetInput>, { complete, fail }: Outcomes) =>
  AppCmd.mutation(SaveTimeSheet, {
    variables: { timeSheet: { ...placeOf(state), ...timeSheet } },
    refetchQueries: ['GetTimeSheetView'],
    // The sheet is taken from the state at the time of sending, not from the one current when the
    // answer arrives.
    successActionCreator: (data) => complete(data.timeSheet?.saveTimeSheet, openingOf(state)),
    failActionCreator: (error) => fail(toFault(error), openingOf(state)),
  });

/** Sends the whole pay period: the save replaces it. */
export function executeSave(state: DayFormState): Result {
  // Taking `failure` out removes the key itself, so the message of an earlier attempt is gone
  // while the new one runs.
  const { failure: _, ...rest } = state;
  // The inputs are read from the state that still holds the form; the form stays in the next state
  // too, so a failed save loses no edits.
  const timeSheet = { overrideLockedTimeSheet: false, timeEntries: getTimeEntryInputs(state) };
  const { saveDayComplete: complete, saveDayFailed: fail } = TimesheetV2Action;
  return withCommand({ ...rest, saving: true }, saveCmd(state, timeSheet, { complete, fail }));
}

/** Adds an entry for each shift of the chosen days. */
export function executeAutoFill(state: SummaryState, days: readonly string[]): Result {
  const { failure: _, ...rest } = state;
  // The saved entries have to go along with the new ones, because the save replaces the period.
  const kept = entriesOf(state.view).map(unchangedTimeEntryToInput);
  // A lost answer is given the chosen days as well, since the view alone doesn't tell which ones
  // had been asked for.
  const { autoFillTimesheetComplete: complete, autoFillTimesheetFailed: fail } = TimesheetV2Action;
  return withCommand(
    { ...rest, autoFillSaving: true },
    saveCmd(
      state,
      { timeEntries: [...kept, ...getScheduledTimeEntries(state.view, days)] },
      { complete, fail: (fault, sheet) => fail(fault.type === 'lost' ? { ...fault, days } : fault, sheet) },
    ),
  );
}

/**
 * Sends no hours: the mutation names the sheet and the disclaimer, whose id is undefined if there
 * is none.
 */
export function executeSubmit(state: SummaryState): Result {
  const { failure: _, ...rest } = state;
  return withCommand(
    { ...rest, submitting: true },
    AppCmd.mutation(SubmitTimesheetV2, {
      variables: { ...placeOf(state), legalDisclaimerId: state.legalDisclaimer?.id },
      successActionCreator: (data) =>
        TimesheetV2Action.submitComplete(data.timeSheet?.submitTimeSheet, openingOf(state)),
      failActionCreator: (error) => TimesheetV2Action.submitFailed(toFault(error), openingOf(state)),
    }),
  );
}

/**
 * Asks the server how the sheet stands now: after a write whose answer got lost, or came without the sheet. `settle` says
 * what that means for the write.
 */
export const askView = (
  state: LoadedState,
  settle: (view: TimesheetView, sheet: Opening) => TimesheetV2Action,
  fail: (sheet: Opening) => TimesheetV2Action,
) =>
  AppCmd.queryOnce(GetTimeSheetView, {
    variables: placeOf(state),
    fetchPolicy: 'network-only',
    successActionCreator: (data) => {
      // An answer without a view can't settle anything and is treated like a failed query.
      const view = data.timeSheet?.timeSheetViewForEmployee;
      return view ? settle(view, openingOf(state)) : fail(openingOf(state));
    },
    // The error itself is dropped; `fail` learns just which sheet was asked about.
    failActionCreator: () => fail(openingOf(state)),
  });

/** Asks for the agreement without which the step can't go on. */
export const disclaim = <State extends TimesheetV2State>(
  state: State,
  { text, agreeTerm }: Pick<LegalDisclaimer, 'text' | 'agreeTerm'>,
  forAction: 'submit' | 'save',
): Reduced<State> =>
  withCommand(
    state,
    AppCmd.action(
      ModalAction.setState(
        ModalState.timesheetV2Disclaimer({ text: text ?? '', agreeTerm: agreeTerm ?? '', forAction }),
      ),
    ),
  );

/** Whether hours are submitted by a step of their own. The disclaimer belongs to that step then, else to each save. */
export const isAutoSubmitDisabled = ({ organization }: TimesheetUser) =>
  organization?.config?.featureFlags?.includes(FeatureFlag.DisableAutoSubmitTimeSheetsForPayPeriod) ?? false;
