/*
 * Starts the whole app against a test backend and checks where it ends up: after links,
 * notifications, urgent posts, a change of person and starts without the server. Two substitute
 * pages are replaced by empty stacks, so these tests are about routes and not about what those
 * pages draw. Most tests open the app as somebody, wait until the store knows the person, act from
 * outside and then compare the current route or the store.
 */
import { getDrawerStatusFromState } from '@react-navigation/drawer';
import { DrawerActions, type DrawerNavigationState, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { PermissionEnum } from '#/core/api/schema.generated';
import { assignmentWebLink } from '#/core/constants/app';
import type { UserInterfaceType } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import { dispatch, navigate, navigationRef } from '#/core/routes/navigationRef';
import {
  ADMIN_SELECT_ORG_USER_ROUTE,
  BULLETIN_BOARD,
  BULLETIN_BOARD_SINGLE_POST_ROUTE,
  BULLETIN_BOARD_SUB,
  LOGIN_ROUTE,
  MY_ASSIGNMENTS_ROUTE,
  SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS,
  SCHEDULE_ROUTE,
  SSO_CHECK,
  UPGRADE_APP,
} from '#/core/routes/routeNames';
import type { OrgUser } from '#/core/session/person';
import { settings } from '#/core/settings';
import {
  logoutAction,
  setReminderCalendarValue,
  updateAdminOrgUsersList,
  updateAuthCredentialsAction,
  updateAuthRefreshTokenAction,
  updateAvailableInterfaceTypesAction,
} from '#/core/store/actions';
import { openLink as tapLink } from '#/device/links/index.web';
import { press, showNotification, shown } from '#/device/notifications/index.web';
import * as push from '#/device/push';
import { getDeviceSettings } from '#/features/jobs';
import { loginWithPasswordAction } from '#/features/signIn';
import { openAppAs } from '#testing/openAppAs';
import { alice, grace, sara } from '#testing/people';
import { password } from '../../backend/people';
import { SUBSTITUTE_PAGES as androidPages } from './android/substitute';
import { SUBSTITUTE_PAGES as iosPages } from './ios/substitute';

const Nothing = () => null;
/**
 * Builds a navigator of empty screens under the real route names, so links still find their
 * targets by name and going back works as usual.
 */
const stack = (...screens: string[]) =>
  createNativeStackNavigator({ screens: Object.fromEntries(screens.map((name) => [name, Nothing])) }).getComponent();
const pages: Record<string, ComponentType> = {
  [SCHEDULE_ROUTE]: stack(MY_ASSIGNMENTS_ROUTE, SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS),
  [BULLETIN_BOARD_SUB]: stack(BULLETIN_BOARD, BULLETIN_BOARD_SINGLE_POST_ROUTE),
};
// Changes the page objects themselves, on the lists of both platforms. It has to happen here,
// before a test opens the app and RootStack takes the components from them.
for (const page of [...androidPages, ...iosPages]) {
  const Page = pages[page.name];
  if (Page) page.Component = Page as typeof page.Component;
}

/**
 * The drawer's state is nested in the focused route of the root stack, so it is read from there.
 */
const isMenuOpen = () => {
  const root = navigationRef.getRootState();
  const shell = root?.routes[root.index]?.state as DrawerNavigationState<ParamListBase>;
  return getDrawerStatusFromState(shell) === 'open';
};

const openLink = (link: string) => act(() => tapLink(link));

// The second round starts after going back, so it shows that a repeated tap on the same link isn't
// swallowed as already handled.
test('a link opens its assignment as often as it is tapped, and closes the menu', async () => {
  const { route, store } = await openAppAs(sara);
  // Waits for the person to be loaded, so that the link meets a finished start.
  await waitFor(() => expect(store.getState().user.user).toBeTruthy());
  for (const _ of ['first tap', 'second tap']) {
    act(() => dispatch(DrawerActions.openDrawer()));
    openLink(`${assignmentWebLink}17`);
    expect(isMenuOpen()).toBe(false);
    expect(route()).toMatchObject({ name: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, params: { assignmentId: '17' } });
    // A single step back reaches the list, so the assignment was opened on top of it.
    act(() => navigationRef.goBack());
    expect(route()?.name).toBe(MY_ASSIGNMENTS_ROUTE);
  }
});

// Tries the same link twice as an employee: first without the role of a substitute, then with it.
test('a link to an assignment brings the substitute’s role, and leaves alone whoever doesn’t have it', async () => {
  const link = `${assignmentWebLink}17`;
  const roles: UserInterfaceType[] = ['EMPLOYEE_TYPE', 'SUBSTITUTE_TYPE'];
  const { banners, route, store } = await openAppAs(sara, {
    role: 'EMPLOYEE_TYPE',
    // The roles are in the store before the app starts, so it opens as for somebody who has both.
    before: ({ store }) => store.dispatch(updateAvailableInterfaceTypesAction(roles)),
  });
  await waitFor(() => expect(store.getState().user.user).toBeTruthy());
  const before = route();
  act(() => void store.dispatch(updateAvailableInterfaceTypesAction(['EMPLOYEE_TYPE'])));
  openLink(link);
  // Compared by identity: even a navigation to the same page with new params would fail here.
  expect(route()).toBe(before);
  expect(banners).toEqual([['warn', expect.stringContaining('Only substitutes'), '']]);

  act(() => void store.dispatch(updateAvailableInterfaceTypesAction(roles)));
  openLink(link);
  expect(route()).toMatchObject({ name: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, params: { assignmentId: '17' } });
});

// Unlike in the test of links, nobody goes back between the two taps.
test('an urgent post opens above the list of posts, and closes the menu', async () => {
  const { route } = await openAppAs(sara);
  // The element is kept for the second tap, when the post's own page already covers the place
  // where it was found.
  const [post] = await screen.findAllByText(/^From /);
  for (const _ of ['first tap', 'second tap']) {
    act(() => dispatch(DrawerActions.openDrawer()));
    fireEvent.press(post as never);
    expect(isMenuOpen()).toBe(false);
    expect(route()?.name).toBe(BULLETIN_BOARD_SINGLE_POST_ROUTE);
  }
  // One step back is enough after two taps, so the second didn't put another copy of the post on
  // top.
  act(() => navigationRef.goBack());
  expect(route()?.name).toBe(BULLETIN_BOARD);
});

// The first person has two organisations to administer, which must not stay in the store for the
// second.
test('the next person to sign in is not taken for an administrator of the last one’s organisations', async () => {
  const { backend, client, store } = await openAppAs(grace);
  await waitFor(() => expect(store.getState().user.availableAdminOrgUsers).toHaveLength(2));
  // A session that has run out ends only when another person signs in.
  const credentials = backend.signIn(alice);
  // All in one go, so the app doesn't settle as signed out in between. resetStore empties Apollo's
  // cache and asks the active queries again, now with the new credentials; a query that fails on
  // the way is of no interest here.
  act(() => {
    store.dispatch(logoutAction());
    store.dispatch(updateAuthCredentialsAction(credentials));
    store.dispatch(updateAuthRefreshTokenAction(credentials.refresh_token));
    client.resetStore().catch(() => {});
  });
  await waitFor(() => expect(store.getState().user.user?.firstName).toBe('Alice'));
  const { availableAdminOrgUsers, user } = store.getState().user;
  // The list has to be the new person's own, not merely different from the old one.
  expect(availableAdminOrgUsers).toEqual(user?.orgUsers);
});

// With only the permission to view time entries, the page of absences can't be the first; which
// one is instead depends on the platform.
test('an administrator who may not see absences begins at the first page that they may see', async () => {
  await openAppAs(alice, { permissions: [PermissionEnum.TimeEntryView] });
  await screen.findByRole('header', { name: isIos ? 'Tasks' : 'Notifications' });
});

// The title and the menu must not depend on an answer, or there would be no way on from a failed
// start.
test('an administrator who starts without the server has a title, a menu and another try', async () => {
  await openAppAs(alice, { control: { gone: true } });
  await screen.findByText('Try again');
  screen.getByText('Today');
  screen.getByRole('button', { name: isIos ? 'More' : 'Menu' });
});

// The server comes back while the page still shows its failure, so it is the press that loads it.
test('a start without the server says so on the page, which opens after another try', async () => {
  const { backend } = await openAppAs(sara, { control: { gone: true } });
  const retry = await screen.findByText('Try again');
  backend.control({ gone: false });
  fireEvent.press(retry);
  await screen.findByPlaceholderText('Search');
});

test('whom the server no longer knows is signed out, and the phone keeps its calendar settings but gets no messages', async () => {
  const { backend, client, store, route } = await openAppAs(sara);
  await waitFor(() => expect(store.getState().user.userAccess).toBeTruthy());
  // A setting made before the sign-out, to tell later whether it outlived the session.
  act(() => void store.dispatch(setReminderCalendarValue('1hBefore')));
  const unregister = jest.spyOn(push, 'unregister');
  // The person disappears from the backend while the app still holds valid-looking credentials.
  // The app learns of it only by asking again, which the next line makes it do; the failure itself
  // is expected and caught.
  backend.district.remove('User', backend.find.user(sara).id);
  await act(() => client.refetchQueries({ include: 'active' }).catch(() => {}));
  await waitFor(() => expect(store.getState().auth).toEqual({}));
  expect(route()?.name).toBe(SSO_CHECK);
  // The store forgets the session, but the reminder is still found in the device's settings.
  expect(JSON.parse((await getDeviceSettings()) ?? '')).toMatchObject({ reminderValue: '1hBefore' });
  // Exactly once: the sign-out must reach the push service, and not be repeated.
  expect(unregister).toHaveBeenCalledTimes(1);
});

// The app is open as a substitute, while the notification concerns an administrator of the second
// organisation. A press has to change both the role and the organisation.
test('a notification for another role also brings the organisation that it is about', async () => {
  const { store } = await openAppAs(grace, { role: 'SUBSTITUTE_TYPE' });
  await waitFor(() => expect(store.getState().user.user).toBeTruthy());
  const orgId = store.getState().user.user?.orgUsers?.[1]?.orgId ?? '';
  // Without this check a missing id would fall back to an empty one, and the test would no longer
  // be about a particular organisation.
  expect(orgId).toBeTruthy();
  await showNotification({ title: '', body: '', data: { NotificationReasonId: '1', OrgId: orgId } });
  act(() => press([...shown.keys()][0] ?? ''));
  expect(store.getState().user).toMatchObject({ interfaceType: 'ADMIN_TYPE', selectedOrgUser: { orgId } });
});

// The choice was never finished, so the app has to ask again, whether the list it had kept holds
// two organisations or none.
test.each([
  ['while choosing', [{ orgId: '1' }, { orgId: '2' }] as OrgUser[]],
  ['before it knew of several organisations', []],
])('an administrator who closed the app %s goes on choosing one', async (_, memberships) => {
  const { route } = await openAppAs(grace, {
    before: ({ store }) => store.dispatch(updateAdminOrgUsersList(memberships)),
  });
  await waitFor(() => expect(route()?.name).toBe(ADMIN_SELECT_ORG_USER_ROUTE));
});

// Nobody is signed in, so the link can't open yet and is kept in the params of the sign-in page.
test('a link waits with the sign-in, also while the browser returns from single sign-on', async () => {
  const { route } = await openAppAs();
  expect(route()).toMatchObject({ name: SSO_CHECK, params: undefined });
  const link = `${assignmentWebLink}17`;
  openLink(link);
  // The browser's return also arrives as a link. It must not take the place of the one that waits.
  openLink(`${settings.FUSIONAUTH_REDIRECT_URI}?code=1`);
  expect(route()).toMatchObject({ name: SSO_CHECK, params: { link } });
});

test('a link that is tapped while somebody signs in opens after that', async () => {
  const { store, route, actions } = await openAppAs();
  // The start without a session dispatches a logout of its own. Waiting for it keeps it from
  // undoing the sign-in that follows.
  await waitFor(() => expect(actions).toContainEqual(logoutAction()));
  act(() => navigate(LOGIN_ROUTE));
  // The action only sets the sign-in going. The link below is tapped without waiting for the
  // person to be loaded, which is the gap that the test is about.
  await act(async () => void store.dispatch(loginWithPasswordAction({ username: sara, password })));
  openLink(`${assignmentWebLink}17`);
  const assignment = { name: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, params: { assignmentId: '17' } };
  await waitFor(() => expect(route()).toMatchObject(assignment));
});

// In each case the page on top has to stay where it is. The sign-in pages take the link along in
// their params; the upgrade page gets none, so the link is not opened from there.
test.each([
  ['waits with the sign-in that a session asks for when it has run out', SSO_CHECK, { link: `${assignmentWebLink}17` }],
  ['waits with a password that is being typed', LOGIN_ROUTE, { link: `${assignmentWebLink}17` }],
  ['is no way round an upgrade', UPGRADE_APP, undefined],
])('a link %s', async (_, name, params) => {
  // The person is still signed in as far as the store knows, so it must be the page on top that
  // holds the link back.
  const { route } = await openAppAs(sara);
  act(() => navigate(name));
  openLink(`${assignmentWebLink}17`);
  expect(route()).toMatchObject({ name, params });
});
