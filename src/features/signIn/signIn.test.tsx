/*
 * Goes through the sign-in as a person would, by typing and pressing on rendered pages, and checks
 * texts, routes, requests and the store. Each test opens its own pages and backend, then bends the
 * backend or the global fetch to bring about failures, delays or silence. The helpers find fields
 * by placeholder and buttons by text, so a changed label breaks them. The later tests start the
 * app with onAuthAction on a session that is already in the store.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { navigate, navigationRef } from '#/core/routes/navigationRef';
import { LOGIN_ROUTE, MAIN_ROUTE, RESET_PASSWORD, SSO_CHECK } from '#/core/routes/routeNames';
import { configureIdentity } from '#/core/session/identity';
import { setUserId, updateAuthCredentialsAction, updateAuthRefreshTokenAction } from '#/core/store/actions';
import * as push from '#/device/push';
import { openSignIn } from '#testing/openSignIn';
import { password, people } from '../../../backend/people';
import { onAuthAction } from './actions';
import { RESET_PASSWORD_FORM, SSO_CHECK_FORM_NAME } from './signInForms';

/**
 * Takes the first person whose role contains the text, so the order of people matters when several
 * fit.
 */
const personWith = (role: string) => people.find((person) => person.role.includes(role))?.email ?? '';
const employee = personWith('employee');

const type = (field: string, text: string) => fireEvent.changeText(screen.getByPlaceholderText(field), text);
const press = (button: string) => fireEvent.press(screen.getByText(button));
const isClosed = (button: string) => screen.getByRole('button', { name: button }).props.accessibilityState.disabled;

test('an address leads to the password, and a waiting link comes along', async () => {
  const { route } = openSignIn();
  act(() => navigate(SSO_CHECK, { link: 'https://velmora.test/job' }));
  expect(isClosed('Next')).toBe(true);
  type('Email', employee);
  // Spied on after the typing, so that just the requests from the press onwards are counted.
  const asked = jest.spyOn(global, 'fetch');
  press('Next');
  // Sends the form a second time while the first is under way. The single request expected below
  // shows that this one is ignored.
  fireEvent(screen.getByPlaceholderText('Email'), 'submitEditing');
  expect(isClosed('Next')).toBe(true);
  await waitFor(() => expect(route()).toBe(LOGIN_ROUTE));
  expect(asked).toHaveBeenCalledTimes(1);
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ username: employee, link: 'https://velmora.test/job' });
});

test('after each failure the form says why, keeps what was typed and can be sent again', async () => {
  const { backend } = openSignIn(LOGIN_ROUTE);
  type('Email', employee);
  press('Login');
  await screen.findByText('Password is required');
  type('Password', 'wrong');
  press('Login');
  await screen.findByText('The user credentials are invalid.');
  // From here the backend can't be reached, so the same wrong password now gives the offline text
  // instead of the refusal.
  backend.control({ gone: true });
  press('Login');
  await screen.findByText('Your device is offline. Please reconnect and try again');
  expect(screen.getByDisplayValue(employee)).toBeOnTheScreen();
  expect(screen.getByDisplayValue('wrong')).toBeOnTheScreen();

  backend.control({ reset: true });
  type('Password', password);
  fireEvent(screen.getByPlaceholderText('Password'), 'submitEditing');
  await screen.findByText('Hello Tom');
});

test('single sign-on goes through the browser, also after it was closed the first time', async () => {
  const { backend } = openSignIn();
  // The first call uses up this rejection, as if the browser had been closed. The second press of
  // Next reaches the implementation below.
  const authorise = jest.fn().mockRejectedValueOnce(new Error('dismissed'));
  // Plays the browser: it asks the issuer's authorise address and takes the code out of the
  // redirect in the location header. It signs in the employee whatever address was typed, hence
  // the greeting for Tom.
  authorise.mockImplementation(async ({ issuer, redirectUri }) => {
    const query = new URLSearchParams({ redirect_uri: redirectUri, email: employee });
    const { headers } = await backend.fetch(`${issuer}/oauth2/authorize?${query}`);
    return new URL(headers.get('location') ?? '').searchParams.get('code');
  });
  configureIdentity({ authorise, isSettingOn: () => false });
  type('Email', 'tom@sso.school.test');
  press('Next');
  await screen.findByText('An error occurred. Please try again');
  press('Next');
  await screen.findByText('Hello Tom');
  // The typed address must be passed on as a hint for the browser's page.
  expect(authorise).toHaveBeenLastCalledWith(expect.objectContaining({ loginHint: 'tom@sso.school.test' }));
});

