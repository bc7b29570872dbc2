/*
 * Tests a sign-in through the browser whose answer comes back as a link after the app has stopped
 * waiting for it. `leaveBrowser` brings the app to that point and fetches the answer from the
 * backend in the browser's place. The tests then hand over this link while the app runs, or as the
 * one that starts it.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { configureIdentity } from '#/core/session/identity';
import { logoutAction } from '#/core/store/actions';
import { authorise } from '#/device/authorisation';
import { openLink } from '#/device/links/index.web';
import { openAppAs } from '#testing/openAppAs';
import { sara } from '#testing/people';
import { startBackend } from '#testing/startPhone';

/**
 * Jest lifts the mocks above this line and lets their factories use outer names only if they begin
 * with `mock`. The arrow below looks it up when called, by which time it is set.
 */
const mockBrowser = { open: jest.fn<Promise<{ type: string }>, [string]>() };
jest.mock('expo-web-browser', () => ({ openAuthSessionAsync: (address: string) => mockBrowser.open(address) }));
jest.mock('expo-crypto', () => ({
  getRandomValues: (bytes: Uint8Array<ArrayBuffer>) => crypto.getRandomValues(bytes),
}));
// The phone's own service, not its browser twin.
jest.mock('#/device/authorisation', () => jest.requireActual('../device/authorisation/index.ts'));

const address = 'sara@sso.cedarvalley.test';

/** The person has gone to the browser, and has come back by the app's icon to look something up. */
async function leaveBrowser() {
  const backend = startBackend();
  configureIdentity({ authorise, isSettingOn: () => false });
  // The browser closes without an answer, so the app gives up and shows the error awaited below.
  mockBrowser.open.mockResolvedValue({ type: 'dismiss' });
  const { actions } = await openAppAs(undefined, { backend });
  await waitFor(() => expect(actions).toContainEqual(logoutAction()));
  fireEvent.changeText(await screen.findByPlaceholderText('Email'), address);
  fireEvent.press(screen.getByText('Next'));
  await screen.findByText('An error occurred. Please try again');
  const question = new URL(mockBrowser.open.mock.lastCall?.[0] ?? '');
  question.searchParams.set('email', sara);
  // The redirect isn't followed, because its `location` is the answer itself.
  const { headers } = await backend.fetch(question.href, { redirect: 'manual' });
  return { backend, answer: headers.get('location') ?? '' };
}

test('the browser’s answer signs in also when the app no longer waits for it, and one to another question doesn’t', async () => {
  const { answer } = await leaveBrowser();
  // Only `state` differs from the true answer, so nothing else can be the reason for turning it
  // down. The true one must still work afterwards.
  await act(async () => openLink(answer.replace(/state=\w+/, 'state=other')));
  screen.getByText('An error occurred. Please try again');
  await act(async () => openLink(answer));
  await screen.findByPlaceholderText('Search');
});

test('the browser’s answer signs in also when it starts the app, but once', async () => {
  const { backend, answer } = await leaveBrowser();
  screen.unmount();
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(answer);
  await openAppAs(undefined, { backend });
  await screen.findByPlaceholderText('Search');

  // Android opens the app from the list of recent ones by the same link.
  screen.unmount();
  // `getInitialURL` still gives the same link here, and an answer that was used before must lead
  // to the sign-in page.
  await openAppAs(undefined, { backend });
  await screen.findByPlaceholderText('Email');
});
