/*
 * Opens the whole app and checks what can lie over the pages or take their place: a dialog asked
 * for through the store, the bar shown without a network, the upgrade screen, and the pages that
 * Android's back button must not leave.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { isIos } from '#/core/platform';
import { navigate } from '#/core/routes/navigationRef';
import { ADMIN_SELECT_ORG_USER_ROUTE, LOGIN_ROUTE, SSO_CHECK, UPGRADE_APP } from '#/core/routes/routeNames';
import { settings } from '#/core/settings';
import { ModalAction, ModalState } from '#/core/store/modal';
import { pressBack } from '#/device/backButton/index.web';
import * as network from '#/device/network';
import { openAppAs } from '../../testing/openAppAs';
import { grace, tom } from '../../testing/people';

// Puts the real onNetworkChange and openURL back, so that no spy reaches into the next test.
afterEach(() => jest.restoreAllMocks());

test('any part of the app can open a dialog over the pages', async () => {
  const { store } = await openAppAs(tom);
  act(() => void store.dispatch(ModalAction.setState(ModalState.employeeAbsenceDateRangeWarning())));
  expect(screen.getByText(/^Please visit the Velmora website/)).toBeOnTheScreen();
});

test('without a network, a bar says so over every page', async () => {
  // Collects whoever listens to the network. The spy must be in place before the app opens, or the
  // app would already have subscribed to the real one.
  const listeners: network.OnNetwork[] = [];
  jest.spyOn(network, 'onNetworkChange').mockImplementation((tell) => {
    listeners.push(tell);
    return () => {};
  });
  await openAppAs(tom);
  const tell = (isConnected: boolean) => act(() => listeners.forEach((listener) => void listener(isConnected)));
  tell(false);
  expect(screen.getByText('No Internet Connection')).toBeOnTheScreen();
  tell(true);
  expect(screen.queryByText('No Internet Connection')).not.toBeOnTheScreen();
});

test('whoever has to upgrade the app finds it in the store of the phone', async () => {
  // Nothing is really opened; the press only leaves its address with the spy.
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  await openAppAs(tom);
  act(() => navigate(UPGRADE_APP, { minMobile: { headline: 'Please update' } }));
  expect(screen.getByText('Please update')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Update Now'));
  // The expected address follows the platform that the test runs on.
  expect(open).toHaveBeenCalledWith(isIos ? settings.APP_STORE_URL : settings.PLAY_STORE_URL);
});

// Each page is opened over the running app, so there is something to go back to, and Back must
// still change nothing.
test.each([SSO_CHECK, LOGIN_ROUTE, ADMIN_SELECT_ORG_USER_ROUTE] as const)(
  'Android’s back button is no way round %s',
  async (page) => {
    const { route } = await openAppAs(grace);
    act(() => navigate(page));
    act(() => pressBack());
    expect(route()?.name).toBe(page);
  },
);
