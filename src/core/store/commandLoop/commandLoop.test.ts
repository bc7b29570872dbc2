/*
 * Runs the command loop in a real Redux store with a real Apollo client; a link with prepared
 * answers stands in for the network and fake timers for the clock. A `run` action brings a command
 * to the reducer, which returns it beside the unchanged state; the loop then carries it out, and
 * the actions that come of it end up in `seen`. The link uses up its answers in order, so the list
 * given to `start` must follow the order of the requests. Time moves only when a test advances it,
 * and that is also what lets pending promises finish.
 */
import { ApolloClient, ApolloLink, gql, InMemoryCache, type TypedDocumentNode } from '@apollo/client';
import { type Action, applyMiddleware, legacy_createStore as createStore, type UnknownAction } from 'redux';
import { Observable } from 'rxjs';
import { setLogSink } from '#/core/log';
import { logoutAction } from '../actions';
import { AppCmd } from '../appCmd';
import type { RootState } from '../rootState';
import { createCommandLoop } from './commandLoop';
import { graphqlCommandHandler } from './graphqlCommandHandler';
import { timeoutHandler } from './timeoutHandler';
import { withCommand } from './withCommand';

type School = { school: { __typename: 'School'; id: string; name: string } };
const GetSchool = {
  Document: gql`query GetSchool { school { id name } }` as TypedDocumentNode<School, Record<string, never>>,
};
const SaveTimeSheet = {
  Document: gql`mutation SaveTimeSheet { save }` as TypedDocumentNode<{ save: string }, Record<string, never>>,
};
const school = (name: string) => ({ data: { school: { __typename: 'School', id: '1', name } } });

type Answer = ApolloLink.Result | Error;
const told = (type: string) => (payload: unknown) => ({ type, payload });
const wrap = (type: string) => (action: Action) => ({ type, action });
const run = (cmd: AppCmd) => ({ type: 'run', cmd });

/** A store whose reducer does what it is told, and notes every other action. */
function start(answers: Answer[] = []) {
  const requests: string[] = [];
  const client = new ApolloClient({
    devtools: { enabled: false },
    cache: new InMemoryCache(),
    link: new ApolloLink(({ operationName }) => {
      requests.push(operationName ?? '');
      // Once the answers are used up, a further request fails instead of hanging, so an unexpected
      // request shows up as a fail action if the command has one.
      const answer = answers.shift() ?? new Error('Nothing more to say');
      return new Observable((observer) => {
        if (answer instanceof Error) return observer.error(answer);
        observer.next(answer);
        observer.complete();
      });
    }),
  });
  const graphql = graphqlCommandHandler(client);
  const loop = createCommandLoop({
    graphql: graphql.handler,
    timeout: timeoutHandler,
    native: () => ({ execute: () => undefined }),
  });
  const seen: UnknownAction[] = [];
  const reducer = (current: RootState = {} as RootState, action: UnknownAction) => {
    if (action.type === 'run') return withCommand(current, action.cmd as AppCmd);
    // Redux's own start-up action begins with `@@` and would otherwise stand first in `seen`. The
    // `run` actions have returned above and are not noted either.
    if (!action.type.startsWith('@@')) seen.push(action);
    return current;
  };
  const store = createStore(loop.lift(reducer), applyMiddleware(loop.middleware));
  return { store, client, seen, requests };
}

