/*
 * Wraps the client's hooks so that a query's result is in one named state and its answers and
 * failures reach callbacks. `parseResult` turns what the client returns into a state for drawing,
 * while `useAnswers` listens to the observable behind it, so callbacks don't depend on whether the
 * drawn result changed. Failures that no `onError` takes are logged for queries and mutations; a
 * lazy query leaves them to the caller. Callbacks and options are read through `useLatest`, so a
 * new inline function neither renews a subscription nor changes the identity of a trigger.
 */
import {
  type DefaultContext,
  type ErrorLike,
  NetworkStatus,
  type ObservableQuery,
  type OperationVariables,
  type TypedDocumentNode,
} from '@apollo/client';
import {
  useLazyQuery as useClientLazyQuery,
  useMutation as useClientMutation,
  useQuery as useClientQuery,
} from '@apollo/client/react';
import { canonicalStringify } from '@apollo/client/utilities';
import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { asapScheduler, map, observeOn } from 'rxjs';
import { log } from '#/core/log';
import { askOnReturn } from './askOnReturn';
import { askOnServerBack } from './askOnServerBack';
import { isForbidden } from './errors';
import type { QueriesToRefetch } from './refetch';

/** Given as a query's variables it skips the query. */
export const skipToken = Symbol('skipToken');
export type SkipToken = typeof skipToken;

interface Callbacks<TData> {
  /** Called with every answer, also one that equals the last and one after a refetch. */
  onCompleted?: (data: TData) => void;
  /** Called with every failure, which is then not logged. */
  onError?: (error: ErrorLike) => void;
}

/**
 * Options may lack `variables` only if an empty object would satisfy them: `{ limit?: number }`
 * allows it, while `{ id: string }` demands them, if only as `skipToken`.
 */
export type QueryOptions<TData, TVariables extends OperationVariables> = Omit<
  useClientQuery.Base.Options<TData, TVariables>,
  'variables' | 'returnPartialData' | 'ssr' | 'notifyOnNetworkStatusChange'
> &
  Callbacks<TData> & {
    /** Always so: a refetch shows as "updating". */
    notifyOnNetworkStatusChange?: true;
    /** Rows stay as "updating" data while another page of the same list loads: only `limit` or `offset` differ. */
    keepRows?: boolean;
  } & (Record<never, never> extends TVariables
    ? { variables?: TVariables | SkipToken }
    : { variables: TVariables | SkipToken });

export type LazyQueryOptions<TData, TVariables extends OperationVariables> = Omit<
  useClientLazyQuery.Options<TData, TVariables>,
  'returnPartialData' | 'notifyOnNetworkStatusChange'
> &
  Callbacks<TData> & { variables?: Partial<TVariables>; context?: DefaultContext };

export type MutationOptions<TData, TVariables extends OperationVariables> = Omit<
  useClientMutation.Options<TData, TVariables>,
  'refetchQueries'
> & {
  /** Fetched again after the write, as far as they are open. */
  refetchQueries?: QueriesToRefetch;
};

export type MutationTrigger<TData, TVariables extends OperationVariables> = (
  options?: Omit<MutationOptions<TData, TVariables>, 'variables'> & { variables?: TVariables },
) => Promise<{ data?: TData | null; error?: ErrorLike }>;

/**
 * Each state leaves out its own flag and sets it to true, so a check of either `type` or a flag
 * narrows `data`.
 */
interface Flags {
  isError: false;
  isUpdating: false;
  isDone: false;
  isSkipped: false;
  isLoading: false;
}

type ClientResult<TData, TVariables extends OperationVariables> = useClientQuery.Base.Result<TData, TVariables> & {
  data?: TData;
};

/**
 * `data` is certain in "updating" and "done", may remain beside an error, and is undefined in the
 * other two.
 */
type State<TData> =
  | (Omit<Flags, 'isError'> & { type: 'error'; isError: true; data: TData | undefined })
  | (Omit<Flags, 'isUpdating'> & { type: 'updating'; isUpdating: true; data: TData })
  | (Omit<Flags, 'isDone'> & { type: 'done'; isDone: true; data: TData; finishedAt: Date })
  | (Omit<Flags, 'isSkipped'> & { type: 'skipped'; isSkipped: true; data: undefined })
  | (Omit<Flags, 'isLoading'> & { type: 'loading'; isLoading: true; data: undefined });

