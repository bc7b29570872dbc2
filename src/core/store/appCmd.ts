/*
 * Lets a reducer describe side effects as plain records instead of running them. The builders at
 * the end turn typed options into a command with a `handler` and an `instruction`, by which the
 * one who carries it out can tell what to do. Outcomes come back as actions made by the creators
 * in the command. Their types are gathered in `Result`, so the compiler knows which actions a
 * command can lead to, though the record itself holds no trace of that.
 */
import type { ApolloClient, ErrorLike, OperationVariables, TypedDocumentNode } from '@apollo/client';
import type { AlertButton, AlertOptions } from 'react-native';
import type { Action } from 'redux';
import type { QueriesToRefetch } from '#/core/api/refetch';

/**
 * Derived from the function, because the type of a timer's id differs between platforms.
 */
export type TimerId = ReturnType<typeof setTimeout>;

/** Makes the action that tells of an outcome; without one, or when it makes none, nobody is told. */
type Creator<Args extends unknown[], Made extends Action = Action> = (...args: Args) => Made | undefined;

/**
 * The part of a generated operation that is needed here; `Data` and `Variables` are inferred from
 * its document.
 */
interface Operation<Data, Variables extends OperationVariables> {
  Document: TypedDocumentNode<Data, Variables>;
}

/**
 * Both are optional: a mutation without them is sent and its outcome told to nobody.
 */
interface Outcomes<Data, Success extends Action = Action, Failure extends Action = Action> {
  successActionCreator?: Creator<[data: Data], Success>;
  failActionCreator?: Creator<[error: ErrorLike], Failure>;
}

/**
 * A watch can answer many times, so success may be told repeatedly until the watch is stopped.
 */
interface WatchOutcomes<
  Data,
  Start extends Action = Action,
  Success extends Action = Action,
  Failure extends Action = Action,
> {
  /** Told the watch's id as soon as it runs. */
  subscriptionActionCreator?: Creator<[subscriptionId: string], Start>;
  /**
   * Gets the watch's id too, so that a reducer can tell which of several watches has answered.
   */
  successActionCreator?: Creator<[data: Data, subscriptionId: string], Success>;
  /**
   * Gets no id, so the error alone doesn't say which watch failed.
   */
  failActionCreator?: Creator<[error: ErrorLike], Failure>;
  /** By these several watches can be ended together. */
  tags?: readonly string[];
}

interface TimerOptions<Start extends Action = Action> {
  /** Told the timer's id at once, so that the reducer can cancel it. */
  scheduledActionCreator?: Creator<[timerId: TimerId], Start>;
}

/**
 * A press makes an action instead of running a callback, which keeps the effect out of the
 * reducer.
 */
type Choice = Omit<AlertButton, 'onPress'> & { onPress?: Creator<[value?: unknown]> };

export interface AlertRequest<Button extends Choice = Choice> {
  title: string;
  message?: string;
  buttons?: Button[];
  options?: AlertOptions;
}

/**
 * Unlike the GraphQL commands, a post has to say what follows from both success and failure.
 */
export interface HttpPostRequest<Success extends Action = Action, Failure extends Action = Action> {
  url: string;
  data: BodyInit;
  /**
   * Method and body are left out, since the body comes from `data`. Headers have to be a plain
   * record, not a `Headers` object.
   */
  config?: Omit<RequestInit, 'method' | 'body' | 'headers'> & { headers?: Record<string, string> };
  /** Only an explicit false sends the request without the session's credentials. */
  addAuth?: boolean;
  /** Given the answer's body, whose form only the caller knows. */
  successActionCreator: Creator<[body: never], Success>;
  /**
   * The error can be anything, so the creator has to narrow it before reading a message.
   */
  failActionCreator: Creator<[error: unknown], Failure>;
}

/**
 * With `never` as the data, creators for any data type fit into this one union. The price is that
 * the handler can't call them without a cast.
 */