/**
 * Advancing by nothing still lets promise callbacks and timers of zero delay run, which the
 * answers of the client need.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);

beforeEach(() => {
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a watch started by a timer answers through every map around it, outlives a failure and ends by its tag', async () => {
  // One answer for the first request and one for each of the two refetches below; the later cache
  // writes need none.
  const { store, client, seen } = start([school('North'), new Error('offline'), school('South')]);
  const watch = AppCmd.watchQuery(GetSchool, {
    fetchPolicy: 'network-only',
    tags: ['absence'],
    subscriptionActionCreator: told('started'),
    successActionCreator: (data, id) => ({ type: 'answered', name: data.school.name, id }),
    failActionCreator: (error) => ({ type: 'failed', message: error.message }),
  });
  // Three maps lie around the timer, and the watch starts only when it fires. An action is wrapped
  // from the inside out: `inner`, then `middle`, then `outer`.
  const inner = AppCmd.map(AppCmd.setTimeout(watch, 300, { scheduledActionCreator: told('scheduled') }), wrap('inner'));
  store.dispatch(run(AppCmd.map(AppCmd.list([AppCmd.none, AppCmd.map(inner, wrap('middle'))]), wrap('outer'))));

  const within = (action: object) => ({
    type: 'outer',
    action: { type: 'middle', action: { type: 'inner', action } },
  });
  // The timer id is told during the dispatch itself, before any time has passed.
  expect(seen).toEqual([within({ type: 'scheduled', payload: expect.anything() })]);
  await jest.advanceTimersByTimeAsync(299);
  expect(seen).toHaveLength(1);
  await jest.advanceTimersByTimeAsync(1);

  // The refetch that meets `offline` rejects its own promise as well. That is swallowed here,
  // because the test looks at what the watch tells.
  const refetch = () => client.refetchQueries({ include: ['GetSchool'] }).catch(() => {});
  await refetch();
  await refetch();
  const id = expect.stringMatching(/./);
  expect(seen.slice(1)).toEqual([
    within({ type: 'started', payload: id }),
    within({ type: 'answered', name: 'North', id }),
    within({ type: 'failed', message: 'offline' }),
    within({ type: 'answered', name: 'South', id }),
  ]);

  // A write to the cache reaches the watch without a request. No answer is left by now, so a
  // request would have given `failed` instead of `East`.
  client.writeQuery({ query: GetSchool.Document, data: school('East').data as School });
  await settle();
  expect(seen.at(-1)).toEqual(within({ type: 'answered', name: 'East', id }));

  const count = seen.length;
  // No watch bears the first tag, so this stops nothing. The second ends the watch, and the write
  // of `Gone` must then leave the count as it was.
  store.dispatch(run(AppCmd.stopWatchTag('another')));
  store.dispatch(run(AppCmd.stopWatchTag('absence')));
  client.writeQuery({ query: GetSchool.Document, data: school('Gone').data as School });
  await settle();
  expect(seen).toHaveLength(count);
});

/**
 * Data and an error in one answer: the fail action must win, or half an answer would pass for a
 * success.
 */
const refused = { ...school('North'), errors: [{ message: 'refused' }] };
const outcomes = {
  successActionCreator: told('done'),
  failActionCreator: (error: Error) => told('failed')(error.message),
};
test.each([
  ['a query that is refused in part', AppCmd.queryOnce(GetSchool, outcomes), refused, 'refused'],
  ['a query without a network', AppCmd.queryOnce(GetSchool, outcomes), new Error('offline'), 'offline'],
  ['a refused mutation', AppCmd.mutation(SaveTimeSheet, outcomes), { errors: [{ message: 'refused' }] }, 'refused'],
  ['a mutation without a network', AppCmd.mutation(SaveTimeSheet, outcomes), new Error('offline'), 'offline'],
])('%s gives the fail action', async (_, cmd, answer, message) => {
  const { store, seen } = start([answer as Answer]);
  store.dispatch(run(cmd));
  await settle();
  expect(seen).toEqual([{ type: 'failed', payload: message }]);
});

test('a timesheet saved twice within a second is reported, and sent', async () => {
  const sink = jest.fn();
  setLogSink(sink);
  const { store, requests } = start();
  // The saves go out at 0, 500 and 1200 ms. The second comes 500 ms after the first and is
  // reported. A reported save doesn't move the remembered time, so the third is measured from 0
  // and, at 1200 ms, is no repeat. Hence three requests but one report.
  for (const wait of [500, 700, 0]) {
    store.dispatch(run(AppCmd.mutation(SaveTimeSheet, {})));
    await jest.advanceTimersByTimeAsync(wait);
  }
  expect(requests).toHaveLength(3);
  expect(sink.mock.calls).toEqual([['error', 'Oh no! We fired off the timesheet twice!', undefined]]);
});

