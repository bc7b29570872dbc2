/*
 * Drives the people list and the person page against a simulated backend, through what a user
 * would see and press. A test may start the backend first and alter its records, which has to
 * happen before the page opens and asks for them. It can then make a named operation fail or lose
 * its answer, and read back with `askedFor` the variables that were sent. `openPerson` covers the
 * common way in, from search to press; the tests of `usePeople` and of the absence variables
 * render the hook alone.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { OrgUserRole, PermissionEnum } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT, ADMIN_PEOPLE_ROUTE_ADMIN } from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { alice, tom } from '#testing/people';
import { renderHookAs } from '#testing/renderHookAs';
import type { PersonOptions } from '#testing/startAs';
import { startBackend } from '#testing/startPhone';
import { useEmployeeAbsenceScheduleVariables } from './employee/useGetAllAbsences';
import { usePeople } from './list/usePeople';

const { AdminView, EmployeeView, SubstituteView, AbsVacView, UserResetPassword } = PermissionEnum;

/**
 * Waits for the button and rejects when none or several match. A string has to be the whole
 * accessible name, while a pattern may match a part of it.
 */
const button = (name: RegExp | string) => screen.findByRole('button', { name });

/** Opens the page of somebody whom the list has found. */
async function openPerson(firstName: string, lastName: string, options?: PersonOptions) {
  const phone = await openPageAs(alice, ADMIN_PEOPLE_ROUTE_ADMIN, undefined, options);
  // Searching by last name brings up people who would not be among the first ten rows.
  fireEvent.changeText(await screen.findByRole('searchbox'), lastName);
  // Anchored at the start only, since a row's accessible name may go on after the person's name.
  fireEvent.press(await button(new RegExp(`^${firstName} ${lastName}`)));
  return phone;
}

test('the list grows from its beginning, one answer at a time, and keeps its length for other filters', async () => {
  const { result, askedFor } = await renderHookAs(alice, usePeople);
  const isDone = () => waitFor(() => expect(result.current.query.isDone).toBe(true));
  await isDone();
  // The first call raises the limit from 10 to 20 and leaves the query unfinished, so the second
  // does nothing. The ten old rows stay until the answer is there.
  act(() => result.current.loadMore());
  act(() => result.current.loadMore());
  expect(result.current.people).toHaveLength(10);
  await isDone();
  expect(result.current.people).toHaveLength(20);

  // These add up: the text is typed while the status is still 'all' and the role still
  // Administrator.
  const changes = [
    () => result.current.setStatus('all'),
    () => result.current.setRole(OrgUserRole.Administrator),
    () => result.current.setText('b'),
    () => result.current.setText('be'),
  ];
  for (const change of changes) {
    // Counted before the change, so that the wait is for one new request. Waiting for `isDone`
    // alone could end at once, on the answer before.
    const { length } = askedFor('GetAllPeopleForOrg');
    act(change);
    await waitFor(() => expect(askedFor('GetAllPeopleForOrg')).toHaveLength(length + 1));
    await isDone();
  }
  const asked = askedFor('GetAllPeopleForOrg').map(({ limit, offset, name, role, active }) => ({
    limit,
    offset,
    name,
    role,
    active,
  }));
  // With the status 'all' the hook leaves `active` out, hence undefined. The limit stays at the 20
  // that `loadMore` reached.
  const admins = { limit: 20, offset: 0, name: '', role: ['ADMINISTRATOR'], active: undefined };
  expect(asked).toEqual([
    { limit: 10, offset: 0, name: '', role: [], active: true },
    { limit: 20, offset: 0, name: '', role: [], active: true },
    { ...admins, role: [] },
    admins,
    { ...admins, name: 'b' },
    { ...admins, name: 'be' },
  ]);
});

test('a list that does not come says so', async () => {
  await openPageAs(alice, ADMIN_PEOPLE_ROUTE_ADMIN, undefined, {
    control: { fail: { operation: 'GetAllPeopleForOrg', text: 'Not now.' } },
  });
  // The same page has to recover: after the retry it is the list that must appear, without opening
  // the page anew.
  await screen.findByText('Not now.');
  fireEvent.press(screen.getByText('Try again'));
  await button(/^Clara Adams/);
});

// The last column holds the role tabs expected. With one permitted role of three, iOS still shows
// its selector, which counts the roles held; the Android look counts the visible ones, and one is
// too few for a switch.
test.each<[string, PermissionEnum[], string, string[]]>([
  [
    'all roles',
    [AdminView, EmployeeView, SubstituteView],
    'Access control',
    ['Administrator', 'Employee', 'Substitute'],
  ],
  ['employees', [EmployeeView], 'Comments', isIos ? ['Employee'] : []],
])('who may see %s finds somebody with all of them there', async (_, permissions, title, tabs) => {
  const backend = startBackend();
  const [ingrid] = backend.district.where('OrgUser', { lastName: 'de Groot' });
  // The list first asks for active people, so she has to be active to be found; the inactive band
  // must then stay away.
  ingrid.active = true;
  await openPerson('Ingrid', 'de Groot', { backend, permissions });
  await screen.findByText(title);
  const labels = ['Administrator', 'Employee', 'Substitute'].filter((name) => screen.queryByRole('tab', { name }));
  expect(labels).toEqual(tabs);
  expect(screen.queryByText('This person is currently inactive')).not.toBeOnTheScreen();
});

test('who may not see administrators finds nothing of one but the name', async () => {
  const { askedFor } = await openPerson('Alice', 'Moreno', { permissions: [EmployeeView, SubstituteView] });
  // This text needs a role in the list's row. Without one, the page falls back to 'No records', as
  // the next test expects.
  await screen.findByText('You may not see this person’s details');
  expect(screen.getAllByText('Alice Moreno').length).toBeGreaterThan(0);
  expect(askedFor('GetSubstituteById')).toEqual([]);
});