type GraphqlCmd = { handler: 'graphql' } & (
  | ({ instruction: 'queryOnce'; clientOptions: ApolloClient.QueryOptions } & Outcomes<never>)
  | ({ instruction: 'watchQuery'; clientOptions: ApolloClient.WatchQueryOptions } & WatchOutcomes<never>)
  | { instruction: 'stopWatchQuery'; subscriptionId: string }
  | { instruction: 'stopWatchTag'; tag: string }
  | ({ instruction: 'mutation'; clientOptions: ApolloClient.MutateOptions } & Outcomes<never>)
);

/**
 * A timer holds another command, not a function, so what happens later is described as plainly as
 * what happens now.
 */
type TimeoutCmd = { handler: 'timeout' } & (
  | ({ instruction: 'setTimeout' | 'setInterval'; cmd: AppCmd; delayMs: number } & TimerOptions)
  | { instruction: 'clearTimeout' | 'clearInterval'; timerId: TimerId }
);

type NativeCmd = { handler: 'native' } & (
  | { instruction: 'alert'; alert: AlertRequest }
  | ({ instruction: 'httpPost' } & HttpPostRequest)
);

/** A command that one of the handlers carries out. */
export type EffectCmd = GraphqlCmd | TimeoutCmd | NativeCmd;

/**
 * What a reducer wants done beside its new state. A plain record: nothing happens until the command loop gets it.
 * `Result` are the actions that come of it.
 */
export type AppCmd<Result extends Action = Action> = (
  | { instruction: 'none' }
  | { instruction: 'action'; action: Action }
  | { instruction: 'list'; cmds: readonly AppCmd[] }
  | { instruction: 'map'; cmd: AppCmd; wrap: (action: never) => Action }
  | EffectCmd
) & {
  /** For the compiler alone: no command has it. */
  readonly result?: Result;
};

/**
 * Reads the action type back from the compiler-only field. `NonNullable` strips the undefined that
 * the optional field adds, so `AppCmd<never>` gives `never` and vanishes from a union.
 */
type ResultOf<Cmd extends AppCmd> = NonNullable<Cmd['result']>;

/**
 * One shared object, which `list` and `map` recognise by identity. A record written by hand with
 * the same instruction would not be dropped there.
 */
const none: AppCmd<never> = { instruction: 'none' };

/**
 * `Start` is `never` by default, so a timer without `scheduledActionCreator` adds nothing to the
 * command's result.
 */
const timerCmd =
  (instruction: 'setTimeout' | 'setInterval') =>
  <Result extends Action, Start extends Action = never>(
    cmd: AppCmd<Result>,
    delayMs: number,
    options?: TimerOptions<Start>,
  ): AppCmd<Result | Start> => ({ handler: 'timeout', instruction, cmd, delayMs, ...options });

/**
 * Shares its name with the type above, so one import serves for both.
 */
