/*
 * These tests check how a substitute's pools, info profiles, assignments and open jobs reach the
 * screen. The first two feed hand-made data straight to a component and to a plain function. The
 * others open the people pages as an administrator against a test backend, whose control sets
 * which operation fails or how long answers take, so that states before an answer can be observed.
 * The two page tests share openFromTab, which gets past one failure by a retry before it hands
 * over the phone.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import {
  ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT,
  ADMIN_PEOPLE_ROUTE_ADMIN,
  PERSON_SUB_ALL_ASSIGNMENTS,
  PERSON_SUB_AVAILABLE_ASSIGNMENTS,
} from '#/core/routes/routeNames';
import { setSchoolYearsAction } from '#/core/store/actions';
import { openPageAs } from '#testing/openPageAs';
import { alice, sara } from '#testing/people';
import type { PersonOptions } from '#testing/startAs';
import { startBackend } from '#testing/startPhone';
import { SubstitutePools } from './SubstitutePools';
import { describeProfiles } from './useGetProfileForSubstitute';

/**
 * The pattern needs at least one character, so empty texts are left out. The rest come in render
 * order, which lets a test compare headings and entries as one sequence.
 */
const textsOf = () => screen.getAllByText(/./).map(({ props }) => props.children);

test('pools name groups before schools, and automatic assignment only where there is some', () => {
  const named = (...names: string[]) => names.map((name) => ({ id: name, name }));
  // Position types and the blocked lists are missing here on purpose of the expectation: each
  // missing or empty list has to read "Not defined". The null employee has no text of its own in
  // the expected sequence.
  const pools = {
    favoriteForEmployees: [{ id: '1', firstName: 'Tom', lastName: 'Becker' }, null],
    favoriteForLocations: named('Oak Street School'),
    favoriteForLocationGroups: named('Elementary schools'),
    autoAssignToLocations: named(),
  };
  const { rerender } = render(<SubstitutePools substitutePoolMembership={pools as never} />);
  const none = 'Not defined';
  const blocked = ['Blocked by', 'Employees', none, 'Position Types', none, 'Locations', none];
  const favourite = ['Favorite for', 'Employees', 'Tom Becker', 'Position Types', none, 'Locations'];
  // The fixture gives the school before the group, so this order proves that the component puts
  // groups first. The suffix tells a group from a school.
  const schools = ['Elementary schools (Group)', 'Oak Street School'];
  expect(textsOf()).toEqual(['Substitute pools', ...favourite, ...schools, ...blocked]);

  const automatic = { ...pools, autoAssignToLocations: named('Riverside School') };
  rerender(<SubstitutePools substitutePoolMembership={automatic as never} />);
  // The section for automatic assignment comes last and adds three texts: its heading, one label
  // and one school. In the first render the list was empty, and the full comparison above has no
  // such heading.
  expect(textsOf().slice(-3)).toEqual(['Auto-assigned to', 'Locations', 'Riverside School']);
});

test('a school where somebody works in two positions tells its substitutes once', () => {
  const [oak, river] = ['Oak Street School', 'Riverside School'].map((name) => ({ id: name, name, infoProfile: null }));
  // Flattened, this gives Riverside, null, Oak Street, Riverside. The null position and the null
  // locations add nothing, the null school is passed over, and the second Riverside is dropped
  // because its id was seen, which leaves Riverside and then Oak Street.
  const currentPositions = [{ locations: [river, null] }, null, { locations: [oak, river] }, { locations: null }];
  const { locationInfoProfiles, employeeInfoProfile } = describeProfiles({
    firstName: 'Tom',
    currentPositions,
    infoProfile: { infoProfileFaqs: [null, { question: 'Who?', answer: null }] },
  } as never);
  expect(locationInfoProfiles.map(({ locationName }) => locationName)).toEqual([
    'Riverside School',
    'Oak Street School',
  ]);
  // A null question entry disappears, while an entry with only its answer missing stays and gets
  // an empty text.
  expect(employeeInfoProfile.infoProfileFaqs).toEqual([{ question: 'Who?', answer: '' }]);
});

