/*
 * Draws `QueryContent` with hand-made query results and checks what shows: loading, a failure, the
 * answer, the empty text, or an old answer marked out of date. No real query runs: `rerender` with
 * another `type` stands for its progress, and the shared `refetch` mock only counts the tries.
 * Timers are fake because an attempt stays visible for a set time.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { networkIsBack } from '#/core/api/connection';
import { RequestError } from '#/core/api/errors';
import { LoadFailed } from './LoadFailed';
import { type Query, QueryContent } from './QueryContent';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const refetch = jest.fn(() => Promise.resolve());
beforeEach(() => refetch.mockClear());

const there = { type: 'done', data: { school: 'Lincoln' }, refetch } as const;
const loading = { type: 'loading', data: undefined, refetch } as const;
const offline = { type: 'error', data: undefined, error: new RequestError('offline'), refetch } as const;

type School = Query & { data?: { school: string } };

const draw = (...queries: School[]) => (
  <QueryContent query={queries} emptyText="No schools">
    {(answers) => answers[0]?.school && <Text>{answers.map(({ school }) => school).join()}</Text>}
  </QueryContent>
);

const isLoading = () => screen.queryByLabelText('Loading') !== null;

test('waits for all answers, and tells an empty one from none', () => {
  const { rerender } = render(draw(there, loading));
  expect(isLoading()).toBe(true);
  rerender(draw(there, { ...there, data: { school: 'Roosevelt' } }));
  screen.getByText('Lincoln,Roosevelt');
  // The object counts as an answer, so loading is over, but the child returns '' for it and
  // `QueryContent` puts the empty text there.
  rerender(draw({ ...there, data: { school: '' } }));
  screen.getByText('No schools');
});

test('says what is wrong, and can be seen to try again, also when that fails at once', async () => {
  render(draw(there, offline));
  screen.getByText(/Your device is offline/);
  fireEvent.press(screen.getByText('Try again'));
  expect(refetch).toHaveBeenCalledTimes(1);
  // `refetch` resolves at once, yet 300 ms in, the 600 ms timer still holds the attempt open. By
  // 900 ms it has run out, and the query, still of type 'error', shows its failure again.
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(isLoading()).toBe(true);
  await act(() => jest.advanceTimersByTimeAsync(600));
  screen.getByText(/Your device is offline/);
});

test('what is no query is tried again by itself when the network is back', async () => {
  render(<LoadFailed error={offline.error} onRetry={refetch} />);
  await act(async () => networkIsBack());
  expect(refetch).toHaveBeenCalledTimes(1);
});

test('keeps an earlier answer, and says when it could not be loaded again', async () => {
  const { rerender } = render(draw({ ...there, type: 'updating' }));
  expect(screen.queryByText('Try again')).not.toBeOnTheScreen();
  rerender(draw({ ...there, type: 'error' }));
  screen.getByText('Lincoln');
  fireEvent.press(screen.getByText('Try again'));
  rerender(draw({ ...there, type: 'updating' }));
  screen.getByText('Trying...');
  // The answer is there before the attempt has been shown for its time.
  rerender(draw(there));
  // The finished answer has reset `isTrying`, so this load isn't taken for the attempt that was
  // pressed, though its timer never ran out.
  rerender(draw({ ...there, type: 'updating' }));
  expect(screen.queryByText('Trying...')).not.toBeOnTheScreen();
});
