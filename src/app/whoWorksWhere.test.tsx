/*
 * Runs the app against a test backend and checks whose pages, which role and which organisation
 * are in force after messages, links, role switches, restarts and renewed sign-ins. In the tests
 * about Grace's place, setUp gives her roles in two districts, openAppAs starts the app, an event
 * follows, and whereabouts condenses the outcome into one string to compare. Roles changed through
 * hold exist on the backend alone until the app comes to the foreground, restarts or signs in. The
 * later tests type into a page instead, and check what becomes of the text. Since whereabouts
 * opens the absence form itself, it moves the app on as well as reading it.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { assignmentWebLink } from '#/core/constants/app';
import type { UserInterfaceType } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import { navigate } from '#/core/routes/navigationRef';
import { openAbsence } from '#/core/routes/openAbsence';
import { ADMIN_EMPLOYEE_CHECK_IN_ROUTE, LOGIN_ROUTE, PROFILE_ROUTE } from '#/core/routes/routeNames';
import { updateAuthCredentialsAction, updateAuthRefreshTokenAction } from '#/core/store/actions';
import { openLink } from '#/device/links/index.web';
import { showNotification } from '#/device/notifications';
import { press as pressNotification, shown } from '#/device/notifications/index.web';
import { LOGIN_EMAIL_FORM_NAME, loginWithPasswordAction } from '#/features/signIn';
import { AppRouter } from '#/shell/AppRouter';
import { openAppAs, press } from '#testing/openAppAs';
import { Providers } from '#testing/Providers';
import { alice, grace, sara, tom } from '#testing/people';
import { staleSession } from '#testing/staleSession';
import { type Phone, startBackend, startPhone } from '#testing/startPhone';
import { password } from '../../backend/people';
import { storedRecords } from './storedRecords';

const cedar = 'Cedar Valley School District';
const birch = 'Birchwood Community Schools';
const admin = { isAdmin: true };
const employee = { isEmployee: true };
const substitute = { isReplacementEmployee: true };
/**
 * All three flags are spelled out, so that laying this over a record takes away the roles that the
 * next set does not mention. With a key left out, the old flag would stay true.
 */
const nothing = { isAdmin: false, isEmployee: false, isReplacementEmployee: false };

type Roles = Partial<typeof nothing>;
/** What Grace is in either district. */
type Memberships = { [cedar]?: Roles; [birch]?: Roles };

/**
 * Labels for the strings that whereabouts builds; the Record type makes the compiler ask for a
 * label for each role.
 */
const roleNames: Record<UserInterfaceType, string> = {
  ADMIN_TYPE: 'Admin',
  EMPLOYEE_TYPE: 'Employee',
  SUBSTITUTE_TYPE: 'Substitute',
};
/**
 * Lets a query match elements that are hidden from accessibility too. It also makes an absence
 * check stricter: the button may then not be there even in hidden form.
 */
const hidden = { includeHiddenElements: true };

/**
 * Changes the backend before the app starts, and hands back hold so that a test can change the
 * roles again while the app runs.
 */
function setUp(memberships: Memberships) {
  const backend = startBackend();
  const { district } = backend;
  // Looks the record up anew at each call. The assignments below work only because this is the
  // backend's own object and not a copy.
  const own = (name: string) => {
    const [{ id: orgId }] = district.where('Organization', { name });
    return district.where('OrgUser', { orgId, email: grace })[0];
  };
  // Who is an employee has a position.
  own(birch).positionIds = own(cedar).positionIds;
  // Sets both districts at once: one that is not named loses all its roles. After admin and
  // employee in Cedar, `hold({ [cedar]: employee })` leaves Employee there and nothing in
  // Birchwood, since Object.assign skips an undefined source.
  const hold = (next: Memberships) => {
    for (const name of [cedar, birch] as const) Object.assign(own(name), nothing, next[name]);
  };
  hold(memberships);
  return { backend, hold, idOf: (name: string) => own(name).orgId as string };
}

/**
 * Takes the label on the screen, such as 'Admin'. On iOS the choice is made on a wheel and
 * confirmed with Done; elsewhere one press on a radio button completes it.
 */
