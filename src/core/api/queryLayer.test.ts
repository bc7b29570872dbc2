/*
 * Draws the hooks of the query layer under a provider with a configured client, while `fakeServer`
 * supplies the replies, and checks the states, callbacks and log entries that follow. A test sets
 * up its replies, draws a hook through `draw`, and then redraws, refetches or writes to the cache
 * to move the result on. Where the order or number of requests matters, it reads them from the
 * array that `fakeServer` returns. `token` and `logged` are shared by the tests and set anew
 * before each one.
 */
import { gql, type TypedDocumentNode } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { setLogSink } from '#/core/log';
import { fakeServer } from '#testing/fakeServer';
import { configureGraphqlClient } from './client';
import { networkIsBack } from './connection';
import { serverRefusals } from './errors';
import { parseResult, type QueryOptions, skipToken, useLazyQuery, useMutation, useQuery } from './queryLayer';

interface Data {
  jobs: string[];
}
type Variables = { school?: string; limit?: number };
const Jobs: TypedDocumentNode<Data, Variables> = gql`
  query Jobs($school: ID, $limit: Int) { jobs(school: $school, limit: $limit) }
`;
const AcceptJob: TypedDocumentNode<{ acceptJob: string }, { id: string }> = gql`
  mutation AcceptJob($id: ID!) { acceptJob(id: $id) }
`;

/**
 * `serverRefusals` is expected to give back just the `extensions.data` of this error, while
 * `message` is what the log and a rejected promise show.
 */
const refusal = {
  message: 'Refused',
  extensions: { data: { code: 'Taken', text: 'Already taken', severity: 'Error' } },
};
const jobs = (...names: string[]) => ({ data: { jobs: names } });

let token: () => Promise<string>;
let logged: jest.Mock;
beforeEach(() => {
  token = async () => 'token';
  logged = jest.fn();
  setLogSink(logged);
});

/**
 * Returns the client beside the rendered hook, so that a test can write to the cache or send
 * another query behind the hook's back. `token` is called through a closure, so replacing it after
 * drawing still takes effect.
 */
function draw<Result, Props>(hook: (props?: Props) => Result, initialProps?: Props) {
  const client = configureGraphqlClient({
    getAccessToken: () => token(),
    getActingUserId: () => null,
    getSender: () => '',
  });
  const wrapper = ({ children }: PropsWithChildren) => createElement(ApolloProvider, { client, children });
  return { client, ...renderHook(hook, { wrapper, initialProps }) };
}
const drawJobs = (options?: QueryOptions<Data, Variables>) =>
  draw((props?: QueryOptions<Data, Variables>) => useQuery(Jobs, props), options);

