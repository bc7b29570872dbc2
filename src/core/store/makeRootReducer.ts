import type { Action } from 'redux';
import { log } from '#/core/log';
import { LOGOUT_ACTION } from './actions';
import { AppCmd } from './appCmd';
import { commandOf, type Reduced, stateOf, withCommand } from './commandLoop/withCommand';
import type { AbsenceV2ReducerContext, RootState } from './rootState';

/** One reducer for each slice. It may return a command beside its state. */
export type SliceReducers = {
  [Name in Exclude<keyof RootState, 'absenceV2'>]: (
    state: RootState[Name] | undefined,
    action: never,
  ) => Reduced<RootState[Name]>;
};

type AbsenceMachine = (state: never, action: never, context: AbsenceV2ReducerContext) => unknown;

/**
 * The reducer of the whole state. The absence machine comes last, sees the other slices as they are after the same
 * action, and starts only when the person's access is known. Signing out starts everything anew.
 */
export function makeRootReducer(reducers: SliceReducers, absenceMachine?: AbsenceMachine) {
  const entries = Object.entries(reducers) as [string, (slice: unknown, action: Action) => unknown][];

  const reduce = (state: RootState | undefined, action: Action): Reduced<RootState> => {
    const before = (state ?? {}) as unknown as Record<string, unknown>;
    let after = before;
    let cmds: AppCmd[] | undefined;

    const take = (name: string, reduced: unknown) => {
      const slice = stateOf(reduced);
      if (slice !== before[name]) {
        if (after === before) after = { ...before };
        after[name] = slice;
      }
      const cmd = commandOf(reduced);
      if (cmd !== AppCmd.none) cmds = [...(cmds ?? []), cmd];
    };

    for (const [name, reducer] of entries) take(name, reducer(before[name], action));

    const { user, schoolYears } = after as unknown as RootState;
    const { interfaceType, userAccess } = user;
    if (absenceMachine && userAccess) {
      const context = { interfaceType, schoolYears, timestamp: new Date(), user, userAccess };
      take('absenceV2', absenceMachine(before.absenceV2 as never, action as never, context));
    }

    const next = after as unknown as RootState;
    return cmds ? withCommand(next, AppCmd.list(cmds)) : next;
  };

  return (state: RootState | undefined, action: Action) => {
    try {
      return reduce(action.type === LOGOUT_ACTION ? undefined : state, action);
    } catch (error) {
      log.error(`${error} in reducer rootReducer for action ${action.type}`);
      throw error;
    }
  };
}