async function switchRole(name: string) {
  if (isIos) await press(screen.getByRole('button', { name: 'More' }));
  await press(screen.getByRole('button', { name: 'Switch Role', ...hidden }));
  if (!isIos) return press(screen.getByRole('radio', { name, ...hidden }));
  const wheel = await screen.findByLabelText('Switch Role');
  // The wheel reports an index and not a label, so the index is looked up in its own items. A role
  // that is not offered would give -1.
  fireEvent(
    wheel,
    'valueChange',
    (wheel.props.items as { label: string }[]).findIndex(({ label }) => label === name),
  );
  await press(screen.getByRole('button', { name: 'Done' }));
}

const choose = async (organisation: string) =>
  press(await screen.findByRole('button', { name: `Select ${organisation}` }));

async function openMessage(data: Record<string, string>) {
  // Empties the list first, so that the first key below belongs to this message and not to an
  // earlier one.
  shown.clear();
  await showNotification({ title: '', body: '', data });
  await act(async () => pressNotification([...shown.keys()][0] ?? ''));
}

/**
 * A fresh key makes React unmount the old router and mount a new one, so no component state slips
 * through a restart.
 */
let nextKey = 0;

/** The app is closed and opened again: only what is stored outlives that. */
function restart({ store, backend }: Phone) {
  const state = store.getState() as unknown as Record<string, Record<string, unknown>>;
  // Copies a slice whole or just its listed fields. With the fields `a` and `b` listed for a
  // slice, all else in that slice is dropped, as it would be when the app closes.
  const kept = storedRecords.flatMap(({ slices }) =>
    Object.entries(slices).map(([name, part]) => [
      name,
      part === 'whole'
        ? state[name]
        : Object.fromEntries((part as readonly string[]).map((field) => [field, state[name]?.[field]])),
    ]),
  );
  // The backend is carried over, with any roles changed through hold. Callers must go on with the
  // returned phone, because the old one still holds the old store.
  const phone = startPhone({ backend, stored: Object.fromEntries(kept) });
  screen.rerender(
    <Providers phone={phone}>
      <AppRouter key={nextKey++} />
    </Providers>,
  );
  return phone;
}

/** A session has run out, and somebody signs in over it. */
async function signInOver({ store }: Phone, username: string) {
  // Goes to the sign-in page without signing out, so what the previous session left in the store
  // is still there when the next person arrives.
  act(() => navigate(LOGIN_ROUTE));
  await act(async () => void store.dispatch(loginWithPasswordAction({ username, password })));
  // Before the form is registered the value is undefined, which does not pass. This waits for the
  // end of the submission alone; tests wait separately for what the app loads afterwards.
  await waitFor(() => expect(store.getState().form[LOGIN_EMAIL_FORM_NAME]?.isSubmitting).toBe(false));
}

/** Whose pages these are, in which role and organisation, and for whom and where an absence would be entered next. */
async function whereabouts({ store, backend, client }: Phone) {
  await waitFor(() => expect(store.getState().user.userAccess).toBeTruthy());
  const { user, interfaceType, selectedOrgUser } = store.getState().user;
  const nameOf = (orgId: unknown) => backend.district.get('Organization', String(orgId)).name;
  // Parts may be missing. Employees and substitutes have them filtered out, giving 'Grace,
  // Employee', while an administrator's are joined as they are, so a missing organisation would
  // show up as a mismatch.
  const place = [user?.firstName, interfaceType && roleNames[interfaceType], selectedOrgUser?.organization.name];
  // A substitute's answer ends here, without opening an absence.
  if (interfaceType === 'SUBSTITUTE_TYPE') return place.filter(Boolean).join(', ');

  await act(async () => openAbsence(store));
  if (interfaceType === 'ADMIN_TYPE') {
    // The list of those for whom it could be.
    const list = () => [...client.getObservableQueries()].find(({ queryName }) => queryName === 'GetEmployeesForOrg');
    // The variables of this query tell for which organisation the app really asks, which the
    // selection in the store alone would not prove.
    await waitFor(() => expect(list()).toBeTruthy());
    return `${place.join(', ')} > ${nameOf(list()?.variables.orgId)}`;
  }
  await waitFor(() => expect(store.getState().absenceV2).toMatchObject({ type: 'loaded' }));
  const { absenceV2 } = store.getState();
  // The wait above does not narrow the type, so the state is read again and checked once more.
  if (absenceV2?.type !== 'loaded') throw new Error('The form has gone');
  const { employee: own, schoolYearId } = absenceV2.serverData;
  const { firstName, orgId } = backend.district.get('OrgUser', own.id);
  // Name and district come from the backend's record of the employee in the form. The school year
  // must belong to that same district, or the absence would mix two of them.
  expect(backend.district.get('SchoolYear', String(schoolYearId)).orgId).toBe(orgId);
  return `${place.filter(Boolean).join(', ')} > ${firstName}, ${nameOf(orgId)}`;
}