export const AppCmd = {
  none,

  action: <Result extends Action>(action: Result): AppCmd<Result> => ({ instruction: 'action', action }),

  // Leaves out the empty commands and wraps only what needs it: `[none, a]` gives `a` itself, `[a,
  // b]` a list of both, and `[]` or `[none]` gives `none`. So a reducer can put `none` where a
  // condition fails.
  list: <Cmd extends AppCmd>(cmds: readonly Cmd[]): AppCmd<ResultOf<Cmd>> => {
    const wanted: readonly AppCmd[] = cmds.filter((cmd) => cmd !== none);
    // The default covers the case that nothing was left.
    const [first = none] = wanted;
    return (wanted.length > 1 ? { instruction: 'list', cmds: wanted } : first) as AppCmd<ResultOf<Cmd>>;
  },

  /** Every action that the command leads to, now or later, passes through `wrap` first. */
  map: <Inner extends Action, Outer extends Action>(
    cmd: AppCmd<Inner>,
    wrap: (action: NoInfer<Inner>) => Outer,
  ): AppCmd<Outer> => (cmd === none ? none : { instruction: 'map', cmd, wrap }),

  // The creators are taken out first, so that only Apollo's own options reach `clientOptions`. A
  // creator left out counts as `never` and adds no action to the result.
  queryOnce: <
    Data,
    Variables extends OperationVariables,
    Success extends Action = never,
    Failure extends Action = never,
  >(
    operation: Operation<Data, Variables>,
    {
      successActionCreator,
      failActionCreator,
      ...options
    }: Omit<ApolloClient.QueryOptions<Data, Variables>, 'query'> & Outcomes<Data, Success, Failure>,
  ): AppCmd<Success | Failure> => ({
    handler: 'graphql',
    instruction: 'queryOnce',
    clientOptions: { ...options, query: operation.Document } as ApolloClient.QueryOptions,
    successActionCreator,
    failActionCreator,
  }),

  // The tags stay beside `clientOptions`, as they are meant for `stopWatchTag` and not for Apollo.
  watchQuery: <
    Data,
    Variables extends OperationVariables,
    Start extends Action = never,
    Success extends Action = never,
    Failure extends Action = never,
  >(
    operation: Operation<Data, Variables>,
    {
      subscriptionActionCreator,
      successActionCreator,
      failActionCreator,
      tags,
      ...options
    }: Omit<ApolloClient.WatchQueryOptions<Data, Variables>, 'query'> & WatchOutcomes<Data, Start, Success, Failure>,
  ): AppCmd<Start | Success | Failure> => ({
    handler: 'graphql',
    instruction: 'watchQuery',
    clientOptions: { ...options, query: operation.Document } as ApolloClient.WatchQueryOptions,
    subscriptionActionCreator,
    successActionCreator,
    failActionCreator,
    tags,
  }),

  // Needs the id that `subscriptionActionCreator` was told, so a reducer that wants to stop one
  // watch has to keep it.
  stopWatchQuery: (subscriptionId: string): AppCmd<never> => ({
    handler: 'graphql',
    instruction: 'stopWatchQuery',
    subscriptionId,
  }),

  // Needs no id, only a tag given when the watch was started.
  stopWatchTag: (tag: string): AppCmd<never> => ({ handler: 'graphql', instruction: 'stopWatchTag', tag }),

  mutation: <
    Data,
    Variables extends OperationVariables,
    Success extends Action = never,
    Failure extends Action = never,
  >(
    operation: Operation<Data, Variables>,
    {
      successActionCreator,
      failActionCreator,
      ...options
    }: Omit<ApolloClient.MutateOptions<Data, Variables>, 'mutation' | 'refetchQueries'> & {
      /**
       * The app's own type replaces Apollo's here, which is why the options below are cast by way
       * of `unknown`.
       */
      refetchQueries?: QueriesToRefetch;
    } & Outcomes<Data, Success, Failure>,
  ): AppCmd<Success | Failure> => ({
    handler: 'graphql',
    instruction: 'mutation',
    clientOptions: { ...options, mutation: operation.Document } as unknown as ApolloClient.MutateOptions,
    successActionCreator,
    failActionCreator,
  }),

  setTimeout: timerCmd('setTimeout'),
  setInterval: timerCmd('setInterval'),

  // The id comes from `scheduledActionCreator`; a timer started without it leaves the reducer
  // nothing to cancel by.
  clearTimeout: (timerId: TimerId): AppCmd<never> => ({ handler: 'timeout', instruction: 'clearTimeout', timerId }),
  clearInterval: (timerId: TimerId): AppCmd<never> => ({ handler: 'timeout', instruction: 'clearInterval', timerId }),

  // The result is the union of what the buttons' `onPress` can make. Outer `NonNullable` drops the
  // undefined of a press that tells nobody.
  showAlert: <Button extends Choice = never>(
    alert: AlertRequest<Button>,
  ): AppCmd<NonNullable<ReturnType<NonNullable<Button['onPress']>>>> => ({
    handler: 'native',
    instruction: 'alert',
    alert,
  }),

  // The request is spread into the command, so `url` and `data` lie at its top level, while an
  // alert stays nested under `alert`.
  httpPost: <Success extends Action, Failure extends Action>(
    request: HttpPostRequest<Success, Failure>,
  ): AppCmd<Success | Failure> => ({ handler: 'native', instruction: 'httpPost', ...request }),
};