describe('a query', () => {
  // The rows fix the order of checks in `parseResult`. `error` wins although there is data,
  // `updating` and `done` win although `skipped` is true, and an empty `data` object counts as no
  // data, which leaves `loading` or `skipped`.
  test.each([
    ['error', { data: { jobs: [] }, error: new Error('No') }, false],
    ['updating', { data: { jobs: [] }, loading: true }, true],
    ['done', { data: { jobs: [] }, loading: false }, true],
    ['loading', { data: {}, loading: false }, false],
    ['skipped', { data: {}, loading: false }, true],
  ])('counts as "%s"', (type, result, skipped) => {
    const parsed = parseResult(result as never, skipped);
    // The order must match the list of names below: for "done" both sides are false, false, true,
    // false, false.
    const flags = [parsed.isError, parsed.isUpdating, parsed.isDone, parsed.isLoading, parsed.isSkipped];
    expect(parsed.type).toBe(type);
    expect(flags).toEqual(['error', 'updating', 'done', 'loading', 'skipped'].map((name) => name === type));
  });

  test('keeps its data and its time until the next answer', async () => {
    let answer = () => {};
    // The current request is already in `requests` when this runs, so a length of 1 means the
    // first one. The second stays open until `answer()` is called, which holds the query in
    // "updating" long enough to be seen.
    const requests = fakeServer(() =>
      requests.length === 1 ? jobs('Art') : new Promise((resolve) => (answer = () => resolve(jobs('Music')))),
    );
    const { result, rerender } = drawJobs();
    await waitFor(() => expect(result.current.type).toBe('done'));
    const first = result.current;
    rerender({});
    // Compares the object itself. A redraw that parsed the result again would give a new object
    // with a new `finishedAt`.
    expect(result.current).toBe(first);

    act(() => void result.current.refetch());
    await waitFor(() => expect(result.current).toMatchObject({ type: 'updating', data: { jobs: ['Art'] } }));
    answer();
    await waitFor(() => expect(result.current).toMatchObject({ type: 'done', data: { jobs: ['Music'] } }));
  });

  test('asks nothing while skipped, and then has no data', async () => {
    const requests = fakeServer(() => jobs('Art'));
    const { result, rerender } = drawJobs({ variables: skipToken });
    expect(result.current.type).toBe('skipped');
    rerender({ variables: {} });
    await waitFor(() => expect(result.current.type).toBe('done'));
    rerender({ variables: skipToken });
    // `parseResult` prefers data to `skipped`, so this holds because `useQuery` blanks the result
    // before parsing it.
    expect(result.current).toMatchObject({ type: 'skipped', data: undefined });
    rerender({ variables: {}, skip: true });
    expect(result.current).toMatchObject({ type: 'skipped', data: undefined });
    expect(requests).toHaveLength(1);
  });

  test('reports every answer and every failure, also one like the last, but no change of cached data', async () => {
    // Used up in order by the first load and three refetches. The fourth refetch finds the list
    // empty and gets `jobs()`, an answer with no names.
    const replies = [jobs('Art'), jobs('Art'), { errors: [refusal] }, { errors: [refusal] }];
    fakeServer(() => replies.shift() ?? jobs());
    const onCompleted = jest.fn();
    const onError = jest.fn();
    const { result, client } = drawJobs({ onCompleted, onError });
    await waitFor(() => expect(onCompleted).toHaveBeenCalledTimes(1));
    await act(() => result.current.refetch());
    expect(onCompleted).toHaveBeenCalledTimes(2);
    for (const failures of [1, 2]) {
      await act(() => result.current.refetch().catch(() => {}));
      expect(onError).toHaveBeenCalledTimes(failures);
    }
    await act(() => result.current.refetch());
    act(() => void client.writeQuery({ query: Jobs, data: { jobs: ['Drama'] } }));
    await waitFor(() => expect(result.current.data).toEqual({ jobs: ['Drama'] }));
    // The three are the first load, the equal refetch and the empty answer. The "Drama" written to
    // the cache changed the data but was no answer.
    expect(onCompleted).toHaveBeenCalledTimes(3);
    expect(logged).not.toHaveBeenCalled();
  });

  test('reports an answer from the cache', async () => {
    // The server can only fail here, so whatever reaches `onCompleted` came from the cache.
    fakeServer(() => new Error('Offline'));
    const onCompleted = jest.fn();
    const { client, rerender } = drawJobs({ variables: skipToken, onCompleted });
    for (const school of ['1', '2']) {
      client.writeQuery({ query: Jobs, variables: { school }, data: { jobs: [school] } });
      rerender({ variables: { school }, onCompleted });
      await waitFor(() => expect(onCompleted).toHaveBeenLastCalledWith({ jobs: [school] }));
    }
    expect(onCompleted).toHaveBeenCalledTimes(2);
  });

  test('logs a failure once, however often the screen is drawn', async () => {
    fakeServer(() => ({ errors: [refusal] }));
    const { result, rerender } = drawJobs();
    await waitFor(() => expect(result.current.type).toBe('error'));
    rerender(undefined);
    // Comparing the whole list of calls also proves that the redraw added no second entry.
    expect(logged.mock.calls).toEqual([
      ['error', 'Query failed:\n\tQuery Name:Jobs\n\tError:CombinedGraphQLErrors: Refused', { message: 'Refused' }],
    ]);
  });

  // These are the two exceptions in `logFailure`: one is recognised by `isForbidden`, the other by
  // the text `refresh_token` in its message. The result still turns to "error" for both.
  test.each([
    ['HTTP 403', () => new Response('Forbidden', { status: 403 })],
    ['a spent refresh token', () => ({ errors: [{ message: 'The refresh_token is not valid' }] })],
  ])('does not log %s', async (_, reply) => {
    fakeServer(reply);
    const { result } = drawJobs();
    await waitFor(() => expect(result.current.type).toBe('error'));
    expect(logged).not.toHaveBeenCalled();
  });

  test('that found no server asks again once another gets an answer, and when the network returns', async () => {
    jest.useFakeTimers();
    let isAway = true;
    const Others = gql`query Others { others }`;
    const requests = fakeServer(({ operationName }) => {
      if (operationName === 'Refused') return { errors: [refusal] };
      return isAway ? new TypeError('Failed to fetch') : { data: { jobs: ['Art'], others: 1 } };
    });
    const { result, client } = draw(() => [
      useQuery(Jobs),
      useQuery(gql`query Refused { refused }` as TypedDocumentNode<object, object>),
    ]);
    // With fake timers nothing that waits on a timer moves by itself. The async form also lets
    // promises settle between timers, and `act` lets React draw what follows.
    const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
    const states = () => result.current.map(({ type }) => type);
    await pass(10);
    expect(states()).toEqual(['error', 'error']);

    networkIsBack();
    await pass(10);
    expect(states()).toEqual(['error', 'error']);
    isAway = false;
    await client.query({ query: Others });
    await pass(5000);
    expect(states()).toEqual(['done', 'error']);
    // In order: the two first questions, `Jobs` again when the network returns while the server is
    // still away, `Others`, and `Jobs` once more after that answer. `Refused` is asked once,
    // because the server did answer it, if only with an error.
    expect(requests.map(({ operationName }) => operationName)).toEqual(['Jobs', 'Refused', 'Jobs', 'Others', 'Jobs']);
    jest.useRealTimers();
  });

  test('keeps the rows of a list while more of it load, and drops those of another list', async () => {
    // Each row names the question it answers, so "A to 10" seen after asking for 20 must be a kept
    // row.
    fakeServer(({ variables }) => jobs(`${variables.school} to ${variables.limit}`));
    const options = (school: string, limit: number) => ({ variables: { school, limit }, keepRows: true });
    const { result, rerender } = drawJobs(options('A', 10));
    await waitFor(() => expect(result.current.type).toBe('done'));
    rerender(options('A', 20));
    expect(result.current).toMatchObject({ type: 'updating', data: { jobs: ['A to 10'] } });
    await waitFor(() => expect(result.current).toMatchObject({ type: 'done', data: { jobs: ['A to 20'] } }));
    // `school` is part of what makes a list, unlike `limit`, so nothing is kept from A.
    rerender(options('B', 20));
    expect(result.current).toMatchObject({ type: 'loading', data: undefined });
  });
});