/**
 * In these tests a message with this reason leads to the Employee role, and one with the next
 * reason to Admin.
 */
const denied = '20';
const waits = '21';
const absence = '34';

test('two roles in one district', async () => {
  const { backend, hold } = setUp({ [cedar]: { ...admin, ...employee } });
  let phone: Phone = await openAppAs(grace, { backend });
  const asAdmin = `Grace, Admin, ${cedar} > ${cedar}`;
  const asEmployee = `Grace, Employee > Grace, ${cedar}`;
  expect(await whereabouts(phone)).toBe(asAdmin);
  await openMessage({ NotificationReasonId: denied, ObjectTypeId: absence });
  expect(await whereabouts(phone)).toBe(asEmployee);
  // Without a stored role the app would come up as Admin again, as it did at the first start.
  phone = restart(phone);
  expect(await whereabouts(phone)).toBe(asEmployee);
  await signInOver(phone, grace);
  expect(await whereabouts(phone)).toBe(asEmployee);
  await switchRole('Admin');
  expect(await whereabouts(phone)).toBe(asAdmin);

  // Takes away a role that is not in use, then lets the app find out by coming to the foreground.
  hold({ [cedar]: employee });
  act(() => phone.changeAppState('active'));
  await waitFor(() => expect(phone.store.getState().user.interfaceType).toBe('EMPLOYEE_TYPE'));
  expect(await whereabouts(phone)).toBe(asEmployee);
  expect(screen.queryByRole('button', { name: 'Switch Role', ...hidden })).not.toBeOnTheScreen();
});

test('who has lost every role is told so, until there is one again', async () => {
  const { backend, hold } = setUp({ [cedar]: employee });
  const phone = await openAppAs(grace, { backend });
  // Waits for the user first, so that the roles vanish from a running session and not during the
  // start.
  await waitFor(() => expect(phone.store.getState().user.user).toBeTruthy());
  hold({});
  act(() => phone.changeAppState('active'));
  await screen.findByText('You have no role at the moment');
  hold({ [cedar]: substitute });
  act(() => phone.changeAppState('active'));
  await screen.findByPlaceholderText('Search');
});

// The second row has two offices to choose from, so the test presses Birchwood there; the first
// row must go on without a choice.
test.each([
  ['one role', { [cedar]: employee }, `Grace, Employee > Grace, ${cedar}`],
  ['the office of two districts', { [cedar]: admin, [birch]: admin }, `Grace, Admin, ${birch} > ${birch}`],
])('who gets %s only after the sign-in goes on in it', async (_, roles, expected) => {
  const { backend, hold } = setUp({});
  const phone = await openAppAs(undefined, { backend });
  await signInOver(phone, grace);
  await screen.findByText('You have no role at the moment');
  hold(roles);
  act(() => phone.changeAppState('active'));
  if (birch in roles) await choose(birch);
  // The notice gives way only once a role is set, and whereabouts needs that role to know which
  // form to expect.
  await waitFor(() => expect(phone.store.getState().user.interfaceType).toBeTruthy());
  expect(await whereabouts(phone)).toBe(expected);
});

