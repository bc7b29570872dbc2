/*
 * Takes one save or delete from its start to a clear outcome. `absenceV2StartMutation` gives the
 * first state and command, and the answers to commands come back as actions to
 * `absenceV2MutationReducer`, which returns the next state or the final outcome. A failure either
 * opens a dialog by `refused` or, if the save may have been carried out nonetheless, leads to
 * `findingOut`, where `findOut` compares what the server has with what was sent. If that can't be
 * settled either, the save is remembered as `unsure` and makes later refusals doubtful.
 */
import type { ErrorLike } from '@apollo/client';
import { errorText, isLost, RequestError, type ServerRefusal, serverRefusals } from '#/core/api/errors';
import { AppCmd } from '#/core/store/appCmd';
import { t } from '#/core/text';
import { type AbsenceReturn, CreateAbsence, DeleteAbsence, UpdateAbsence } from '../../operations.generated';
import type { ParsedAbsence } from '../loading/parseAbsence';
import {
  AbsenceV2ActiveMutationState,
  type AbsenceV2IdleMutationState,
  AbsenceV2MutationAction,
  AbsenceV2MutationErrorCode,
  AbsenceV2MutationOutcome,
} from './AbsenceV2MutationState';
import {
  isThere,
  listCandidates,
  lookForAbsence,
  lookForNews,
  lookForSave,
  readAgain,
  wasCarriedOut,
} from './lookForSave';
import type { MutationPayload } from './MutationPayload';
import { hasNews, mayHaveNews } from './shiftNews';

const State = AbsenceV2ActiveMutationState;
const Action = AbsenceV2MutationAction;
const Outcome = AbsenceV2MutationOutcome;
const ErrorCode = AbsenceV2MutationErrorCode;

/**
 * Starts in one of three ways: by looking for an earlier create, by asking for news of the
 * absence, or by sending at once. The caller has to run the command, since the state alone sends
 * nothing.
 */
export function absenceV2StartMutation(
  { createdAbsenceId, unsure }: AbsenceV2IdleMutationState,
  payload: MutationPayload,
  seen?: ParsedAbsence,
) {
  // A second absence, on other days perhaps, must not join one that was created without an answer: that is sought first.
  if (payload.type === 'create' && unsure?.type === 'create') {
    // There is no `failure` here, which tells `findOut` that `payload` itself is still to be sent.
    return { state: State.findingOut({ createdAbsenceId, unsure, payload, sought: unsure }), cmd: lookForSave(unsure) };
  }
  const state = { createdAbsenceId, unsure, payload };
  // The state holds `seen` only while news is awaited. `takeNews` relies on that to know whether
  // the change has gone out.
  return seen && mayHaveNews(seen, payload)
    ? { state: State.executingInitialSave({ ...state, seen }), cmd: lookForNews(seen.id) }
    : { state: State.executingInitialSave(state), cmd: mutationCmd(payload, false) };
}

/**
 * For a create or edit the flag is added only when it is true, so that an `ignoreWarnings` already
 * in the payload isn't overwritten with false.
 */
export function mutationCmd(payload: MutationPayload, ignoreWarnings: boolean): AppCmd<AbsenceV2MutationAction> {
  const failActionCreator = Action.mutationReturnedError;
  switch (payload.type) {
    case 'create': {
      const absence = ignoreWarnings ? { ...payload.payload, ignoreWarnings } : payload.payload;
      return AppCmd.mutation(CreateAbsence, {
        variables: { absence },
        successActionCreator: (data) => answered(Action.createReturnedSuccess, data.absence?.create),
        failActionCreator,
      });
    }
    case 'edit': {
      const absence = ignoreWarnings ? { ...payload.payload, ignoreWarnings } : payload.payload;
      return AppCmd.mutation(UpdateAbsence, {
        variables: { absence },
        successActionCreator: (data) => answered(Action.updateReturnedSuccess, data.absence?.update),
        failActionCreator,
      });
    }
    case 'delete':
      return AppCmd.mutation(DeleteAbsence, {
        variables: { absenceId: payload.absenceId, ignoreWarnings },
        successActionCreator: Action.deleteReturnedSuccess,
        failActionCreator,
      });
  }
}

/** An answer without the absence doesn't say what became of it. */
const answered = (success: (absence: AbsenceReturn) => AbsenceV2MutationAction, absence?: AbsenceReturn | null) =>
  absence ? success(absence) : Action.mutationReturnedError(new RequestError('unreadable'));

/**
 * Kept by hand in step with the codes of `AbsenceV2MutationErrorCode`: the list holds plain
 * strings, so the compiler notices no difference. A code that isn't listed is shown as text.
 */
const knownCodes = ['OverlappingDetails', 'NegativeBalances', 'AbsenceStartsBeforeWorkday', 'AbsenceEndsAfterWorkday'];
type KnownCode = Extract<AbsenceV2MutationErrorCode, { type: 'code' }>['payload'];
const isKnown = (code?: string): code is KnownCode => code !== undefined && knownCodes.includes(code);

