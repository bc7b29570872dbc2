import type { Action, Dispatch, Middleware, Reducer } from 'redux';
import { LOGOUT_ACTION } from '../actions';
import type { AppCmd, EffectCmd } from '../appCmd';
import type { RootState } from '../rootState';
import { commandOf, type Reduced, stateOf } from './withCommand';

/** The action that tells how it went, at once or later; none when the command asked for none. */
export type Answer = Action | undefined | Promise<Action | undefined>;

type Send = (action: Action) => void;

/** What a handler carries a command out with, also long after it has answered. */
interface Execution<Cmd> {
  cmd: Cmd;
  /** Sends an action the way the command's own answer goes: through every `map` around the command. */
  dispatch: Send;
  /** Carries out another command and gives its answer. What comes of it later goes by `dispatch`. */
  callback: (cmd: AppCmd, dispatch: Send) => Answer;
}

export interface Handler<Cmd> {
  execute: (execution: Execution<Cmd>) => Answer;
}

export interface StoreAccess {
  getRootState: () => RootState;
  rootDispatch: Dispatch;
}

export type Handlers = {
  [Name in EffectCmd['handler']]: (store: StoreAccess) => Handler<Extract<EffectCmd, { handler: Name }>>;
};

/**
 * Dispatches what a command answers. An error is raised again in a promise, where it is reported but doesn't end the app
 * as it would in a timer.
 */
export async function deliver({ instruction }: AppCmd, getAnswer: () => Answer, dispatch: Send) {
  try {
    const answer = getAnswer();
    const action = answer && 'then' in answer ? await answer : answer;
    if (action) dispatch(action);
  } catch (error) {
    console.error('dispatch error', error, instruction);
    throw error;
  }
}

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
    const access: StoreAccess = { getRootState: store.getState, rootDispatch: (action) => store.dispatch(action) };
    const handlers = {
      graphql: makeHandlers.graphql(access),
      timeout: makeHandlers.timeout(access),
      native: makeHandlers.native(access),
    };

    const run = (cmd: AppCmd, dispatch: Send): Answer => {
      switch (cmd.instruction) {
        case 'none':
          return undefined;
        case 'action':
          return cmd.action;
        case 'list':
          for (const each of cmd.cmds) carryOut(each, dispatch);
          return undefined;
        case 'map':
          carryOut(cmd.cmd, (action) => dispatch(cmd.wrap(action as never)));
          return undefined;
        default: {
          const ownSession = session;
          const handler = handlers[cmd.handler] as Handler<EffectCmd>;
          return handler.execute({
            cmd,
            dispatch: (action) => void deliver(cmd, () => action, dispatch),
            callback: (nested, send) => (session === ownSession ? run(nested, send) : undefined),
          });
        }
      }
    };
    const carryOut = (cmd: AppCmd, dispatch: Send) => void deliver(cmd, () => run(cmd, dispatch), dispatch);

    const sendInSession = (): Send => {
      const ownSession = session;
      return (action) => {
        if (session === ownSession) store.dispatch(action);
      };
    };

    return (next) => (action) => {
      if ((action as Action).type === LOGOUT_ACTION) session += 1;
      const result = next(action);
      // A listener may have dispatched meanwhile: then its turn has carried these out already.
      if (waiting.length > 0) {
        const cmds = waiting;
        waiting = [];
        const send = sendInSession();
        for (const cmd of cmds) carryOut(cmd, send);
      }
      return result;
    };
  };

  return { lift, middleware };
}