test('one role in each of two districts', async () => {
  const { backend, hold, idOf } = setUp({ [cedar]: admin, [birch]: employee });
  let phone: Phone = await openAppAs(grace, { backend, organisation: cedar });
  const asAdmin = `Grace, Admin, ${cedar} > ${cedar}`;
  const asEmployee = `Grace, Employee > Grace, ${birch}`;
  expect(await whereabouts(phone)).toBe(asAdmin);
  // The message names the other district, so role and district have to change together.
  await openMessage({ NotificationReasonId: denied, ObjectTypeId: absence, OrgId: idOf(birch) });
  expect(await whereabouts(phone)).toBe(asEmployee);
  phone = restart(phone);
  expect(await whereabouts(phone)).toBe(asEmployee);

  hold({ [cedar]: admin, [birch]: { ...employee, ...substitute } });
  act(() => phone.changeAppState('active'));
  // The link below leads to a substitute's page, so the app must know of the new role before it is
  // opened.
  await waitFor(() => expect(phone.store.getState().user.availableInterfaceTypes).toContain('SUBSTITUTE_TYPE'));
  await act(async () => openLink(`${assignmentWebLink}${backend.find.assignment(grace).id}`));
  expect(await whereabouts(phone)).toBe('Grace, Substitute');

  // The role in use is gone from both districts. After the restart the app must fall back to
  // Admin, and to Cedar, where Grace was administrator before.
  hold({ [cedar]: admin, [birch]: admin });
  phone = restart(phone);
  await waitFor(() => expect(phone.store.getState().user.interfaceType).toBe('ADMIN_TYPE'));
  expect(await whereabouts(phone)).toBe(asAdmin);
});

test('three roles, as an administrator in two districts', async () => {
  const { backend, hold, idOf } = setUp({ [cedar]: { ...admin, ...employee }, [birch]: { ...admin, ...substitute } });
  const phone = await openAppAs(grace, { backend, organisation: cedar });
  const inCedar = `Grace, Admin, ${cedar} > ${cedar}`;
  const inBirch = `Grace, Admin, ${birch} > ${birch}`;
  expect(await whereabouts(phone)).toBe(inCedar);
  // Grace is administrator in both districts, so here the role stays and only the district
  // changes.
  await openMessage({ NotificationReasonId: waits, ObjectTypeId: absence, OrgId: idOf(birch) });
  expect(await whereabouts(phone)).toBe(inBirch);

  await switchRole('Substitute');
  await switchRole('Admin');
  // Coming back to Admin leaves the organisation open. The message answers that by its OrgId, so
  // the chooser must not appear; after the plain switch further down it does, and choose is
  // needed.
  await openMessage({ NotificationReasonId: waits, ObjectTypeId: absence, OrgId: idOf(birch) });
  expect(screen.queryByText('Organizations')).not.toBeOnTheScreen();
  expect(await whereabouts(phone)).toBe(inBirch);
  await switchRole('Substitute');
  await switchRole('Admin');
  await choose(cedar);
  expect(await whereabouts(phone)).toBe(inCedar);
  await signInOver(phone, grace);
  expect(await whereabouts(phone)).toBe(inCedar);

  // The selected office is lost and one other remains, so the app has to move there without
  // asking.
  hold({ [cedar]: employee, [birch]: admin });
  act(() => phone.changeAppState('active'));
  await waitFor(() => expect(phone.store.getState().user.selectedOrgUser?.orgId).toBe(idOf(birch)));
  expect(await whereabouts(phone)).toBe(inBirch);

  act(() => navigate(LOGIN_ROUTE));
  // Pressed on the sign-in page while the session is still Grace's. Alice signs in next, and must
  // land in her own place and not where this message leads.
  await openMessage({ NotificationReasonId: denied, ObjectTypeId: absence, OrgId: idOf(cedar) });
  await signInOver(phone, alice);
  await waitFor(() => expect(phone.store.getState().user.availableAdminOrgUsers).toHaveLength(1));
  expect(await whereabouts(phone)).toBe(`Alice, Admin, ${cedar} > ${cedar}`);
});