/** The lines of the dialog that tells of these refusals. */
export const extractCodes = (refusals: readonly ServerRefusal[]): AbsenceV2MutationErrorCode[] =>
  refusals.map(({ code, text }) =>
    isKnown(code) ? ErrorCode.code(code) : ErrorCode.message(text || code || t('somethingWentWrong')),
  );

/**
 * An action that doesn't fit the state gives the same state back without a command. This makes
 * late answers and double clicks harmless, except that a success is accepted in whatever state it
 * comes.
 */
export function absenceV2MutationReducer(
  state: AbsenceV2ActiveMutationState,
  action: AbsenceV2MutationAction,
): AbsenceV2MutationOutcome {
  const { createdAbsenceId, unsure } = state;
  switch (action.type) {
    case 'userClosedDialog':
      // Closing the dialog is what hands over an absence that turned out to be created or gone.
      // Until then the form stays as it is.
      if (state.type === 'errors' && state.created) return created(state.created);
      if (state.type === 'errors' && state.isGone) return Outcome.deleteComplete();
      // While something is being sent or looked for, closing does nothing, as the answer is still
      // to come.
      return state.type === 'warnings' || state.type === 'errors'
        ? Outcome.cancelled({ state: { createdAbsenceId, unsure } })
        : Outcome.inProgress({ state });
    case 'userConfirmedWarnings': {
      // A second click finds `executingIgnoreWarningsSave` and so doesn't send the save twice.
      if (state.type !== 'warnings') return Outcome.inProgress({ state });
      const { payload } = state;
      return Outcome.inProgress({
        state: State.executingIgnoreWarningsSave({ createdAbsenceId, unsure, payload }),
        cmd: mutationCmd(payload, true),
      });
    }
    case 'mutationReturnedError': {
      if (state.type !== 'executingInitialSave' && state.type !== 'executingIgnoreWarningsSave') {
        return Outcome.inProgress({ state });
      }
      const { payload } = state;
      const failure = action.payload;
      // What is refused now may have been carried out before, when its answer got lost.
      if (!isLost(failure) && !unsure && !mayBeRepeated(payload, failure)) return refused(state, failure);
      // The failure is kept: if the lookup shows that nothing was carried out, `refused` still has
      // to tell it.
      return Outcome.inProgress({
        state: State.findingOut({ createdAbsenceId, unsure, payload, sought: payload, failure }),
        cmd: lookForSave(payload),
      });
    }
    case 'createReturnedSuccess':
      return created(action.payload);
    case 'updateReturnedSuccess':
      // The empty record forgets `createdAbsenceId` and `unsure`, since the absence has been
      // changed and its state is known.
      return Outcome.editComplete({ absence: action.payload, state: {} });
    case 'deleteReturnedSuccess':
      return Outcome.deleteComplete();
    default:
      // This is the answer to `readAgain`, arriving while the dialog is open. Trying again would
      // be pointless, so the text is replaced and closing ends the form.
      if (state.type === 'errors' && action.type === 'foundAbsence' && !isThere(action.payload)) {
        const errorCodes = [ErrorCode.message(t('This absence has been deleted.'))];
        return Outcome.inProgress({ state: { ...state, errorCodes, isGone: true } });
      }
      if (state.type === 'executingInitialSave' && action.type === 'foundAbsence')
        return takeNews(state, action.payload);
      // What remains are the `found` actions, which matter only to a state that is looking for
      // something.
      return state.type === 'findingOut' ? findOut(state, action) : Outcome.inProgress({ state });
  }
}

const created = (absence: AbsenceReturn) =>
  Outcome.createComplete({ absence, state: { createdAbsenceId: absence.id } });

/**
 * Phones and browsers send a request again when its connection broke. The server then refuses the second one, since it
 * has carried out the first: the new absence overlaps itself, the changed one is newer, the deleted one is gone.
 */
const mayBeRepeated = ({ type }: MutationPayload, failure: ErrorLike) =>
  serverRefusals(failure).some(({ code, severity }) =>
    type === 'delete' ? severity === 'Error' : code === repeatedCodes[type],
  );
/**
 * A delete has no entry, since any refusal of severity `Error` may mean that it was done before.
 * `refused` uses the edit's code too.
 */
const repeatedCodes = { create: 'OverlappingDetails', edit: 'RowVersionMismatch' };

const overtaken = t('Somebody else has changed this absence. Your changes are kept: check them and save again.');
const overtakenDeletion = t('Somebody else has changed this absence. Look at it before you delete its days.');

/** Only a deletion of the coming days is sent as an edit that no warning holds up. */
export const sayOvertaken = (payload: MutationPayload) =>
  ErrorCode.message(
    payload.type === 'delete' || (payload.type === 'edit' && payload.payload.ignoreWarnings)
      ? overtakenDeletion
      : overtaken,
  );

/**
 * The states that still hold what is to be sent. `errors` isn't one of them: a new try starts from
 * the form.
 */
type Sending = Extract<AbsenceV2ActiveMutationState, { payload: MutationPayload }>;