export type QueryResult<TData, TVariables extends OperationVariables = OperationVariables> = Omit<
  ClientResult<TData, TVariables>,
  'data'
> &
  State<TData>;

/**
 * "uncalled" stands apart from the other states: all five flags are false until the first call.
 */
export type LazyQueryResult<TData, TVariables extends OperationVariables = OperationVariables> = Omit<
  ClientResult<TData, TVariables>,
  'data'
> &
  ((State<TData> & { isUncalled: false }) | (Flags & { type: 'uncalled'; isUncalled: true; data: undefined }));

const noFlags: Flags = { isError: false, isUpdating: false, isDone: false, isSkipped: false, isLoading: false };
/**
 * Laid over the client's result while a query is skipped, so that no earlier data or error shows
 * through.
 */
const unasked = { data: undefined, error: undefined, loading: false, networkStatus: NetworkStatus.ready };
/**
 * An empty object counts as no data, but `{ jobs: [] }` has a field and counts, even though its
 * list is empty.
 */
const hasFields = (data: unknown) => typeof data === 'object' && data !== null && Object.keys(data).length > 0;

/**
 * The order decides: an error comes before data, and data before `skipped`. A caller that wants no
 * data while skipped must therefore remove it first, as `useQuery` does. Every "done" result gets
 * a new `finishedAt`, so callers memoize the outcome to keep the time of the answer.
 */
export function parseResult<TData, TVariables extends OperationVariables>(
  result: ClientResult<TData, TVariables>,
  skipped: boolean,
): QueryResult<TData, TVariables> {
  const { data } = result;
  if (result.error || result.networkStatus === NetworkStatus.error) {
    return { ...result, ...noFlags, type: 'error', isError: true, data };
  }
  if (data && hasFields(data)) {
    return result.loading
      ? { ...result, ...noFlags, type: 'updating', isUpdating: true, data }
      : { ...result, ...noFlags, type: 'done', isDone: true, data, finishedAt: new Date() };
  }
  return skipped
    ? { ...result, ...noFlags, type: 'skipped', isSkipped: true, data: undefined }
    : { ...result, ...noFlags, type: 'loading', isLoading: true, data: undefined };
}

export function useQuery<TData, TVariables extends OperationVariables>(
  document: TypedDocumentNode<TData, TVariables>,
  options?: QueryOptions<TData, TVariables>,
): QueryResult<TData, TVariables> {
  const {
    variables,
    onCompleted,
    onError,
    keepRows = false,
    ...rest
  }: Partial<QueryOptions<TData, TVariables>> = options ?? {};
  const skipped = variables === skipToken || rest.skip === true;
  // The client doesn't know the token, so it gets `skip` in its place and no variables at all.
  const clientOptions = variables === skipToken ? { ...rest, skip: true } : { ...rest, variables };
  const result: ClientResult<TData, TVariables> = useClientQuery<TData, TVariables>(
    document,
    clientOptions as useClientQuery.Options<TData, TVariables>,
  );
  useAnswers(result.observable, ({ data, error }) => {
    if (error) onError ? onError(error) : logFailure(document, error);
    else if (data) onCompleted?.(data);
  });
  useEffect(() => askOnServerBack(result.observable), [result.observable]);
  // Read from the context because that gives undefined outside a navigator, where `useNavigation`
  // would throw. Without a page the effect below does nothing.
  const page = useContext(NavigationContext);
  // What the cache may answer is taken to stay as it is.
  const isLive = !skipped && rest.fetchPolicy !== undefined && rest.fetchPolicy !== 'cache-first';
  useEffect(
    () => (page && isLive ? askOnReturn(result.observable, page) : undefined),
    [result.observable, page, isLive],
  );
  const rows = useKeptRows(result, keepRows && !skipped);
  // Without the memo each draw would make a new object with a new `finishedAt`. Kept rows fill in
  // only while the result has no data of its own; as the client is loading then, they show as
  // "updating".
  return useMemo(
    () => parseResult({ ...result, ...(skipped ? unasked : rows && { data: rows }) }, skipped),
    [result, rows, skipped],
  );
}

