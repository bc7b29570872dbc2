import type { Action } from 'redux';
import { AppCmd } from '../appCmd';

class WithCommand<State, Result extends Action> {
  constructor(
    readonly state: State,
    readonly cmd: AppCmd<Result>,
  ) {}
}

/** What a reducer may return: its new state alone, or the state and a command that leads to `Result`. */
export type Reduced<State, Result extends Action = Action> = State | WithCommand<State, Result>;

export const withCommand = <State, Result extends Action>(state: State, cmd: AppCmd<Result>): Reduced<State, Result> =>
  new WithCommand(state, cmd);

export const stateOf = <State>(reduced: Reduced<State>): State =>
  reduced instanceof WithCommand ? reduced.state : reduced;

export const commandOf = <State, Result extends Action = Action>(reduced: Reduced<State, Result>): AppCmd<Result> =>
  reduced instanceof WithCommand ? reduced.cmd : AppCmd.none;