/** A change or deletion goes out only while the shifts that it touches are as people saw them. */
function takeNews(
  { seen, ...state }: Extract<Sending, { type: 'executingInitialSave' }>,
  absence: AbsenceReturn | null | undefined,
): AbsenceV2MutationOutcome {
  // `seen` is removed as soon as the news is in, so a second answer ends here and can't send the
  // change again.
  if (!seen) return Outcome.inProgress({ state });
  const { createdAbsenceId, payload } = state;
  // If the absence is gone the change is sent nonetheless, and the server's answer decides what is
  // said.
  if (!isThere(absence) || !hasNews(seen, payload, absence)) {
    return Outcome.inProgress({ state, cmd: mutationCmd(payload, false) });
  }
  // The newer version may be this very change, whose answer got lost the last time.
  return payload.type === 'edit' && wasCarriedOut(payload, absence)
    ? Outcome.editComplete({ absence, state: {} })
    : Outcome.inProgress({
        state: State.errors({ createdAbsenceId, errorCodes: [sayOvertaken(payload)], isOvertaken: true }),
      });
}

/** The dialog for a save that the server did not carry out. Only what it merely warns of can be overridden. */
function refused({ createdAbsenceId, payload }: Sending, failure: ErrorLike): AbsenceV2MutationOutcome {
  const refusals = serverRefusals(failure);
  // The length is checked because `every` is true for an empty list. One warning can be
  // overridden; a warning and an `Error` together can't, nor can a refusal that has neither code
  // nor text.
  const areWarnings =
    refusals.length > 0 && refusals.every(({ code, text, severity }) => severity !== 'Error' && (code || text));
  // A failure without refusals, such as an ended session, gets a single line from its own text.
  const said = refusals.length > 0 ? extractCodes(refusals) : [ErrorCode.message(errorText(failure))];
  // The server asks people to load it again, which is done here.
  const isOvertaken = payload.type === 'edit' && refusals.some(({ code }) => code === repeatedCodes.edit);
  // One line replaces all others here, as the other refusals were judged against an outdated
  // version.
  const errorCodes = isOvertaken ? [sayOvertaken(payload)] : said;
  // The payload stays in the state, since confirming sends the same one again.
  if (areWarnings) return Outcome.inProgress({ state: State.warnings({ createdAbsenceId, errorCodes, payload }) });
  return Outcome.inProgress({
    state: State.errors({ createdAbsenceId, errorCodes, isOvertaken }),
    // Somebody else may have changed the absence. The next try has to know its latest version.
    cmd: payload.type === 'edit' ? readAgain(payload.payload.id) : undefined,
  });
}

/**
 * Picks the actions by the start of their name. A new action named otherwise needs a case of its
 * own in the reducer, or `findOut` won't accept it.
 */
type Found = Extract<AbsenceV2MutationAction, { type: `found${string}` }>;

function findOut(state: Extract<Sending, { type: 'findingOut' }>, action: Found): AbsenceV2MutationOutcome {
  const { createdAbsenceId, payload, sought, failure } = state;
  // Goes through the candidates one at a time. With 7 and 9 it asks for 7 and keeps 9; if 7 isn't
  // the one, it asks for 9, and after that the list is empty.
  const look = ([id, ...candidates]: readonly string[]) => {
    if (id !== undefined) return Outcome.inProgress({ state: { ...state, candidates }, cmd: lookForAbsence(id) });
    if (failure) return refused(state, failure);
    // Nothing came of the earlier save, so the new one starts now. `unsure` is left out, or the
    // same search would begin again.
    return Outcome.inProgress(absenceV2StartMutation({ createdAbsenceId }, payload));
  };
  switch (action.type) {
    case 'foundSchedule':
      // The schedule only gives ids. Each absence is then read by itself to be compared with what
      // was sent.
      return look(sought.type === 'create' ? listCandidates(action.payload, sought.payload) : []);
    case 'foundAbsence': {
      const absence = action.payload;
      // An edit or a delete has no candidates, so a single answer settles it.
      if (!wasCarriedOut(sought, absence)) return look(state.candidates ?? []);
      if (!absence || sought.type === 'delete') return Outcome.deleteComplete();
      if (sought.type === 'edit') return absenceV2MutationReducer(state, Action.updateReturnedSuccess(absence));
      // An earlier create was found. If it already holds what the new payload asks for, nothing
      // more is sent; otherwise people are told, and the form goes on with it once the dialog is
      // closed.
      if (wasCarriedOut(payload, absence)) return created(absence);
      const text = t('Your absence had already been saved, without your last changes. Please make them there.');
      return Outcome.inProgress({ state: State.errors({ created: absence, errorCodes: [ErrorCode.message(text)] }) });
    }
    case 'foundNothingOut': {
      // A clear refusal can be believed without a lookup, unless an earlier save is in doubt,
      // which may be the cause of it.
      if (failure && !isLost(failure) && !state.unsure) return refused(state, failure);
      const text = t('The answer got lost, so this may be done or not. As soon as you are online, try again.');
      // `sought` is remembered, so that the next create looks for it first instead of making a
      // second absence.
      return Outcome.inProgress({
        state: State.errors({ createdAbsenceId, unsure: sought, errorCodes: [ErrorCode.message(text)] }),
      });
    }
  }
}
