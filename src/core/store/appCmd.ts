import type { ApolloClient, ErrorLike, OperationVariables, TypedDocumentNode } from '@apollo/client';
import type { AlertButton, AlertOptions } from 'react-native';
import type { Action } from 'redux';

export type TimerId = ReturnType<typeof setTimeout>;

/** Makes the action that tells of an outcome; without one, or when it makes none, nobody is told. */
type Creator<Args extends unknown[]> = (...args: Args) => Action | undefined;

interface Operation<Data, Variables extends OperationVariables> {
  Document: TypedDocumentNode<Data, Variables>;
}

interface Outcomes<Data> {
  successActionCreator?: Creator<[data: Data]>;
  failActionCreator?: Creator<[error: ErrorLike]>;
}

interface WatchOutcomes<Data> {
  /** Told the watch's id as soon as it runs. */
  subscriptionActionCreator?: Creator<[subscriptionId: string]>;
  successActionCreator?: Creator<[data: Data, subscriptionId: string]>;
  failActionCreator?: Creator<[error: ErrorLike]>;
  /** By these several watches can be ended together. */
  tags?: readonly string[];
}

interface TimerOptions {
  /** Told the timer's id at once, so that the reducer can cancel it. */
  scheduledActionCreator?: Creator<[timerId: TimerId]>;
}

export interface AlertRequest {
  title: string;
  message?: string;
  buttons?: (Omit<AlertButton, 'onPress'> & { onPress?: Creator<[value?: unknown]> })[];
  options?: AlertOptions;
}

export interface HttpPostRequest {
  url: string;
  data: BodyInit;
  config?: Omit<RequestInit, 'method' | 'body' | 'headers'> & { headers?: Record<string, string> };
  /** Only an explicit false sends the request without the session's credentials. */
  addAuth?: boolean;
  /** Given the answer's body, whose form only the caller knows. */
  successActionCreator: Creator<[body: never]>;
  failActionCreator: Creator<[error: unknown]>;
}

type GraphqlCmd = { handler: 'graphql' } & (
  | ({ instruction: 'queryOnce'; clientOptions: ApolloClient.QueryOptions } & Outcomes<never>)
  | ({ instruction: 'watchQuery'; clientOptions: ApolloClient.WatchQueryOptions } & WatchOutcomes<never>)
  | { instruction: 'stopWatchQuery'; subscriptionId: string }
  | { instruction: 'stopWatchTag'; tag: string }
  | ({ instruction: 'mutation'; clientOptions: ApolloClient.MutateOptions } & Outcomes<never>)
);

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

/** What a reducer wants done beside its new state. A plain record: nothing happens until the command loop gets it. */
export type AppCmd =
  | { instruction: 'none' }
  | { instruction: 'action'; action: Action }
  | { instruction: 'list'; cmds: AppCmd[] }
  | { instruction: 'map'; cmd: AppCmd; wrap: (action: never) => Action }
  | EffectCmd;

const none: AppCmd = { instruction: 'none' };

const timerCmd =
  (instruction: 'setTimeout' | 'setInterval') =>
  (cmd: AppCmd, delayMs: number, options?: TimerOptions): AppCmd => ({
    handler: 'timeout',
    instruction,
    cmd,
    delayMs,
    ...options,
  });

export const AppCmd = {
  none,

  action: (action: Action): AppCmd => ({ instruction: 'action', action }),

  list: (cmds: readonly AppCmd[]): AppCmd => {
    const wanted = cmds.filter((cmd) => cmd !== none);
    return wanted.length > 1 ? { instruction: 'list', cmds: wanted } : (wanted[0] ?? none);
  },

  /** Every action that the command leads to, now or later, passes through `wrap` first. */
  map: (cmd: AppCmd, wrap: (action: never) => Action): AppCmd =>
    cmd === none ? none : { instruction: 'map', cmd, wrap },

  queryOnce: <Data, Variables extends OperationVariables>(
    operation: Operation<Data, Variables>,
    {
      successActionCreator,
      failActionCreator,
      ...options
    }: Omit<ApolloClient.QueryOptions<Data, Variables>, 'query'> & Outcomes<Data>,
  ): AppCmd => ({
    handler: 'graphql',
    instruction: 'queryOnce',
    clientOptions: { ...options, query: operation.Document } as ApolloClient.QueryOptions,
    successActionCreator,
    failActionCreator,
  }),

  watchQuery: <Data, Variables extends OperationVariables>(
    operation: Operation<Data, Variables>,
    {
      subscriptionActionCreator,
      successActionCreator,
      failActionCreator,
      tags,
      ...options
    }: Omit<ApolloClient.WatchQueryOptions<Data, Variables>, 'query'> & WatchOutcomes<Data>,
  ): AppCmd => ({
    handler: 'graphql',
    instruction: 'watchQuery',
    clientOptions: { ...options, query: operation.Document } as ApolloClient.WatchQueryOptions,
    subscriptionActionCreator,
    successActionCreator,
    failActionCreator,
    tags,
  }),

  stopWatchQuery: (subscriptionId: string): AppCmd => ({
    handler: 'graphql',
    instruction: 'stopWatchQuery',
    subscriptionId,
  }),

  stopWatchTag: (tag: string): AppCmd => ({ handler: 'graphql', instruction: 'stopWatchTag', tag }),

  mutation: <Data, Variables extends OperationVariables>(
    operation: Operation<Data, Variables>,
    {
      successActionCreator,
      failActionCreator,
      ...options
    }: Omit<ApolloClient.MutateOptions<Data, Variables>, 'mutation'> & Outcomes<Data>,
  ): AppCmd => ({
    handler: 'graphql',
    instruction: 'mutation',
    clientOptions: { ...options, mutation: operation.Document } as unknown as ApolloClient.MutateOptions,
    successActionCreator,
    failActionCreator,
  }),

  setTimeout: timerCmd('setTimeout'),
  setInterval: timerCmd('setInterval'),

  clearTimeout: (timerId: TimerId): AppCmd => ({ handler: 'timeout', instruction: 'clearTimeout', timerId }),
  clearInterval: (timerId: TimerId): AppCmd => ({ handler: 'timeout', instruction: 'clearInterval', timerId }),

  showAlert: (alert: AlertRequest): AppCmd => ({ handler: 'native', instruction: 'alert', alert }),

  httpPost: (request: HttpPostRequest): AppCmd => ({ handler: 'native', instruction: 'httpPost', ...request }),
};
