import { AppCmd } from '../appCmd';

class WithCommand<State> {
  constructor(
    readonly state: State,
    readonly cmd: AppCmd,
  ) {}
}

/** What a reducer may return: its new state alone, or the state and a command. */
export type Reduced<State> = State | WithCommand<State>;

export const withCommand = <State>(state: State, cmd: AppCmd): Reduced<State> => new WithCommand(state, cmd);

export const stateOf = <State>(reduced: Reduced<State>): State =>
  reduced instanceof WithCommand ? reduced.state : reduced;

export const commandOf = (reduced: unknown): AppCmd => (reduced instanceof WithCommand ? reduced.cmd : AppCmd.none);