test('of somebody without a role there is nothing to see, whatever one may', async () => {
  const backend = startBackend();
  // Changed before the list is loaded, so the row handed to the page already comes without the
  // role.
  backend.district.where('OrgUser', { email: tom })[0].isEmployee = false;
  await openPerson('Tom', 'Becker', { backend });
  await screen.findByText('No records');
});

test('without the right to see absences nobody asks for them', async () => {
  const { askedFor } = await openPerson('Tom', 'Becker', { permissions: [EmployeeView] });
  // Waits for a section that does appear; otherwise the checks for absent texts would pass on a
  // page that is still loading.
  await screen.findByText('Comments');
  expect(screen.queryByText('Time off balances')).not.toBeOnTheScreen();
  expect(screen.queryByText('Reset')).not.toBeOnTheScreen();
  expect([...askedFor('GetEmployeeAbsenceSchedule'), ...askedFor('GetAbsenceReasonBalances')]).toEqual([]);
});

test('a person whose page does not come is no person without records', async () => {
  const { backend } = await openPerson('Tom', 'Becker', {
    control: { fail: { operation: 'GetOrgUserById', text: 'Not now.' } },
  });
  await screen.findByText('Not now.');
  // The name comes from the list's row, so it stands even though the person's own request failed.
  expect(screen.getAllByText('Tom Becker').length).toBeGreaterThan(0);
  // Set only once the first error is on screen, so the two failures come one after the other and
  // the page still has to reach its sections.
  backend.control({ fail: { operation: 'GetEmployeeById', text: 'Nor now.' } });
  fireEvent.press(screen.getByText('Try again'));
  await screen.findByText('Comments');
});

test('an absence opens, whichever the form has held', async () => {
  const backend = startBackend();
  const { store, route } = await openPerson('Tom', 'Becker', { backend });
  const [line] = await screen.findAllByText(/#\d+$/);
  // A line that ends in '#481' gives the id '481'.
  const id = String(line?.props.children).split('#')[1];
  fireEvent.press(line as NonNullable<typeof line>);
  await waitFor(() => expect(route()).toBe(ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT));
  // The route changes before the form has its data, so the store needs a wait of its own.
  await waitFor(() => expect(store.getState().absenceV2).toMatchObject({ serverData: { absence: { id } } }));
});

test('a new password is sent for, or the reason why not is said', async () => {
  const { backend, banners, askedFor } = await openPerson('Tom', 'Becker', {
    permissions: [EmployeeView, UserResetPassword],
  });
  // The reset is asked for with the account's `userId`, not with the id of the person's record in
  // the organisation.
  const { userId: id, orgId } = backend.find.member(tom);
  fireEvent.press(await button('Reset'));
  await waitFor(() => expect(banners).toEqual([['success', 'Reset password email has been sent', '']]));
  expect(askedFor('ResetPassword')).toEqual([{ resetPasswordInput: { id, orgId } }]);
  backend.control({ fail: { operation: 'ResetPassword', text: 'No address.' } });
  fireEvent.press(await button('Reset'));
  // Banners pile up over the test; `slice(1)` leaves out the success from before.
  await waitFor(() => expect(banners.slice(1)).toEqual([['error', 'No address.', '']]));
  // A lost answer leaves open whether the email went out, so a warning is expected and neither
  // success nor error.
  backend.control({ lose: { operation: 'ResetPassword' } });
  fireEvent.press(await button('Reset'));
  await waitFor(() => expect(banners.at(-1)).toEqual(['warn', 'The email may have been sent', expect.any(String)]));
});

test('what is missing in a record leaves the page whole', async () => {
  const backend = startBackend();
  const { district } = backend;
  // Changes the backend's own record in place. The empty last name is why this test can't use
  // `openPerson`, which searches by it.
  const member = Object.assign(backend.find.member(tom), { dateOfBirth: null, address1: null, lastName: '' });
  const comment = { employeeId: member.id, payload: 'Has a key.', createdLocal: null, actualUser: null };
  district.add('Comment', comment);
  for (const { id } of district.all('PositionSchedulePeriod'))
    district.get('PositionSchedulePeriod', id).locationId = null;
  await openPageAs(alice, ADMIN_PEOPLE_ROUTE_ADMIN, undefined, { backend, permissions: [EmployeeView, AbsVacView] });
  await button(/^Clara Adams/);
  fireEvent.press(await button(/^Tom/));
  await screen.findByText('Has a key.');
  // In `Information` the capital S belongs to the date of birth. The address reads 'Not
  // specified', which an exact match passes over.
  await screen.findByText('Not Specified');
});

test('in the first year of a district all absences are those since its first day', async () => {
  const backend = startBackend();
  // The dates are strings that sort in order of time, so `years[0]` is the oldest year.
  const years = backend.district.all('SchoolYear').sort((a, b) => a.startDate.localeCompare(b.startDate));
  const [current] = years.filter(({ isCurrentSchoolYear }) => isCurrentSchoolYear);
  // Renders the hook anew at each call, so the second reading sees the years that were removed in
  // between.
  const open = async () =>
    (await renderHookAs(alice, () => useEmployeeAbsenceScheduleVariables({ employeeId: '1' }), { backend })).result
      .current;
  const span = { employeeId: '1', toDate: current.endDate, showDenied: false };
  expect(await open()).toEqual({ ...span, fromDate: years[0].endDate });
  // Takes away the years that ended before the current one began. With no earlier year left, the
  // span has to start with the current year instead of at the end of the oldest.
  for (const { id, endDate } of years) if (endDate < current.startDate) backend.district.remove('SchoolYear', id);
  expect(await open()).toEqual({ ...span, fromDate: current.startDate });
});
