/*
 * Runs the ways into an absence against a simulated backend: the tab or menu entry, a message that
 * opens a given absence, and the administrator's employee list. The tests drive the real screens
 * and then look at the store or the current route. Expectations split by platform where the two
 * navigators differ, such as the step behind the form.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import { goBack, navigate } from '#/core/routes/navigationRef';
import { openAbsence } from '#/core/routes/openAbsence';
import {
  ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT,
  ADD_NEW,
  ADMIN_ADD_ROUTE,
  CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE,
  EMPLOYEE_SCHEDULE_ROUTE,
} from '#/core/routes/routeNames';
import { openAppAs, press } from '#testing/openAppAs';
import { openPageAs } from '#testing/openPageAs';
import { alice, tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { AbsenceV2Action, AbsenceV2FormAction } from '../machine';

/** The tab, or the menu's row; the schedule has such a button, too, but stands before the menu. */
const pressEntry = () =>
  press(
    screen
      .getAllByRole(isIos ? 'tab' : 'button', { name: isIos ? 'Absence' : 'Create Absence', hidden: true })
      .reduce((_, last) => last),
  );

test('the way to a new absence leaves a saved one, but not what is being entered', async () => {
  const backend = startBackend();
  const [absence] = backend.district.where('Absence', { employeeId: backend.find.member(tom).id });
  const { store, route } = await openAppAs(tom, { backend });
  await waitFor(() => expect(store.getState().absenceV2).toBeTruthy());
  // Gives the saved absence's id, 'new' for a loaded form without one, and undefined while nothing
  // is loaded, so that waiting for 'new' can't succeed too early.
  const form = () => {
    const state = store.getState().absenceV2;
    return state?.type === 'loaded' ? (state.serverData.absence?.id ?? 'new') : undefined;
  };

  // Two rounds are needed: a nested stack follows the same parameters object only once, so a reset
  // that reused its object would pass the first visit and fail the second.
  for (const _ of ['first visit', 'second visit']) {
    act(() => openAbsence(store, { absenceId: absence?.id }));
    await waitFor(() => expect(form()).toBe(absence?.id));
    expect(route()?.name).toBe(ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT);
    act(() => navigate(EMPLOYEE_SCHEDULE_ROUTE));
    await pressEntry();
    await waitFor(() => expect(form()).toBe('new'));
  }

  // What was typed is still there.
  const addNotes = AbsenceV2Action.formAction(AbsenceV2FormAction.setNotesToApprover('Back on Monday'));
  // Here the form is a new one, so leaving and coming back must not load it again. The text in the
  // store proves that, as a fresh form would have lost it.
  act(() => void store.dispatch(addNotes));
  act(() => navigate(EMPLOYEE_SCHEDULE_ROUTE));
  await pressEntry();
  expect(store.getState().absenceV2).toMatchObject({ type: 'loaded', form: { notesToApprover: 'Back on Monday' } });
});

// A start begins with the tabs of last time, before the server has said what the person may do.
const lastTabs = { role: UserInterfaceType.ADMIN_TYPE, routes: [ADMIN_ADD_ROUTE] };

// The second case restores the add tab from storage, so the absence is asked for while the stack
// may still be showing its loading page.
test.each([
  ['while the app runs', {}],
  ['that starts the app', { lastTabs }],
])(
  'an administrator gets to an absence by a message %s, with the steps that lead there behind it',
  async (_, stored) => {
    const backend = startBackend();
    const [absence] = backend.district.where('Absence', { employeeId: backend.find.member(tom).id });
    const { store, route } = await openAppAs(alice, { backend, stored });
    // While the app runs, the first form has to be loaded before the message comes. For a start by
    // message this wait is left out, since the early arrival is what is being tested.
    if (!('lastTabs' in stored)) await waitFor(() => expect(store.getState().absenceV2).toBeTruthy());
    act(() => openAbsence(store, { absenceId: absence?.id }));
    await waitFor(() => expect(route()?.name).toBe(ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT));
    act(goBack);
    // Going back must reach the navigator's first screen, not leave the tab. On iOS that is the
    // choice of what to add, on Android the list of employees.
    expect(route()?.name).toBe(isIos ? ADD_NEW : CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE);
  },
);

/**
 * Options come last, so a test can replace the permissions or add a failure of the backend.
 */
const openList = (options = {}) =>
  openPageAs(
    alice,
    ADMIN_ADD_ROUTE,
    undefined,
    // Without the right to create vacancies there is nothing to choose from before.
    { permissions: [PermissionEnum.AbsVacView, PermissionEnum.AbsVacSave], ...options },
  );

test('an administrator finds an employee, with one question for what was typed', async () => {
  const { askedFor, store, route } = await openList();
  await screen.findByText('Clara Adams');
  expect(route()).toBe(CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE);
  // The three changes follow each other without a pause, so the search waits for the last one.
  for (const text of ['B', 'Be', 'Becker']) fireEvent.changeText(screen.getByRole('searchbox'), text);
  // The old rows go at once, before any answer, because the typed text already differs from the
  // one searched for.
  expect(screen.queryByText('Clara Adams')).not.toBeOnTheScreen();
  fireEvent.press(await screen.findByText('Tom Becker'));
  // The empty name is the first load. "B" and "Be" must not show up between it and "Becker".
  expect(askedFor('GetEmployeesForOrg').map(({ name }) => name)).toEqual(['', 'Becker']);
  await waitFor(() =>
    expect(store.getState().absenceV2).toMatchObject({ serverData: { employee: { lastName: 'Becker' } } }),
  );
});

test('a list of employees that does not come offers another try', async () => {
  await openList({ control: { fail: { operation: 'GetEmployeesForOrg', text: 'Not now.' } } });
  await screen.findByText('Not now.');
  fireEvent.press(screen.getByText('Try again'));
  await screen.findByText('Clara Adams');
});
