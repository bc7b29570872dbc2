/*
 * Checks how the save reducer reacts to failures: which dialog opens, with which lines, and when
 * the server is asked before anything is said. Each test builds a state by hand, feeds it an
 * action and looks at the outcome, so commands are returned but not run.
 */
import { CombinedGraphQLErrors } from '@apollo/client/errors';
import { RequestError } from '#/core/api/errors';
import {
  AbsenceV2ActiveMutationState,
  AbsenceV2MutationAction,
  AbsenceV2MutationErrorCode,
} from './AbsenceV2MutationState';
import { absenceV2MutationReducer } from './absenceV2MutationReducer';
import { MutationPayload } from './MutationPayload';

const { code, message } = AbsenceV2MutationErrorCode;

/**
 * Each argument becomes one GraphQL error with its details under `extensions.data`. An empty
 * object gives an error without code, text or severity.
 */
const refused = (...refusals: { code?: string; text?: string; severity?: string }[]) =>
  new CombinedGraphQLErrors({ errors: refusals.map((data) => ({ message: 'Refused', extensions: { data } })) });
/**
 * Has a known code, so the dialog shows the code and not the text.
 */
const balance = { code: 'NegativeBalances', text: 'Below zero', severity: 'Warning' };

test.each([
  ['a warning can be overridden', refused(balance), 'warnings', [code('NegativeBalances')]],
  [
    'one error forbids it, and all is said',
    refused(balance, { code: 'Closed', text: 'The school is closed', severity: 'Error' }, { code: 'Odd' }),
    'errors',
    [code('NegativeBalances'), message('The school is closed'), message('Odd')],
  ],
  ['a fault of the server is no warning', refused({}), 'errors', [message(expect.stringMatching(/./))]],
  ['a session that ended is no warning', new RequestError('unsent', 'Sign in'), 'errors', [message('Sign in')]],
])('%s', (_, failure, type, errorCodes) => {
  // An edit without `RowVersionMismatch` among its refusals is not looked up, so the dialog comes
  // at once.
  const payload = MutationPayload.edit({ id: '1', details: [] } as never);
  // The id is set to see that it survives the failure.
  const state = AbsenceV2ActiveMutationState.executingInitialSave({ createdAbsenceId: '1', payload });
  const outcome = absenceV2MutationReducer(state, AbsenceV2MutationAction.mutationReturnedError(failure));
  expect(outcome).toMatchObject({ type: 'inProgress', state: { type, errorCodes, createdAbsenceId: '1' } });
});

test('a new absence that overlaps may be the one that was sent: the server is asked before anything is said', () => {
  const payload = MutationPayload.create({ employeeId: '1', details: [] } as never);
  const state = AbsenceV2ActiveMutationState.executingInitialSave({ payload });
  const failure = refused({ code: 'OverlappingDetails', severity: 'Error' });
  // An overlap is what a repeated create would run into, hence the question to the server.
  const asking = absenceV2MutationReducer(state, AbsenceV2MutationAction.mutationReturnedError(failure));
  expect(asking).toMatchObject({ state: { type: 'findingOut' } });
  if (asking.type !== 'inProgress') return;
  // The lookup fails too, but the refusal itself was clear and no earlier save is in doubt, so it
  // is told after all.
  expect(absenceV2MutationReducer(asking.state, AbsenceV2MutationAction.foundNothingOut())).toMatchObject({
    state: { type: 'errors', errorCodes: [code('OverlappingDetails')] },
  });
});

test.each([
  ['a save', false, /^Somebody else has changed.*save again/],
  ['a deletion of the coming days', true, /^Somebody else has changed.*delete/],
])('%s that somebody else has overtaken says what to do now', (_, ignoreWarnings, text) => {
  // The flag is all that differs between the two cases, and it picks the text.
  const payload = MutationPayload.edit({ id: '1', rowVersion: 'a', details: [], ignoreWarnings } as never);
  const failure = refused({ code: 'RowVersionMismatch', severity: 'Error' });
  const state = AbsenceV2ActiveMutationState.findingOut({ payload, sought: payload, failure });
  // The same `rowVersion` as was sent shows that this edit was not carried out, which leads back
  // to the refusal.
  const outcome = absenceV2MutationReducer(state, AbsenceV2MutationAction.foundAbsence({ rowVersion: 'a' } as never));
  expect(outcome).toMatchObject({ state: { errorCodes: [message(expect.stringMatching(text))] } });
});