/** A page that a substitute's tab leads to. */
async function openFromTab(screenName: typeof PERSON_SUB_ALL_ASSIGNMENTS | typeof PERSON_SUB_AVAILABLE_ASSIGNMENTS) {
  const backend = startBackend();
  const { id: orgUserId, userId } = backend.find.member(sara);
  // With initial set to false, React Navigation keeps the stack's own first screen beneath this
  // one instead of making this one the root.
  const inside = { screen: screenName, params: { userId, orgUserId }, initial: false } as const;
  // The text of the route name decides which operation fails, so it has to contain ALL for the one
  // page and not for the other. The failure isn't marked as lasting, and the tests rely on the
  // retry below succeeding.
  const control = { fail: { operation: /ALL/.test(screenName) ? 'GetUpcomingAssignments' : 'SubJobSearch' } };
  const phone = await openPageAs(alice, ADMIN_PEOPLE_ROUTE_ADMIN, inside, { backend, control });
  fireEvent.press(await screen.findByText('Try again'));
  return phone;
}

test('what a substitute’s tab is sure to have stands there at once, and says nothing that isn’t known', async () => {
  const { backend } = await openPageAs(alice, ADMIN_PEOPLE_ROUTE_ADMIN);
  fireEvent.changeText(await screen.findByRole('searchbox'), 'Lindgren');
  const row = await screen.findByRole('button', { name: /^Sara Lindgren/ });
  // The delay starts only after the row was found, so the list of people loads at full speed and
  // just the answers for the opened person are held back.
  backend.control({ delay: 200 });
  fireEvent.press(row);
  for (const title of ['Comments', 'Pay information', 'Available Assignments']) await screen.findByText(title);
  expect(screen.getAllByText('Loading…').length).toBe(3);
  // Each of these texts would claim to know an answer while all three sections are still loading.
  expect(screen.queryByText(/^(No records|None Selected|All)$/)).not.toBeOnTheScreen();
  backend.control({ delay: 0 });
  await screen.findByText('Daily rate');
});

test('without the school years nobody says that a substitute has no assignments', async () => {
  const backend = startBackend();
  const { id: orgUserId, userId } = backend.find.member(sara);
  const inside = { screen: PERSON_SUB_ALL_ASSIGNMENTS, params: { userId, orgUserId }, initial: false } as const;
  const control = { fail: { operation: 'GetAllSchoolYears', isLasting: true, text: 'Not now.' } };
  // Emptying both the store's school years and the client's cache leaves no year to take dates
  // from. The years then have to be asked for, and that request keeps failing.
  const before: PersonOptions['before'] = ({ store, client }) => {
    store.dispatch(setSchoolYearsAction([]));
    void client.cache.reset();
  };
  await openPageAs(alice, ADMIN_PEOPLE_ROUTE_ADMIN, inside, { backend, control, before });
  // The message belongs to the school years' query, which useGetAllAssignments hands on while its
  // own query is skipped.
  await screen.findByText('Not now.');
  expect(screen.queryByText('No records')).not.toBeOnTheScreen();
});

test('a substitute’s assignment opens its absence', async () => {
  const { store, route } = await openFromTab(PERSON_SUB_ALL_ASSIGNMENTS);
  await screen.findAllByText("Sara Lindgren's Schedule");
  // Only a plain number such as #12 matches. A vacancy's #V12 doesn't, so the row that is pressed
  // belongs to an absence.
  const [number] = await screen.findAllByText(/^#\d+$/);
  // Children may be one string or several pieces: "#12" and ["#", 12] both come out as "12".
  const id = String(number?.props.children).replace(/\D/g, '');
  fireEvent.press(number as NonNullable<typeof number>);
  await waitFor(() => expect(route()).toBe(ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT));
  // The route can change before the absence has loaded, so the store gets a wait of its own.
  await waitFor(() => expect(store.getState().absenceV2).toMatchObject({ serverData: { absence: { id } } }));
});

test('the jobs for a substitute are those that they are offered', async () => {
  const { askedFor, backend } = await openFromTab(PERSON_SUB_AVAILABLE_ASSIGNMENTS);
  await screen.findAllByText('Available assignments for Sara Lindgren');
  await screen.findAllByText(/Tom Becker/);
  // The last request is the one that counts, since the first was made to fail. It must carry the
  // account's id, not the id of the membership in the organisation.
  expect(askedFor('SubJobSearch').at(-1)).toMatchObject({ id: backend.find.member(sara).userId, limit: 100 });
  expect(screen.queryByText(/#\d/)).not.toBeOnTheScreen();
});