export type LazyTrigger<TData, TVariables extends OperationVariables> = (
  variables?: Partial<TVariables>,
  context?: DefaultContext,
) => Promise<LazyQueryResult<TData, TVariables>>;

/** The promise of each call settles with that call's own answer and never rejects. */
export function useLazyQuery<TData, TVariables extends OperationVariables>(
  document: TypedDocumentNode<TData, TVariables>,
  options: LazyQueryOptions<TData, TVariables> = {},
): [LazyTrigger<TData, TVariables>, LazyQueryResult<TData, TVariables>] {
  // Variables and context are held back from the client's hook, since the trigger merges them into
  // each call.
  const { variables, context, onCompleted, onError, ...clientOptions } = options;
  const [execute, clientResult] = useClientLazyQuery<TData, TVariables>(document, clientOptions);
  const result = clientResult as ClientResult<TData, TVariables> & { called: boolean };

  // A failure without `onError` isn't logged here, as the promise of the call hands it to the
  // caller.
  const report = ({ data, error }: Answer<TData>) => {
    if (error) onError?.(error);
    else if (data) onCompleted?.(data);
  };
  const latest = useLatest({ variables, context, result, report });
  // The client stays silent when an answer equals the last, so a call that nobody has reported reports itself.
  const unreported = useRef<object>(undefined);
  useAnswers(result.observable, (answer) => {
    unreported.current = undefined;
    report(answer);
  });
  // After unmounting, a call that is still open settles its promise but no longer reports to the
  // callbacks.
  useEffect(
    () => () => {
      unreported.current = undefined;
    },
    [],
  );

  const trigger = useCallback<LazyTrigger<TData, TVariables>>(
    async (callVariables, callContext) => {
      // An empty object marks this call by its identity. A later call replaces it, and
      // `useAnswers` clears it when it reports first.
      const call = {};
      unreported.current = call;
      // The call's own variables win: `{ school: 'A', limit: 10 }` called with `{ limit: 20 }`
      // asks for school A with limit 20.
      const asked = { ...latest.current.variables, ...callVariables } as TVariables;
      // Without `retain` the client would abort this call once a later one or an unmount overtook
      // it. The `catch` turns a rejection into an answer, which is why the trigger's promise
      // resolves for failures too.
      const answer: Answer<TData> = await execute({
        variables: asked,
        context: { ...latest.current.context, ...callContext },
      })
        .retain()
        .catch((error: ErrorLike) => ({ error }));
      // The mark is still there only if the subscription has reported nothing since and no later
      // call has begun. So an answer isn't reported twice, and an overtaken one isn't reported
      // here.
      if (unreported.current === call) {
        unreported.current = undefined;
        latest.current.report(answer);
      }
      const networkStatus = answer.error ? NetworkStatus.error : NetworkStatus.ready;
      // The hook's current result may belong to a later call or still be loading. It lends its
      // methods and other fields, while everything that describes the answer is replaced by this
      // call's own.
      const settled = { ...latest.current.result, loading: false, networkStatus, variables: asked };
      return { ...parseResult({ ...settled, data: answer.data, error: answer.error }, false), isUncalled: false };
    },
    [execute, latest],
  );

  // Before the first call `parseResult` would say "loading", as there is no data and nothing is
  // skipped, hence the separate state.
  const mapped = useMemo<LazyQueryResult<TData, TVariables>>(
    () =>
      result.called
        ? { ...parseResult(result, false), isUncalled: false }
        : { ...result, ...noFlags, type: 'uncalled', isUncalled: true, data: undefined },
    [result],
  );
  return [trigger, mapped];
}

