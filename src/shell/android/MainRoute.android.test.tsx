/*
 * Runs the whole app as a given person and checks how the drawer, its rows and the pages work
 * together. Before any test, the page tables are changed in place so that each page is a small
 * stack of two empty screens. Tests can then tell from the route name whether a page is at its
 * first screen or deeper. The helpers find rows by their accessible name and send navigation
 * actions through the shared `navigationRef`.
 */
import { getDrawerStatusFromState } from '@react-navigation/drawer';
import { DrawerActions, type DrawerNavigationState, type ParamListBase, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, configure, screen, waitFor } from '@testing-library/react-native';
import { PermissionEnum } from '#/core/api/schema.generated';
import { dispatch, navigate, navigationRef } from '#/core/routes/navigationRef';
import {
  ADMIN_ADD_ROUTE,
  ADMIN_HOME_ROUTE,
  ADMIN_PEOPLE_ROUTE_ADMIN,
  ADMIN_SELECT_ORG_USER_ROUTE,
  EMPLOYEE_ABSENCE_MAIN_ROUTE,
  EMPLOYEE_ABSENCE_ROUTE,
  MAIN_ROUTE,
} from '#/core/routes/routeNames';
import { updateUserAccessAction } from '#/core/store/actions';
import { openAppAs, press } from '#testing/openAppAs';
import { alice, grace, sara, tom } from '#testing/people';
import type { PersonOptions } from '#testing/startAs';
import { ADMIN_PAGES } from './administrator';
import { EMPLOYEE_PAGES } from './employee';

// Every page gets two screens, whatever its feature shows.
const Nothing = () => null;
// Must run before the app renders, as it overwrites `Component` on the same row objects that the
// role tables hold.
for (const page of [...ADMIN_PAGES, ...EMPLOYEE_PAGES]) {
  const first = page.name === EMPLOYEE_ABSENCE_ROUTE ? EMPLOYEE_ABSENCE_MAIN_ROUTE : 'first';
  const Page = createNativeStackNavigator({ screens: { [first]: Nothing, deeper: Nothing } }).getComponent();
  page.Component = Page as typeof page.Component;
}

// The drawer only slides in before people's eyes: here its content counts as hidden for ever.
configure({ defaultIncludeHiddenElements: true });

/**
 * Gives null for a missing row, so that absence can be asserted, while `pressRow` throws when the
 * row is missing. Both throw when several rows match.
 */
const row = (name: string) => screen.queryByRole('button', { name });
const pressRow = (name: string) => press(screen.getByRole('button', { name }));
const openMenu = () => act(() => dispatch(DrawerActions.openDrawer()));
const isMenuOpen = () => {
  const main = navigationRef.getRootState()?.routes[0];
  return getDrawerStatusFromState(main?.state as DrawerNavigationState<ParamListBase>) === 'open';
};
const goDeeper = () => act(() => dispatch(StackActions.push('deeper')));

/**
 * Waits for a row that the role is sure to need before a test goes on: "People" for an
 * administrator, "Create Absence" for anyone else. A person whose menu lacks that row has to be
 * opened with `openAppAs` directly.
 */
async function openAs(email: string, options?: PersonOptions) {
  const app = await openAppAs(email, options);
  const isAdministrator = app.store.getState().user.interfaceType === 'ADMIN_TYPE';
  await screen.findByRole('button', { name: isAdministrator ? 'People' : 'Create Absence' });
  return app;
}
const openAdministrator = () => openAs(alice);

test('a group unfolds its rows and folds them again', async () => {
  await openAdministrator();
  expect(row('Create Absence')).not.toBeOnTheScreen();
  await pressRow('Absence & Vacancy');
  expect(row('Create Absence')).toBeOnTheScreen();
  expect(row('Edit Profile')).not.toBeOnTheScreen();
  await pressRow('Absence & Vacancy');
  expect(row('Create Absence')).not.toBeOnTheScreen();
});

// Each round ends one screen deeper, so the second visit to "People" finds a page that was left at
// `deeper` and shows that its row brings back `first`. "My Profile" is unfolded beforehand, as
// "Edit Profile" is not rendered until then.
test('a row opens its page at the first screen, stands out while it is in front, and closes the menu', async () => {
  const { route } = await openAdministrator();
  await pressRow('My Profile');
  for (const name of ['People', 'Edit Profile', 'People']) {
    openMenu();
    expect(isMenuOpen()).toBe(true);
    await pressRow(name);
    expect(isMenuOpen()).toBe(false);
    expect(row(name)).toBeSelected();
    expect(screen.getAllByRole('button', { selected: true }).length).toBe(1);
    expect(route()?.name).toBe('first');
    goDeeper();
  }
});