test('a cancelled timer never runs, an interval runs until it is cancelled', () => {
  const { store, seen } = start();
  const ids: Parameters<typeof AppCmd.clearTimeout>[0][] = [];
  // Keeps the id and returns no action, so nothing is added to `seen`. It is called during the
  // dispatch, which is why both ids can be read right after.
  const scheduledActionCreator = (id: (typeof ids)[number]) => {
    ids.push(id);
    return undefined;
  };
  store.dispatch(run(AppCmd.setTimeout(AppCmd.action({ type: 'late' }), 100, { scheduledActionCreator })));
  store.dispatch(run(AppCmd.setInterval(AppCmd.action({ type: 'tick' }), 40, { scheduledActionCreator })));
  const [timeout, interval] = ids;
  if (!timeout || !interval) throw new Error('Both must tell their ids at once');
  // At 90 ms the interval has fired at 40 and 80, while the timeout is still 10 ms away. Both are
  // cancelled here, so the next 500 ms add nothing to the two ticks.
  jest.advanceTimersByTime(90);
  store.dispatch(run(AppCmd.list([AppCmd.clearTimeout(timeout), AppCmd.clearInterval(interval)])));
  jest.advanceTimersByTime(500);
  expect(seen).toEqual([{ type: 'tick' }, { type: 'tick' }]);
});

test('what is under way at the sign-out tells the next person nothing', async () => {
  const { store, seen, requests } = start([school('North'), school('South')]);
  // `network-only` matters here: otherwise the query after the sign-out could be answered with
  // `North` from the cache.
  const query = AppCmd.queryOnce(GetSchool, { fetchPolicy: 'network-only', successActionCreator: told('answered') });
  // One query is under way at the sign-out and another waits in a timer. The answer of the first
  // is dropped; the timer still fires at 100 ms, but its command is no longer carried out, so only
  // one request is made.
  store.dispatch(run(AppCmd.list([query, AppCmd.setTimeout(query, 100)])));
  store.dispatch(logoutAction());
  await jest.advanceTimersByTimeAsync(100);
  expect(requests).toEqual(['GetSchool']);
  expect(seen).toEqual([logoutAction()]);

  // A command of the new session works as usual. It gets `South`, which shows that the old timer
  // has not used up that answer.
  store.dispatch(run(query));
  await settle();
  expect(seen.slice(1)).toEqual([{ type: 'answered', payload: school('South').data }]);
});

test('a command is carried out once, also when a listener dispatches before its turn', () => {
  const { store, seen } = start();
  let isFirst = true;
  store.subscribe(() => {
    // Every dispatch calls the listener again, so without this flag it would go on dispatching
    // without end.
    if (!isFirst) return;
    isFirst = false;
    store.dispatch(run(AppCmd.action({ type: 'of the listener' })));
  });
  // The listener runs inside this dispatch, before the loop has carried out `first`. Its own
  // dispatch finds both commands waiting and carries them out in order; the outer one then finds
  // none left, so neither runs twice.
  store.dispatch(run(AppCmd.action({ type: 'first' })));
  expect(seen).toEqual([{ type: 'first' }, { type: 'of the listener' }]);
});

// The type check does the work here; at run time the test merely builds the commands. Should the
// second map ever be accepted, the expected error would be missing and the type check would fail.
test('the compiler refuses a map around the actions of another machine', () => {
  const ofClock = (action: { type: 'clockIn' }) => ({ type: 'clock', action });
  AppCmd.map(AppCmd.action({ type: 'clockIn' } as const), ofClock);
  // @ts-expect-error: the clock knows no such action
  AppCmd.map(AppCmd.action({ type: 'addNote' } as const), ofClock);
});