/** The client's own, except that a call whose failure an `onError` has taken resolves without data. */
export function useMutation<TData, TVariables extends OperationVariables>(
  document: TypedDocumentNode<TData, TVariables>,
  options: MutationOptions<TData, TVariables> = {},
): [MutationTrigger<TData, TVariables>, useClientMutation.Result<TData>] {
  const [mutate, result] = useClientMutation<TData, TVariables>(
    document,
    options as useClientMutation.Options<TData, TVariables>,
  );
  const latest = useLatest(options);
  const trigger = useCallback<MutationTrigger<TData, TVariables>>(
    (callOptions = {}) => {
      let taken: { error: ErrorLike } | undefined;
      const onError: typeof options.onError = (error, clientOptions) => {
        // One handler runs, not both: the call's own goes before the hook's. `taken` is set after
        // it returns, so a handler that throws has not taken the failure.
        const handler = callOptions.onError ?? latest.current.onError;
        handler?.(error, clientOptions);
        if (handler) taken = { error };
      };
      const answer = (mutate as MutationTrigger<TData, TVariables>)({ ...callOptions, onError }).catch((error) => {
        // Compared by identity, so that only the very error the handler saw is swallowed.
        if (taken?.error === error) return { data: undefined };
        throw error;
      });
      // The result holds the failure too, so a caller may leave the promise alone.
      answer.catch((error) => logFailure(document, error));
      // Returns the promise from before the logging, so a caller who does wait still sees the
      // rejection.
      return answer;
    },
    [mutate, latest, document],
  );
  return [trigger, result];
}

interface Answer<TData> {
  data?: TData;
  error?: ErrorLike;
}

/** Calls back for each answer and failure of the server or the cache, not for later changes of cached data. */
function useAnswers<TData, TVariables extends OperationVariables>(
  observable: ObservableQuery<TData, TVariables>,
  onAnswer: (answer: Answer<TData>) => void,
) {
  const latest = useLatest(onAnswer);
  useEffect(() => {
    let awaited = true;
    let lastQuestion: string | undefined;
    // The variables are read as the answer arrives, before it is put off; afterwards they could be
    // those of the next question. `canonicalStringify` ignores the order of keys.
    const subscription = observable
      .pipe(
        map((answer) => ({ answer, question: canonicalStringify(observable.variables) })),
        // The client may answer from its cache while React draws.
        observeOn(asapScheduler),
      )
      .subscribe(({ answer, question }) => {
        // A settled result is an answer if a loading one came before it or if the variables
        // changed. A cache write under the same variables has neither and is passed over, while
        // new variables that the cache answers at once count by their changed question.
        const isAnswer = !answer.loading && (awaited || question !== lastQuestion);
        awaited = answer.loading;
        lastQuestion = question;
        if (isAnswer) latest.current({ data: answer.data as TData | undefined, error: answer.error });
      });
    return () => subscription.unsubscribe();
  }, [observable, latest]);
}

/** The last data of the same list while another page of it loads. */
function useKeptRows<TData, TVariables extends OperationVariables>(
  { data, variables }: ClientResult<TData, TVariables>,
  isWanted: boolean,
) {
  const [last, setLast] = useState<{ list: string; data: TData }>();
  // Must stay below `useState`, as React needs the same hooks in each draw even if `keepRows`
  // changes.
  if (!isWanted) return undefined;
  // `{ school: 'A', limit: 10 }` and `{ school: 'A', limit: 20 }` both leave `{ school: 'A' }` and
  // are one list; school B is another.
  const { limit, offset, ...filters } = variables ?? {};
  const list = canonicalStringify(filters);
  // Setting state while drawing makes React draw again at once. The comparison ends that, since
  // the next pass finds the same data and list.
  if (data && (data !== last?.data || list !== last.list)) setLast({ list, data });
  return !data && last?.list === list ? last.data : undefined;
}

function logFailure(document: TypedDocumentNode<unknown, never>, error: ErrorLike) {
  if (isForbidden(error) || error.message.includes('refresh_token')) return;
  // The first definition names the failure, so `mutation AcceptJob` is logged as "Mutation
  // Name:AcceptJob". Whatever isn't a mutation counts as a query.
  const [definition] = document.definitions;
  const name = definition && 'name' in definition ? definition.name?.value : '';
  const kind = definition && 'operation' in definition && definition.operation === 'mutation' ? 'Mutation' : 'Query';
  log.error(`${kind} failed:\n\t${kind} Name:${name}\n\tError:${error}`, { message: error.message });
}

/**
 * Holds the value of the last committed draw. The layout effect has no dependencies and so runs
 * after each draw, ahead of the ordinary effects of that commit. The ref itself stays the same, so
 * listing it as a dependency renews nothing.
 */
function useLatest<T>(value: T) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
