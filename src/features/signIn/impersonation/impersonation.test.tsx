/*
 * Plays one administrator's session through the platform's own menu row, with a made-up backend
 * behind fetch and a real store. The steps build on each other: two refused entries, one user,
 * then another directly from the first, then nobody. Each checks the store for who is acted as,
 * and the mocked dispatch for whether pages were opened anew.
 */
import { ApolloProvider } from '@apollo/client/react';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { isIos } from '#/core/platform';
import { dispatch } from '#/core/routes/navigationRef';
import { mainRouteNavigationAction } from '#/core/routes/routeNames';
import { createBackend } from '../../../../backend/createBackend';
import { people } from '../../../../backend/people';
import { startSignIn } from '../openSignIn';
import { AndroidImpersonationNavigationButton } from './AndroidImpersonationNavigationButton';
import { IosImpersonationNavigationButton } from './IosImpersonationNavigationButton';

jest.mock('#/core/routes/navigationRef', () => ({ dispatch: jest.fn() }));

/**
 * Picked by position: the second, third and fifth of the people. A change of their order changes
 * who plays which part.
 */
const [, employee, substitute, , systemAdministrator] = people;

// Timers are moved by hand, but what promises and the backend's answers may wait on stays real;
// otherwise they could hang.
beforeEach(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] }));
afterEach(() => jest.useRealTimers());

test('a system administrator acts as one user, then as another, then as nobody', async () => {
  const backend = createBackend();
  global.fetch = backend.fetch as typeof fetch;
  const idOf = (person = employee) => backend.district.where('User', { loginEmail: person?.email })[0].id;
  const credentials = backend.signIn(systemAdministrator?.email ?? '');
  const { store, client } = startSignIn({
    auth: { credentials, refreshToken: credentials.refresh_token },
    user: { userAccess: { permissionsByOrg: [], isSysAdmin: true } },
  });
  const Row = isIos ? IosImpersonationNavigationButton : AndroidImpersonationNavigationButton;
  render(
    <ApolloProvider client={client}>
      <Provider store={store}>
        <Row />
      </Provider>
    </ApolloProvider>,
  );
  const user = () => store.getState().user;
  const press = (text: string) => fireEvent.press(screen.getByText(text));
  // The previous dialog has to be gone first, or its button would still be found while the next
  // one opens.
  const open = async () => {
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
  impersonate('x');
  impersonate('999');
  await screen.findByText('You are not allowed to act as this user.');
  // Neither the text that is no number nor the unknown id 999 may change anything in the session.
  expect(user().impersonation.actingUserId).toBeNull();
  expect(dispatch).not.toHaveBeenCalled();

  // The pages that open are the person's own from the start.
  jest.mocked(dispatch).mockImplementation(() => expect(user().interfaceType).toBe('EMPLOYEE_TYPE'));
  // The spaces around the id must not matter. The store then holds it twice, as text in userId and
  // as a number in actingUserId.
  impersonate(` ${idOf(employee)} `);
  await waitFor(() => expect(dispatch).toHaveBeenLastCalledWith(mainRouteNavigationAction));
  expect(user()).toMatchObject({ userId: idOf(employee), impersonation: { actingUserId: Number(idOf(employee)) } });

  await open();
  expect(field().props.placeholder).toBe(`Change impersonation... (current: ${idOf(employee)})`);
  // Drops the check for EMPLOYEE_TYPE, which the substitute would fail, and sets the count back to
  // 0 for the next expectation.
  jest.mocked(dispatch).mockReset();
  impersonate(idOf(substitute));
  await waitFor(() => expect(dispatch).toHaveBeenCalledTimes(1));
  expect(user()).toMatchObject({ userId: idOf(substitute), interfaceType: 'SUBSTITUTE_TYPE' });

  await open();
  press('Stop Impersonating');
  expect(user().impersonation.actingUserId).toBeNull();
  // Still the one call from the substitute: right after the press, stopping has opened nothing.
  expect(dispatch).toHaveBeenCalledTimes(1);
  await open();
  expect(screen.queryByText('Stop Impersonating')).toBeNull();
});