test('what a message has opened deep in a page is left by the page’s row, and by Back for the main page', async () => {
  const { route } = await openAdministrator();
  const people = {
    name: ADMIN_PEOPLE_ROUTE_ADMIN,
    state: { index: 1, routes: [{ name: 'first' }, { name: 'deeper' }] },
  };
  // Two main pages lie on each other, and the upper one has "People" open at its second screen,
  // because the inner `index` is 1. Both draw a drawer, hence `at(-1)` below for the upper one's
  // row. Going back from `first` then removes that upper main page and leaves one route.
  const routes = [{ name: MAIN_ROUTE }, { name: MAIN_ROUTE, state: { routes: [people] } }];
  act(() => navigationRef.resetRoot({ index: 1, routes }));
  expect(route()?.name).toBe('deeper');
  await press(screen.getAllByRole('button', { name: 'People' }).at(-1) as never);
  expect(route()?.name).toBe('first');
  act(() => navigationRef.goBack());
  expect(navigationRef.getRootState()?.routes).toHaveLength(1);
});

test('the bell closes the menu, also above the notifications themselves', async () => {
  await openAppAs(sara);
  const [bell] = await screen.findAllByRole('button', { name: /^Notifications, / });
  // The first press comes from another page and the second with the notifications already in
  // front, where no change of page could close the menu by itself.
  for (const _ of ['from another page', 'from the same']) {
    openMenu();
    await press(bell as never);
    expect(isMenuOpen()).toBe(false);
  }
});

// The stack is left at `deeper`, and coming back by a plain `navigate` finds `first`:
// `popToTopOnBlur` in `MainRoute` has popped it on leaving.
test('what an administrator adds begins anew after a visit to another page', async () => {
  const { route } = await openAdministrator();
  act(() => navigate(ADMIN_ADD_ROUTE));
  goDeeper();
  act(() => navigate(ADMIN_HOME_ROUTE));
  act(() => navigate(ADMIN_ADD_ROUTE));
  expect(route()?.name).toBe('first');
});

test('"Create Absence" opens a blank form over the absence that was shown', async () => {
  const { route } = await openAs(tom);
  act(() => navigate(EMPLOYEE_ABSENCE_ROUTE, { screen: EMPLOYEE_ABSENCE_MAIN_ROUTE, params: { editingAbsence: '7' } }));
  expect(route()?.params).toEqual({ editingAbsence: '7' });
  // The row's own params replace the `'7'` with null.
  await pressRow('Create Absence');
  expect(route()).toMatchObject({ name: EMPLOYEE_ABSENCE_MAIN_ROUTE, params: { editingAbsence: null } });
});

// The new access holds `AbsVacSave` alone. That satisfies the "Create Absence" row, but its page
// asks for `AbsVacView`, so the row has to go too. "My Schedule" asks for no permission and stays.
test('a row whose page the person may not see is left out', async () => {
  const { store } = await openAs(tom);
  const permissionsByOrg = [
    {
      orgId: '1',
      permissions: [],
      permissionsByRole: [
        { role: 'employee' as const, permissions: [PermissionEnum.AbsVacSave], permissionRestrictions: [] },
      ],
    },
  ];
  act(() => void store.dispatch(updateUserAccessAction({ permissionsByOrg, isSysAdmin: false })));
  expect(row('Create Absence')).not.toBeOnTheScreen();
  expect(row('My Schedule')).toBeOnTheScreen();
});

describe('a person with several roles and organisations', () => {
  test.each([
    [
      'EMPLOYEE_TYPE',
      'Admin',
      ADMIN_SELECT_ORG_USER_ROUTE,
      ['userChangedRole', 'reset', 'UPDATE_USER_INTERFACE_TYPE_ACTION'],
    ],
    ['ADMIN_TYPE', 'Admin', ADMIN_SELECT_ORG_USER_ROUTE, []],
    ['EMPLOYEE_TYPE', 'Employee', 'first', []],
  ] as const)('in the role %s chooses %s', async (role, choice, page, sent) => {
    const organisation = role === 'ADMIN_TYPE' ? 'Cedar Valley School District' : undefined;
    const { actions, route } = await openAs(grace, { role, organisation });
    openMenu();
    // Empties the recorded list in place, so that only what the switch itself sends is compared.
    actions.length = 0;
    await pressRow('Switch Role');
    await press(screen.getByRole('radio', { name: choice }));
    expect(route()?.name).toBe(page);
    // Cuts each type down to what follows its last slash: `a/b/reset` becomes `reset`, and a type
    // without a slash stays whole. Choosing the role one already has sends nothing, yet an
    // administrator still lands on the choice of organisation.
    expect(actions.map(({ type }) => type.replace(/.*\//, ''))).toEqual(sent);
    await waitFor(() => expect(screen.queryByRole('radio')).not.toBeOnTheScreen());
  });
});
