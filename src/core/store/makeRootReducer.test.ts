import type { Action } from 'redux';
import { log } from '#/core/log';
import { schoolYearReducer } from '#/core/organisation/schoolYears';
import { authReducer } from '#/core/session/auth';
import { userReducer } from '#/core/session/user';
import { uiReducer } from '#/core/store/ui';
import { logoutAction, refetchJobsList, setActingUserId, updateUserAccessAction } from './actions';
import { AppCmd } from './appCmd';
import { commandOf, stateOf, withCommand } from './commandLoop/withCommand';
import { makeRootReducer, type SliceReducers } from './makeRootReducer';
import { modalReducer } from './modal';
import type { AbsenceV2ReducerContext } from './rootState';

const saveCmd = AppCmd.action({ type: 'of the slice' });
const machineCmd = AppCmd.action({ type: 'of the machine' });

/** Notes whom it saw acting, and answers a save with a command, as does another slice. */
const machine = (state: (number | null)[] = [], action: Action, { user }: AbsenceV2ReducerContext) => {
  if (action.type === 'save') return withCommand(state, machineCmd);
  // Notes the acting user from the context, not from the action, and so shows whether the user
  // slice has already handled the same action.
  return action.type === 'SET_ACTING_USER_ID' ? [...state, user.impersonation.actingUserId] : state;
};

const reduce = makeRootReducer(
  {
    auth: authReducer,
    user: userReducer,
    ui: uiReducer,
    schoolYears: schoolYearReducer,
    modal: modalReducer,
    timesheetV2: (state = 'idle', action: Action) => {
      if (action.type === 'break') throw new TypeError('No such day');
      return action.type === 'save' ? withCommand('saving', saveCmd) : state;
    },
  } as unknown as SliceReducers,
  machine,
);
const first = stateOf(reduce(undefined, { type: 'start' }));
const withAccess = stateOf(reduce(first, updateUserAccessAction({ permissionsByOrg: [], isSysAdmin: false })));

test('the absence machine runs last, only while the access is known, and is gone after sign-out', () => {
  expect(reduce(first, setActingUserId(1))).not.toHaveProperty('absenceV2');
  // The result `[7]` needs the user slice to run first: had the machine run before it, the id
  // noted would be the earlier one.
  const acting = stateOf(reduce(withAccess, setActingUserId(7)));
  expect(acting).toHaveProperty('absenceV2', [7]);
  expect(reduce(acting, logoutAction())).toEqual(first);
  expect(first).not.toHaveProperty('absenceV2');
});

test("the slices' commands come before the machine's", () => {
  const saved = reduce(withAccess, { type: 'save' });
  expect(stateOf(saved)).toHaveProperty('timesheetV2', 'saving');
  // Both answer the same `save`, and their commands are joined in one list, the slice's in front.
  expect(commandOf(saved)).toEqual(AppCmd.list([saveCmd, machineCmd]));
});

test('an action that changes nothing gives back the very same state, and one change leaves the other slices', () => {
  // `toBe` asks for the same object: neither a copy nor a state wrapped together with an empty
  // command will do.
  expect(reduce(withAccess, { type: 'unknown' })).toBe(withAccess);
  const changed = stateOf(reduce(withAccess, refetchJobsList(true)));
  expect(changed.ui).not.toBe(withAccess.ui);
  expect(changed.user).toBe(withAccess.user);
});

test('an error in a reducer is logged and reaches the sender', () => {
  const logged = jest.spyOn(log, 'error').mockImplementation();
  // Logging must not swallow the error: the one who dispatched still gets it, and the log names
  // the action that caused it.
  expect(() => reduce(first, { type: 'break' })).toThrow('No such day');
  expect(logged.mock.calls).toEqual([['TypeError: No such day in reducer rootReducer for action break']]);
});
