/*
 * Opens the whole app as one of several people and checks where presses, Back and role changes
 * lead on the main route. Real pages play no part: as the module loads, the components in both
 * page tables are replaced by small stacks, so a test can push a screen, move by tab or menu row,
 * and read from route() which screen is in front. The tests of "Switch Role" turn its wheel and
 * mostly judge by the role left in the store.
 */
import { DrawerActions, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { dispatch, navigate, navigationRef } from '#/core/routes/navigationRef';
import {
  ADMIN_ADD_ROUTE,
  ADMIN_SELECT_ORG_USER_ROUTE,
  EMPLOYEE_ABSENCE_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
} from '#/core/routes/routeNames';
import type { OrgUser } from '#/core/session/person';
import {
  selectOrgUserAction,
  updateAdminOrgUsersList,
  updateAvailableInterfaceTypesAction,
  updateUserInterfaceTypeAction,
} from '#/core/store/actions';
import { openAppAs, press } from '#testing/openAppAs';
import { alice, grace, tom, victor } from '#testing/people';
import { ADMIN_PAGES } from './ios/administrator';
import { EMPLOYEE_PAGES } from './ios/employee';

const Nothing = () => null;
/**
 * Two screens are the least that can show a reset: 'deeper' is what a test pushes, and the first
 * screen is where a reset must lead.
 */
const stack = (first: string, First: ComponentType) =>
  createNativeStackNavigator({ screens: { [first]: First, deeper: Nothing } }).getComponent();

// Every page gets two screens, whatever its feature shows; those of "Add" lie in its first screen.
const Page = stack('first', Nothing);
const AddPage = stack('outer', Page);
/**
 * The real route names are needed here, because a test reaches the form by naming both levels in
 * nested params.
 */
const AbsencePage = stack(EMPLOYEE_CREATE_ABSENCE_ROUTE, stack(EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE, Nothing));
const pages: Record<string, ComponentType> = { [ADMIN_ADD_ROUTE]: AddPage, [EMPLOYEE_ABSENCE_ROUTE]: AbsencePage };
// This changes the page objects of the imported tables themselves, so it has to run before any
// test opens the app. Pages without an entry of their own in the record get the plain two-screen
// stack.
for (const page of [...ADMIN_PAGES, ...EMPLOYEE_PAGES]) {
  page.Component = (pages[page.name] ?? Page) as typeof page.Component;
}

const pressTab = (name: string) => press(screen.getByRole('tab', { name }));
const pressButton = (name: string) => press(screen.getByRole('button', { name }));
/**
 * No page is named: the action goes to the innermost focused stack, so the same helper works
 * wherever a test has got to.
 */
const goDeeper = () => act(() => dispatch(StackActions.push('deeper')));

/**
 * Waits for the "Add" tab, so that a test doesn't press tabs before the administrator's tab bar is
 * there.
 */
async function openAdministrator() {
  const app = await openAppAs(alice);
  await screen.findByRole('tab', { name: 'Add' });
  return app;
}

test('a press on a tab takes all other pages back to their first screens', async () => {
  const { route } = await openAdministrator();
  goDeeper();
  await pressButton('More');
  await pressButton('Profile');
  goDeeper();
  await pressTab('Home');
  // Home went deeper and was then left through "More", which resets nothing. Pressing its own tab
  // shows it as it was left; only the other pages, here Profile, are taken back.
  expect(route()?.name).toBe('deeper');

  // Now Home is one of the others when Tasks is pressed, so it comes back at 'first' instead of
  // 'deeper'.
  await pressTab('Tasks');
  await pressTab('Home');
  expect(route()?.name).toBe('first');
});

// 'Tasks' leaves the page and returns to it, while 'Add' presses the tab that is already open.
// Both ways have to end at a blank start.
test.each(['Tasks', 'Add'])('what an administrator adds begins anew after a press on %s', async (tab) => {
  const { route, actions } = await openAdministrator();
  await pressTab('Add');
  // The push lands in the inner of the two stacks, so 'first' returns only if the reset reaches
  // below 'outer'.
  goDeeper();
  await pressTab(tab);
  await pressTab('Add');
  expect(route()?.name).toBe('first');
  expect(actions).toContainEqual({ type: 'SET_VACANCY_INITIAL_STATE' });
});

test('the absence tab, pressed once more, shows a blank form', async () => {
  const { route } = await openAppAs(tom);
  await screen.findByRole('tab', { name: 'Absence' });
  // Each level names the screen to open in the stack below it: the absence page, then the create
  // route, then the form, which alone receives editingAbsence '7'.
  const form = { screen: EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE, params: { editingAbsence: '7' } };
  act(() => navigate(EMPLOYEE_ABSENCE_ROUTE, { screen: EMPLOYEE_CREATE_ABSENCE_ROUTE, params: form }));
  expect(route()?.params).toEqual({ editingAbsence: '7' });
  await pressTab('Absence');
  // The id has to be null, not just absent: toMatchObject would fail on undefined. The form stays
  // in front and only its params are cleared.
  expect(route()).toMatchObject({ name: EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE, params: { editingAbsence: null } });
});

test('a row of "More" opens its page at the first screen and closes the menu', async () => {
  const { route } = await openAdministrator();
  // The second round matters most: the first leaves People at 'deeper', and the row must still
  // open it at 'first'.
  for (const _ of ['first visit', 'second visit']) {
    await pressButton('More');
    // While the menu is open it counts as the place where the user is, so Home loses its selection
    // although its page still lies beneath.
    expect(screen.getByRole('tab', { name: 'Home', selected: false })).toBeOnTheScreen();
    await pressButton('People');
    expect(screen.getByRole('button', { name: 'More', expanded: false })).toBeOnTheScreen();
    expect(route()?.name).toBe('first');
    goDeeper();
  }
});

test('timesheets start afresh from "More"', async () => {
  const { route } = await openAppAs(tom);
  await pressButton('More');
  await press(await screen.findByRole('button', { name: 'Timesheets' }));
  // Remembers the key of the first screen. Popping back to that screen would keep the key, so a
  // different one later proves that the stack was built anew.
  const { key } = route() ?? {};
  goDeeper();
  await pressButton('More');
  await pressButton('Timesheets');
  expect(route()).toMatchObject({ name: 'first' });
  expect(route()?.key).not.toBe(key);
});

test('Back returns to the page before, and another role begins at its first page', async () => {
  const { store, route } = await openAppAs(grace, { role: 'EMPLOYEE_TYPE' });
  const openProfile = async () => {
    await pressButton('More');
    await pressButton('Profile');
  };
  const back = () => act(() => navigationRef.goBack());
  // Waits for a tab to be selected, which makes it both the check and the pause that a role change
  // needs before the next press.
  const isOpen = (name: string) => screen.findByRole('tab', { name, selected: true });
  await isOpen('Schedule');
  await pressTab('Absence');
  await openProfile();
  // Back leads to Absence, the page visited last, and not to Schedule, where the role began.
  back();
  await isOpen('Absence');

  // The void drops what dispatch returns, so that act gets a callback without a result.
  act(() => void store.dispatch(updateUserInterfaceTypeAction('SUBSTITUTE_TYPE')));
  await isOpen('Assignments');
  // Both roles have the page, but nothing else that was visited, nor what was opened in it.
  await openProfile();
  // Profile is left deeper as a substitute. After the change to administrator it is at 'first',
  // and Back leads to Home, so neither the pushed screen nor the pages visited before have
  // survived.
  goDeeper();
  act(() => void store.dispatch(updateUserInterfaceTypeAction('ADMIN_TYPE')));
  expect(route()?.name).toBe('first');
  back();
  await isOpen('Home');
});

test('an employee who becomes an administrator of one of several organisations chooses it', async () => {
  const { route, actions } = await openAppAs(grace, { role: 'EMPLOYEE_TYPE' });
  await screen.findByRole('tab', { name: 'Schedule' });
  await pressButton('More');
  await pressButton('Switch Role');
  // Turning the wheel to entry 0, the administrator here, only marks a choice; "Done" carries it
  // out.
  fireEvent(await screen.findByLabelText('Switch Role'), 'valueChange', 0);
  await pressButton('Done');
  expect(route()?.name).toBe(ADMIN_SELECT_ORG_USER_ROUTE);
  expect(actions).toContainEqual({ type: '@absence-v2/userChangedRole' });
  // Takes the second organisation of the list. The cast is for the compiler, to which an indexed
  // element may be undefined.
  await press(screen.getAllByText('Select')[1] as never);
  expect(await screen.findByRole('tab', { name: 'Home', selected: true })).toBeOnTheScreen();
  // One more press shows that the tab bar works after the choice, and not only that it is drawn.
  await pressTab('Tasks');
  expect(screen.getByRole('tab', { name: 'Tasks', selected: true })).toBeOnTheScreen();
});

test('an employee who becomes an administrator while the server is out of reach keeps the organisation', async () => {
  const membership = { id: '5', orgId: '1', isAdmin: true } as OrgUser;
  const { store } = await openAppAs(alice, {
    role: 'EMPLOYEE_TYPE',
    // Sets the store up with two roles, a single membership and no selected organisation. The
    // switch then has to fill selectedOrgUser from that list, as no answer from the server can do
    // it.
    before({ store: { dispatch } }) {
      dispatch(updateAvailableInterfaceTypesAction(['ADMIN_TYPE', 'EMPLOYEE_TYPE']));
      dispatch(updateAdminOrgUsersList([membership]));
      dispatch(selectOrgUserAction(null));
    },
    control: { gone: true },
  });
  await pressButton('More');
  await pressButton('Switch Role');
  fireEvent(await screen.findByLabelText('Switch Role'), 'valueChange', 0);
  await pressButton('Done');
  expect(store.getState().user).toMatchObject({ interfaceType: 'ADMIN_TYPE', selectedOrgUser: membership });
});

test('a role that changes while the wheel is turned stays', async () => {
  const { store } = await openAppAs(grace, { role: 'EMPLOYEE_TYPE' });
  await pressButton('More');
  await pressButton('Switch Role');
  fireEvent(await screen.findByLabelText('Switch Role'), 'valueChange', 0);
  // The role changes between the turn and "Done". Entry 0 was chosen under the employee role, so
  // confirming it now must not replace SUBSTITUTE_TYPE.
  act(() => void store.dispatch(updateUserInterfaceTypeAction('SUBSTITUTE_TYPE')));
  await pressButton('Done');
  expect(store.getState().user.interfaceType).toBe('SUBSTITUTE_TYPE');
});

test.each([
  ['a press beside the wheel', () => fireEvent.press(screen.getByRole('button', { name: 'Dismiss dialog' }))],
  ['what closes the menu, say a notification', () => act(() => dispatch(DrawerActions.closeDrawer()))],
])('%s drops the role that was turned to', async (_, leave) => {
  const { store } = await openAppAs(grace, { role: 'EMPLOYEE_TYPE' });
  await pressButton('More');
  await pressButton('Switch Role');
  fireEvent(await screen.findByLabelText('Switch Role'), 'valueChange', 0);
  // The wheel stands at entry 0, unconfirmed. Opened again and confirmed without a turn, it must
  // give the current role; a remembered 0 would make Grace an administrator.
  leave();
  await pressButton('Switch Role');
  await pressButton('Done');
  expect(store.getState().user.interfaceType).toBe('EMPLOYEE_TYPE');
});

test('a system administrator keeps only the profile as soon as the access is known', async () => {
  await openAppAs(victor, { organisation: 'Cedar Valley School District' });
  // The tabs are there at first and go once the access has arrived, hence the waitFor.
  // queryAllByRole gives an empty list where getAllByRole would throw.
  expect(screen.getByRole('tab', { name: 'Tasks' })).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryAllByRole('tab').length).toBe(0));
  await pressButton('More');
  expect(screen.getByRole('button', { name: 'Profile' })).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Bulletin Board' })).not.toBeOnTheScreen();
});
