import type { Action, Dispatch, Middleware, Reducer } from 'redux';
import { LOGOUT_ACTION } from '../actions';
import type { AppCmd, EffectCmd } from '../appCmd';
import type { RootState } from '../rootState';
import { commandOf, type Reduced, stateOf } from './withCommand';

/** The action that tells how it went; none when the command asked for none. */
type Answer = Action | undefined;

/** What a handler may use beside its command, also long after it has answered. */
export interface Loop {
  /** Sends an action the way the command's own answer goes: through every `map` around the command. */
  dispatch: (action: Action) => void;
  /** Carries out another command in this one's place. */
  run: (cmd: AppCmd) => void;
}

/** Carries out a command. What it answers, now or later, is dispatched. */
export type Handler<Cmd> = (cmd: Cmd, loop: Loop) => Answer | Promise<Answer>;

export interface StoreAccess {
  getState: () => RootState;
  dispatch: Dispatch;
}

export type Handlers = {
  [Name in EffectCmd['handler']]: (store: StoreAccess) => Handler<Extract<EffectCmd, { handler: Name }>>;
};

/**
 * Carries out the commands that reducers return beside their new state. What is under way when somebody signs out
 * answers no more: it would bring that person's data to the next one.
 */
export function createCommandLoop(makeHandlers: Handlers) {
  let waiting: AppCmd[] = [];
  let session = 0;

  /** Makes a store reducer of one that also returns commands; they wait here until the state stands. */
  const lift =
    <State, A extends Action>(reducer: (state: State | undefined, action: A) => Reduced<State>): Reducer<State, A> =>
    (state, action) => {
      const reduced = reducer(state, action);
      const cmd = commandOf(reduced);
      if (cmd.instruction !== 'none') waiting.push(cmd);
      return stateOf(reduced);
    };

  const middleware: Middleware<unknown, RootState> = (store) => {
    const access: StoreAccess = { getState: store.getState, dispatch: (action) => store.dispatch(action) };
    const handlers = {
      graphql: makeHandlers.graphql(access),
      timeout: makeHandlers.timeout(access),
      native: makeHandlers.native(access),
    };

    const run = (cmd: AppCmd, dispatch: Loop['dispatch']) => {
      switch (cmd.instruction) {
        case 'none':
          break;
        case 'action':
          dispatch(cmd.action);
          break;
        case 'list':
          for (const each of cmd.cmds) run(each, dispatch);
          break;
        case 'map':
          run(cmd.cmd, (action) => dispatch(cmd.wrap(action as never)));
          break;
        default:
          carryOut(cmd, dispatch);
      }
    };

    const carryOut = (cmd: EffectCmd, dispatch: Loop['dispatch']) => {
      const ownSession = session;
      const inSession = (step: () => void) => {
        if (session === ownSession) step();
      };
      // Raised again in a promise, where an error is reported but doesn't end the app as it would in a timer.
      const guard = async (step: () => unknown) => {
        try {
          await step();
        } catch (error) {
          console.error('dispatch error', error, cmd.instruction);
          throw error;
        }
      };
      const loop: Loop = {
        dispatch: (action) => void guard(() => inSession(() => dispatch(action))),
        run: (nested) => void guard(() => inSession(() => run(nested, dispatch))),
      };
      const handle = handlers[cmd.handler] as Handler<EffectCmd>;
      void guard(async () => {
        const answer = handle(cmd, loop);
        const action = answer && 'then' in answer ? await answer : answer;
        if (action) inSession(() => dispatch(action));
      });
    };

    return (next) => (action) => {
      if ((action as Action).type === LOGOUT_ACTION) session += 1;
      const result = next(action);
      // A listener may have dispatched meanwhile: then its turn has carried these out already.
      if (waiting.length > 0) {
        const cmds = waiting;
        waiting = [];
        for (const cmd of cmds) run(cmd, access.dispatch);
      }
      return result;
    };
  };

  return { lift, middleware };
}
