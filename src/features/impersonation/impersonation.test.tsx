/*
 * Plays one long session in the impersonation dialog: a refused ID, a switch to Tom, a switch to
 * Sara that unsaved work holds up, and the end of acting. The steps share one store and one mocked
 * dispatch, so each builds on the state and the call count left by those before it, and they can't
 * be reordered.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { isIos } from '#/core/platform';
import { dispatch } from '#/core/routes/navigationRef';
import { mainRouteNavigationAction } from '#/core/routes/routeNames';
import { guardWork } from '#/core/session/unsavedWork';
import { Person } from '#testing/Person';
import { sara, tom, victor } from '#testing/people';
import { startAs } from '#testing/startAs';
import { AndroidImpersonationNavigationButton } from './AndroidImpersonationNavigationButton';
import { IosImpersonationNavigationButton } from './IosImpersonationNavigationButton';

// Nothing really navigates: dispatch only records that a page would have opened.
jest.mock('#/core/routes/navigationRef', () => ({ dispatch: jest.fn(), navigationRef: { isReady: () => false } }));

// Timers move only when the test advances them, while these three stay real for asynchronous work
// that depends on them.
beforeEach(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] }));
afterEach(() => jest.useRealTimers());

test('a system administrator acts as one user, then as another, then as nobody', async () => {
  const phone = await startAs(victor);
  const { backend, store } = phone;
  // Calls made during the start don't count below.
  jest.mocked(dispatch).mockClear();
  const idOf = (email: string) => backend.find.user(email).id;
  const Row = isIos ? IosImpersonationNavigationButton : AndroidImpersonationNavigationButton;
  render(
    <Person phone={phone}>
      <Row />
    </Person>,
  );
  // Reads the store afresh each time, as a state kept from earlier wouldn't show later changes.
  const user = () => store.getState().user;
  const press = (text: string) => fireEvent.press(screen.getByText(text));
  const open = async () => {
    // The previous dialog has to be gone, so that the field and button found next belong to the
    // new one.
    await waitFor(() => expect(screen.queryAllByText('Impersonate').length).toBe(0));
    press('Impersonation');
    // It takes presses once it has come.
    act(() => jest.advanceTimersByTime(1000));
  };
  const field = () =>
    screen.getByPlaceholderText(/Change impersonation|Set impersonated user's ID \(not org user ID\)/);
  const impersonate = (text: string) => {
    fireEvent.changeText(field(), text);
    press('Impersonate');
  };

  await open();
  // This isn't a number, so the button stays disabled and the press does nothing. The refusal
  // below belongs to 999.
  impersonate('x');
  impersonate('999');
  await screen.findByText('You are not allowed to act as this user.');
  expect(user().impersonation.actingUserId).toBeNull();
  expect(dispatch).not.toHaveBeenCalled();

  // The pages that open are the person's own from the start.
  jest.mocked(dispatch).mockImplementation(() => expect(user().interfaceType).toBe('EMPLOYEE_TYPE'));
  // The outer spaces are dropped on conversion, and the store holds the bare number.
  impersonate(` ${idOf(tom)} `);
  await waitFor(() => expect(dispatch).toHaveBeenLastCalledWith(mainRouteNavigationAction));
  expect(user()).toMatchObject({ userId: idOf(tom), impersonation: { actingUserId: Number(idOf(tom)) } });

  await open();
  expect(field().props.placeholder).toBe(`Change impersonation... (current: ${idOf(tom)})`);
  jest.mocked(dispatch).mockReset();
  // What was typed as Tom isn't lost unasked, nor left open to be saved as Sara.
  const endGuard = guardWork(() => true);
  // The mocked alert shows nothing, so the switch waits, with Tom still the user, until the test
  // answers.
  const ask = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  impersonate(idOf(sara));
  await waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
  expect(user().userId).toBe(idOf(tom));
  // Argument 2 of the alert is its list of buttons, and the second of them lets the switch go on.
  act(() => ask.mock.calls[0]?.[2]?.[1]?.onPress?.());
  endGuard();
  await waitFor(() => expect(dispatch).toHaveBeenCalledTimes(1));
  expect(user()).toMatchObject({ userId: idOf(sara), interfaceType: 'SUBSTITUTE_TYPE' });

  await open();
  press('Stop Impersonating');
  expect(user().impersonation.actingUserId).toBeNull();
  // Still the one call from the switch to Sara: stopping has added none.
  expect(dispatch).toHaveBeenCalledTimes(1);
  await open();
  expect(screen.queryByText('Stop Impersonating')).not.toBeOnTheScreen();
});