test('an administrator of two organisations chooses one, also when the list came late', async () => {
  const { backend, store, route } = openSignIn(LOGIN_ROUTE);
  type('Email', personWith('several roles'));
  type('Password', password);
  backend.control({ fail: { operation: 'GetMyUserAccess', isLasting: true } });
  const answer = backend.fetch;
  // Only the sign-in itself gets through.
  global.fetch = (async (address, init) => {
    // Requests without this header belong to the sign-in itself. The failure is set anew before
    // each request: none for the sign-in, and one for GetMyUserAccess otherwise, so the person
    // gets in but the list doesn't load.
    const isSignIn = !new Headers(init?.headers).has('vmClient');
    backend.control({ fail: isSignIn ? null : { operation: 'GetMyUserAccess' } });
    return answer(address as string, init);
  }) as typeof fetch;
  press('Login');
  await screen.findByText('Try again');
  // Removes the wrapper first, as it would set the failure again with the next request.
  global.fetch = answer as typeof fetch;
  backend.control({ fail: null });
  press('Try again');
  // Needs at least two organisations in the list, and picks the second to show that the choice
  // counts, not the order.
  const [, second] = await screen.findAllByText('Select');
  fireEvent.press(second as never);
  expect(route()).toBe(MAIN_ROUTE);
  expect(store.getState().user.selectedOrgUser).toMatchObject({ isAdmin: true });
});

test('who signs in over an expired session sees nothing of the person before, nor their messages', async () => {
  const unregister = jest.spyOn(push, 'unregister');
  const { backend, client, store } = openSignIn(LOGIN_ROUTE);
  // Read by the fetch below at each request, so the loop must set it before it presses Login.
  let userId = '';
  global.fetch = async (sentTo, init) => {
    // The router may know the person before the sign-in does.
    if (String(init?.body).includes('GetMyUserAccess')) store.dispatch(setUserId(userId));
    return backend.fetch(sentTo as string, init);
  };
  // Signs in two people in turn without a logout between them. The login page is opened again over
  // the first person's session.
  for (const [address, greeting] of [
    [employee, 'Hello Tom'],
    [personWith('administrator'), 'Hello Alice'],
  ] as const) {
    userId = backend.district.where('User', { loginEmail: address })[0].id;
    type('Email', address);
    type('Password', password);
    press('Login');
    await screen.findByText(greeting);
    // An expired token opens the sign-in above the page.
    act(() => navigate(LOGIN_ROUTE));
  }
  // Searches the whole Apollo cache as text, so a leftover of the first person is found wherever
  // it sits.
  expect(JSON.stringify(client.extract())).not.toContain(employee);
  // Two sign-ins but one call: only the second replaces somebody.
  expect(unregister).toHaveBeenCalledTimes(1);
});

test('a start that ends an unfinished sign-in leaves nothing of that person to the next', async () => {
  const { backend, store } = openSignIn(MAIN_ROUTE);
  // Gets tokens straight from the backend, without the form. The store then has credentials and a
  // refresh token but no interfaceType, which onAuthSaga takes for an unfinished sign-in.
  const credentials = backend.signIn(employee);
  // Spying again on a method that is still spied on returns the same mock with its old calls, so
  // the count is cleared first.
  const unregister = jest.spyOn(push, 'unregister').mockClear();
  act(() => {
    store.dispatch(updateAuthCredentialsAction(credentials));
    store.dispatch(updateAuthRefreshTokenAction(credentials.refresh_token));
  });
  act(() => void store.dispatch(onAuthAction()));
  await screen.findByText('Next');
  expect(unregister).toHaveBeenCalledTimes(1);

  act(() => navigate(LOGIN_ROUTE));
  type('Email', personWith('administrator'));
  type('Password', password);
  // Only the sign-in itself is answered.
  global.fetch = async (address, init) =>
    new Headers(init?.headers).has('vmClient') ? new Promise(() => {}) : backend.fetch(address as string, init);
  press('Login');
  // The access request never gets an answer, so no name can be known yet. A name here would be the
  // previous person's.
  await screen.findByText('Hello undefined');
});