test('whoever is employed in two districts enters an absence in the school year of the one that they choose', async () => {
  const { backend, idOf } = setUp({ [cedar]: employee, [birch]: employee });
  const { store } = await openAppAs(grace, { backend });
  // Opening the form waits for the school years, because the one it uses is what this test is
  // about.
  await waitFor(() => expect(store.getState().schoolYears).not.toEqual([]));
  await act(async () => openAbsence(store));
  await press(await screen.findByText(birch));
  // Gives undefined until the form has loaded, so the wait below simply tries again.
  const inUse = () => {
    const { absenceV2: state } = store.getState();
    return state?.type === 'loaded' ? state.serverData : undefined;
  };
  const years = backend.district.where('SchoolYear', { orgId: idOf(birch) }).map(({ id }: { id: string }) => id);
  await waitFor(() => expect(years).toContain(inUse()?.schoolYearId));
});

test('who types an absence is asked before a message takes them to another role, and finds it after a new sign-in', async () => {
  const { backend, idOf } = setUp({ [cedar]: { ...admin, ...employee } });
  const phone = await openAppAs(grace, { backend, role: 'EMPLOYEE_TYPE' });
  // The question is recorded but not answered, so the app stays undecided until the test presses a
  // button itself.
  const asked = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  expect(await whereabouts(phone)).toBe(`Grace, Employee > Grace, ${cedar}`);
  fireEvent.press(await screen.findByText(/^Notes/));
  fireEvent.changeText(await screen.findByLabelText('Notes to administrator'), 'Back tomorrow');
  // The same person signs in again, so the half-written note must survive.
  await signInOver(phone, grace);
  expect(await screen.findByDisplayValue('Back tomorrow')).toBeOnTheScreen();

  // The second press comes while the first question is still open, to show that questions do not
  // pile up.
  for (const _ of ['first press', 'second press']) {
    await openMessage({ NotificationReasonId: waits, ObjectTypeId: absence, OrgId: idOf(cedar) });
  }
  expect(phone.store.getState().user.interfaceType).toBe('EMPLOYEE_TYPE');
  // Android itself puts the second question in the place of the first.
  expect(asked).toHaveBeenCalledTimes(isIos ? 1 : 2);
  // The third argument of Alert.alert is the list of buttons, and the second of them is the one
  // that goes on.
  const [, goOn] = asked.mock.lastCall?.[2] ?? [];
  await act(async () => goOn?.onPress?.());
  expect(await whereabouts(phone)).toBe(`Grace, Admin, ${cedar} > ${cedar}`);
});

test('what somebody types in their profile is there after a new sign-in, and holds up nobody else who signs in', async () => {
  const { backend } = setUp({ [cedar]: { ...admin, ...employee } });
  const phone = await openAppAs(grace, { backend });
  // If the spy of an earlier test is still in place, spyOn returns that one with its calls;
  // mockClear starts the count at zero.
  const asked = jest
    .spyOn(Alert, 'alert')
    .mockClear()
    .mockImplementation(() => {});
  await act(async () => navigate(PROFILE_ROUTE));
  fireEvent.changeText(await screen.findByLabelText('First name'), 'Gracie');
  await signInOver(phone, grace);
  await screen.findByDisplayValue('Gracie');
  await switchRole('Employee');
  // The unsaved name raises one question. Nobody answers it, so the role stays Admin.
  expect(asked).toHaveBeenCalledTimes(1);
  expect(phone.store.getState().user.interfaceType).toBe('ADMIN_TYPE');

  // Were Alice asked about Grace's text, the count would reach two and the unanswered question
  // would hold her up.
  await signInOver(phone, alice);
  await waitFor(() => expect(phone.route()?.name).not.toBe(LOGIN_ROUTE));
  expect(screen.queryByDisplayValue('Gracie')).not.toBeOnTheScreen();
  expect(asked).toHaveBeenCalledTimes(1);
});

