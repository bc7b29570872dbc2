/*
 * Tests the error boundary together with the page it really draws, by way of a child that throws
 * whatever the shared `error` holds. A test sets `error` before it calls `draw`, since the child
 * reads it while rendering.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Alert, Share, Text } from 'react-native';
import { VMErrorBoundary } from './VMErrorBoundary';

let error: unknown;
const App = () => {
  if (error) throw error;
  return <Text>Jobs</Text>;
};

const draw = (loginEmail?: string) => {
  // The boundary calls this before it resets its own state, so the child that is then drawn anew
  // finds nothing to throw. With the error left in place it would fail again at once.
  const onSignInAgain = jest.fn(() => {
    error = undefined;
  });
  render(
    <VMErrorBoundary getLoginEmail={() => loginEmail} onSignInAgain={onSignInAgain}>
      <App />
    </VMErrorBoundary>,
  );
  return onSignInAgain;
};

afterEach(() => jest.restoreAllMocks());

test('everybody can sign in again, also when the app fails before it knows their name', () => {
  error = new TypeError('No such day');
  const onSignInAgain = draw();
  fireEvent.press(screen.getByText('Sign in again'));
  expect(onSignInAgain).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Jobs')).toBeOnTheScreen();
});

// In the second case name, message and login are all empty: the page shows its own title, while
// the report says `<unknown>` three times.
test.each([
  [new TypeError('No such day'), 'ann@school.test', 'TypeError', ['ann@school.test', 'TypeError', 'No such day']],
  [
    Object.assign(new Error(), { name: '' }),
    undefined,
    'Failed to capture event name',
    ['<unknown>', '<unknown>', '<unknown>'],
  ],
])('%p is shared as a report of six lines', async (thrown, loginEmail, title, [login, id, message]) => {
  error = thrown;
  draw(loginEmail);
  expect(screen.getByText(title)).toBeOnTheScreen();

  // The rejection lets one press check both the report's text and the alert.
  const share = jest.spyOn(Share, 'share').mockRejectedValue(new Error('Nothing to share with'));
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  fireEvent.press(screen.getByText('SHARE'));
  const [[{ message: report }] = [{ message: '' }]] = share.mock.calls as [{ message: string }][];
  expect(report.split('\n')).toEqual([
    'Velmora',
    'Unexpected Error in Mobile App',
    expect.stringMatching(/^Time: [A-Z][a-z]{2} \d+, \d{4} \d+:\d\d [AP]M GMT/),
    `Login: ${login}`,
    `Error ID: ${id}`,
    `Error Message: ${message}`,
  ]);
  await waitFor(() => expect(alert).toHaveBeenCalledWith("Couldn't copy message. Please contact support."));
});