test('a new password is asked for by mail', async () => {
  const { backend, banners, route } = openSignIn();
  // Capitals, an underscore and a plus sign must pass the check and reach the banner unchanged.
  // The backend's employee is given this address so that it is known there.
  const address = 'Tom_B+1@k12.School.test';
  Object.assign(backend.district.where('User', { loginEmail: employee })[0], { loginEmail: address });
  press('Can’t remember your login details?');
  const submit = () => fireEvent.press(screen.getByRole('button', { name: 'Reset password' }));
  submit();
  await screen.findByText('Email is required');
  // The trailing space alone makes the address invalid.
  type('Email', `${address} `);
  submit();
  await screen.findByText('Invalid email address');
  type('Email', 'tom@sso.school.test');
  submit();
  await screen.findByText('Cannot reset password for SSO login');
  // None of the three refusals may show a banner; they are told in the form.
  expect(banners).toEqual([]);

  type('Email', address);
  submit();
  await waitFor(() => expect(route()).toBe(LOGIN_ROUTE));
  expect(banners).toEqual([['success', `An email to reset your password has been sent to ${address}`, '']]);
  act(() => navigate(RESET_PASSWORD));
  // Coming back to the page must find the field empty.
  expect(screen.queryByDisplayValue(address)).not.toBeOnTheScreen();
});

test('an answer that comes late takes nobody away from the page that they have gone on to', async () => {
  const { backend, route, store } = openSignIn();
  // Holds the answers back long enough to leave the page while a request is open.
  backend.control({ delay: 100 });
  const isBusy = (form: string) => store.getState().form[form]?.isSubmitting;
  type('Email', employee);
  press('Next');
  press('Can’t remember your login details?');
  // Leaving a form keeps isSubmitting true during a run, so false means that the answer has been
  // dealt with. Checking the route earlier would prove nothing.
  await waitFor(() => expect(isBusy(SSO_CHECK_FORM_NAME)).toBe(false));
  expect(route()).toBe(RESET_PASSWORD);

  type('Email', employee);
  fireEvent.press(screen.getByRole('button', { name: 'Reset password' }));
  act(() => navigate(MAIN_ROUTE));
  await waitFor(() => expect(isBusy(RESET_PASSWORD_FORM)).toBe(false));
  expect(route()).toBe(MAIN_ROUTE);
});

/**
 * Shaped like a JWT whose middle part carries just an expiry far in the future, so the token
 * doesn't count as expired.
 */
const lastingToken = `x.${btoa('{"exp":9999999999}')}.y`;
/**
 * Has both tokens but no interfaceType. The third case below adds it, and that alone turns an
 * unfinished sign-in into a finished one.
 */
const session = { auth: { credentials: { access_token: lastingToken }, refreshToken: 'refresh' } };
test.each([
  ['nobody is signed in', {}, SSO_CHECK, { link: 'https://velmora.test/job' }],
  ['a sign-in was never finished', session, SSO_CHECK, { link: 'https://velmora.test/job' }],
  ['somebody is signed in', { ...session, user: { interfaceType: 'ADMIN_TYPE' } } as const, MAIN_ROUTE, undefined],
])('a start where %s', async (_, before, route, params) => {
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue('https://velmora.test/job');
  const { store } = openSignIn(MAIN_ROUTE, before);
  // The server would refuse a made-up token.
  global.fetch = () => new Promise(() => {});
  await act(async () => void store.dispatch(onAuthAction()));
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: route, params });
  // The refresh token survives only where the person stays signed in; both other cases end without
  // one.
  expect(Boolean(store.getState().auth.refreshToken)).toBe(route === MAIN_ROUTE);
});