test('who signs in again over an ended session still hears what has become of a write', async () => {
  const phone = await openAppAs(tom);
  await act(async () => navigate(PROFILE_ROUTE));
  fireEvent.changeText(await screen.findByLabelText('First name'), 'Thomas');
  const { fetch } = global;
  let refuse = () => {};
  // Keeps the answer to this one write back until refuse is called, and lets all other requests
  // through, so the sign-in can finish in between.
  global.fetch = (address, init) =>
    String(init?.body).includes('"UpdateUser"')
      ? new Promise((resolve) => {
          // The refusal travels in the body of a response with status 200, as GraphQL errors
          // commonly do.
          refuse = () => resolve(Response.json({ errors: [{ message: 'No such name.' }] }));
        })
      : fetch(address, init);
  fireEvent.press(screen.getAllByRole('button', { name: 'Save' }).at(-1) as never);
  await signInOver(phone, tom);
  refuse();
  // Compares the whole list, so a banner that is lost, doubled or joined by another fails the
  // test.
  await waitFor(() => expect(phone.banners).toEqual([['error', 'No such name.', '']]));
});

test('who looks for another organisation and stays in theirs finds what they typed', async () => {
  const { backend } = setUp({ [cedar]: admin, [birch]: admin });
  const { route } = await openAppAs(grace, { backend, organisation: cedar });
  await act(async () => navigate(PROFILE_ROUTE));
  fireEvent.changeText(await screen.findByLabelText('First name'), 'Gracie');
  const page = route()?.name;
  if (isIos) await press(screen.getByRole('button', { name: 'More' }));
  await press(screen.getByRole('button', { name: 'Switch Organization', ...hidden }));
  // Chooses the organisation already in use, which must neither leave the page nor clear the
  // field.
  await choose(cedar);
  expect(route()?.name).toBe(page);
  expect(screen.getByDisplayValue('Gracie')).toBeOnTheScreen();
});

test('who chooses their organisation again finds the list of check-ins, and no longer the person who was open', async () => {
  const { backend } = setUp({ [cedar]: admin, [birch]: admin });
  await openAppAs(grace, { backend, organisation: cedar });
  // Waits for the menu button before navigating, as the pages must be up again after an
  // organisation was chosen.
  const openCheckIns = async () => {
    await screen.findAllByRole('button', { name: isIos ? 'More' : 'Menu' });
    await act(async () => navigate(ADMIN_EMPLOYEE_CHECK_IN_ROUTE));
  };
  await openCheckIns();
  // Opens one person, so that there is a page above the list which the choice has to take away.
  await press(await screen.findByText('Adams, Clara'));
  await screen.findByText('Not Present');
  if (isIos) await press(screen.getByRole('button', { name: 'More' }));
  await press(screen.getByRole('button', { name: 'Switch Organization', ...hidden }));
  await choose(cedar);
  await openCheckIns();
  await screen.findByText('Adams, Clara');
});

test('what somebody types on a page that they owe to a setting is there after a new sign-in', async () => {
  const phone = await openAppAs(tom);
  await press(await screen.findByRole(isIos ? 'tab' : 'button', { name: 'Time clock', ...hidden }));
  await press(await screen.findByRole('button', { name: 'Correct' }));
  const [comment] = await screen.findAllByLabelText('Comment');
  fireEvent.changeText(comment as never, 'The bus was late');
  // Slows the backend down, so that what the page depends on is still on its way when the sign-in
  // ends.
  phone.backend.control({ delay: 100 });
  await signInOver(phone, tom);
  // Does not wait: the text must be there at once, and not merely come back when the answers
  // arrive.
  screen.getByDisplayValue('The bus was late');
});

test('whose session has ended while the app was closed finds the first page read after the sign-in', async () => {
  const backend = startBackend();
  // The same refresh token goes into the credentials and into its own action below, so that the
  // two agree.
  const credentials = { ...staleSession(backend, sara).credentials, refresh_token: 'ended' };
  const phone = await openAppAs(sara, {
    backend,
    before: ({ store }) => {
      store.dispatch(updateAuthCredentialsAction(credentials));
      store.dispatch(updateAuthRefreshTokenAction('ended'));
    },
  });
  // The app must come to the sign-in page by itself; the test has not navigated there.
  await screen.findByPlaceholderText('Email');
  await signInOver(phone, sara);
  await screen.findByPlaceholderText('Search');
  // A read that failed under the ended session has to be repeated, and not left as an error to
  // retry by hand.
  await waitFor(() => expect(screen.queryByText('Try again')).not.toBeOnTheScreen());
});
