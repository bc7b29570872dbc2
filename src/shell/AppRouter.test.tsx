import { getDrawerStatusFromState } from '@react-navigation/drawer';
import { DrawerActions, type DrawerNavigationState, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { assignmentWebLink } from '#/core/constants/app';
import { dispatch, navigationRef } from '#/core/routes/navigationRef';
import {
  ADMIN_SELECT_ORG_USER_ROUTE,
  MY_ASSIGNMENTS_ROUTE,
  SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS,
  SCHEDULE_ROUTE,
  SSO_CHECK,
} from '#/core/routes/routeNames';
import type { OrgUser } from '#/core/session/user';
import { settings } from '#/core/settings';
import { openLink as tapLink } from '#/device/links/index.web';
import { press, showNotification, shown } from '#/device/notifications/index.web';
import { SUBSTITUTE_PAGES as androidPages } from './android/substitute';
import { SUBSTITUTE_PAGES as iosPages } from './ios/substitute';
import { openApp } from './openApp';

const Nothing = () => null;
const Schedule = createNativeStackNavigator({
  screens: { [MY_ASSIGNMENTS_ROUTE]: Nothing, [SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS]: Nothing },
}).getComponent();
for (const page of [...androidPages, ...iosPages]) {
  if (page.name === SCHEDULE_ROUTE) page.getComponent = () => Schedule;
}

const isMenuOpen = () => {
  const root = navigationRef.getRootState();
  const shell = root?.routes[root.index]?.state as DrawerNavigationState<ParamListBase>;
  return getDrawerStatusFromState(shell) === 'open';
};

const openLink = (link: string) => act(() => tapLink(link));

test('a link opens its assignment as often as it is tapped, and closes the menu', async () => {
  const { route, store } = openApp('sara.lindgren@cedarvalley.test', { interfaceType: 'SUBSTITUTE_TYPE' });
  await waitFor(() => expect(store.getState().user.user).toBeTruthy());
  for (const _ of ['first tap', 'second tap']) {
    act(() => dispatch(DrawerActions.openDrawer()));
    openLink(`${assignmentWebLink}17`);
    expect(isMenuOpen()).toBe(false);
    expect(route()).toMatchObject({ name: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, params: { assignmentId: '17' } });
    act(() => navigationRef.goBack());
    expect(route()?.name).toBe(MY_ASSIGNMENTS_ROUTE);
  }
});

test('a start without the server says so on the page, which opens after another try', async () => {
  const { backend } = openApp('sara.lindgren@cedarvalley.test', { interfaceType: 'SUBSTITUTE_TYPE' });
  backend.control({ gone: true });
  const retry = await screen.findByText('Try again');
  backend.control({ gone: false });
  fireEvent.press(retry);
  await screen.findByPlaceholderText('Search');
});

test('a notification for another role also brings the organisation that it is about', async () => {
  const { store } = openApp('grace.okafor@cedarvalley.test', {
    interfaceType: 'SUBSTITUTE_TYPE',
    availableInterfaceTypes: ['ADMIN_TYPE', 'SUBSTITUTE_TYPE'],
  });
  await waitFor(() => expect(store.getState().user.user).toBeTruthy());
  const orgId = store.getState().user.user?.orgUsers?.[1]?.orgId ?? '';
  expect(orgId).toBeTruthy();
  await showNotification({ title: '', body: '', data: { NotificationReasonId: '1', OrgId: orgId } });
  act(() => press([...shown.keys()][0] ?? ''));
  expect(store.getState().user).toMatchObject({ interfaceType: 'ADMIN_TYPE', selectedOrgUser: { orgId } });
});

test('an administrator who closed the app while choosing an organisation goes on choosing', () => {
  const availableAdminOrgUsers = [{ orgId: '1' }, { orgId: '2' }] as OrgUser[];
  const { route } = openApp('grace.okafor@cedarvalley.test', { interfaceType: 'ADMIN_TYPE', availableAdminOrgUsers });
  expect(route()?.name).toBe(ADMIN_SELECT_ORG_USER_ROUTE);
});

test('a link waits with the sign-in, also while the browser returns from single sign-on', () => {
  const { route } = openApp();
  expect(route()).toMatchObject({ name: SSO_CHECK, params: undefined });
  const link = `${assignmentWebLink}17`;
  openLink(link);
  openLink(`${settings.FUSIONAUTH_REDIRECT_URI}?code=1`);
  expect(route()).toMatchObject({ name: SSO_CHECK, params: { link } });
});