describe('a lazy query', () => {
  test('asks with the variables of its declaration under those of the call', async () => {
    const requests = fakeServer(() => jobs('Art'));
    const { result } = draw(() => useLazyQuery(Jobs, { variables: { school: 'A', limit: 10 } }));
    expect(result.current[1]).toMatchObject({ type: 'uncalled', isUncalled: true, data: undefined });
    await act(() => result.current[0]({ limit: 20 }));
    // Gets the declared limit of 10 again: the 20 of the call before was for that call alone.
    await act(() => result.current[0]());
    expect(requests.map(({ variables }) => variables)).toEqual([
      { school: 'A', limit: 20 },
      { school: 'A', limit: 10 },
    ]);
    expect(result.current[1]).toMatchObject({ type: 'done', isUncalled: false });
  });

  test('settles each call with its own answer, also one like the last', async () => {
    // "network-only" sends each call to the server, so the five calls take these five replies in
    // turn: three answers and two failures, as counted at the end.
    const replies = [jobs('Art'), jobs('Art'), jobs('Music'), { errors: [refusal] }, new TypeError('Failed to fetch')];
    fakeServer(() => replies.shift() ?? jobs());
    const onCompleted = jest.fn();
    const onError = jest.fn();
    const { result } = draw(() => useLazyQuery(Jobs, { fetchPolicy: 'network-only', onCompleted, onError }));
    for (const expected of [
      { type: 'done', data: { jobs: ['Art'] } },
      { type: 'done', data: { jobs: ['Art'] } },
      { type: 'done', data: { jobs: ['Music'] } },
      { type: 'error', data: undefined },
      { type: 'error', data: undefined, error: { message: expect.stringContaining('offline') } },
    ]) {
      // The awaited call resolves for the failures too. If it rejected, the test would fail here.
      await act(async () => expect(await result.current[0]()).toMatchObject(expected));
    }
    expect(onCompleted).toHaveBeenCalledTimes(3);
    expect(onError).toHaveBeenCalledTimes(2);
    expect(logged).not.toHaveBeenCalled();
  });

  test('reports a call that the cache answers like the last', async () => {
    fakeServer(() => jobs('Art'));
    const onCompleted = jest.fn();
    const { result } = draw(() => useLazyQuery(Jobs, { onCompleted }));
    await act(() => result.current[0]());
    // The second answer equals the first, so the client announces no change and the trigger has to
    // report it itself.
    await act(() => result.current[0]());
    expect(onCompleted).toHaveBeenCalledTimes(2);
  });

  test('settles both of two quick calls and shows the later', async () => {
    fakeServer(async ({ variables }) => {
      if (variables.school === 'slow') await new Promise((resolve) => setTimeout(resolve, 20));
      return jobs(String(variables.school));
    });
    const onCompleted = jest.fn();
    const { result } = draw(() => useLazyQuery(Jobs, { onCompleted }));
    await act(async () => {
      const calls = [result.current[0]({ school: 'slow' }), result.current[0]({ school: 'quick' })];
      // Both promises settle with their own answers, although the slow one arrives some 20 ms
      // after the quick one.
      expect((await Promise.all(calls)).map(({ data }) => data?.jobs)).toEqual([['slow'], ['quick']]);
    });
    expect(result.current[1].data).toEqual({ jobs: ['quick'] });
    // By the time the slow call settles, the quick one has taken its place as the call to report,
    // so its answer reaches its promise but not `onCompleted`.
    expect(onCompleted.mock.calls).toEqual([[{ jobs: ['quick'] }]]);
  });
});

describe('a mutation', () => {
  test('that fails resolves without data when its failure is taken, else it rejects and is logged', async () => {
    fakeServer(() => ({ errors: [refusal] }));
    const onError = jest.fn();
    const { result } = draw(() => useMutation(AcceptJob, { variables: { id: '1' } }));
    await act(async () => expect(await result.current[0]({ onError })).toEqual({ data: undefined }));
    expect(serverRefusals(onError.mock.calls[0][0])).toEqual([refusal.extensions.data]);
    expect(logged).not.toHaveBeenCalled();
    // This call has no `onError` and neither has the hook, so nobody takes the failure. The one
    // above was taken and left the log empty.
    await act(() => expect(result.current[0]()).rejects.toThrow('Refused'));
    expect(logged).toHaveBeenCalledWith('error', expect.stringContaining('Mutation Name:AcceptJob'), expect.anything());
  });
});
