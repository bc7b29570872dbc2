/*
 * Runs the school preference pages against a simulated backend and looks at them as a user would,
 * by button names and texts. The cases cover quick marking, refused and lost answers, a failed
 * load and the removal of groups. Most follow a press through useChangeMarks and createSchoolMarks
 * to the rows and the requests sent.
 */
import { fireEvent, screen, waitForElementToBeRemoved } from '@testing-library/react-native';
import { SCHOOL_PREFERENCES, SCHOOL_PREFERENCES_ADD } from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import { startBackend } from '#testing/startPhone';

type Options = Parameters<typeof openPageAs>[3];

// The list draws more rows by itself.
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const openList = (options?: Options) => openPageAs(sara, SCHOOL_PREFERENCES, undefined, options);

/** The schools that can become favourites, for somebody who works in one district only. */
async function openAdd() {
  // The membership is changed before the page opens, since the page reads it from this backend.
  const backend = startBackend();
  backend.find.member(sara, 'Birchwood Community Schools').isReplacementEmployee = false;
  const params = { screen: SCHOOL_PREFERENCES_ADD, params: { status: 'favorites' } } as const;
  const phone = await openPageAs(sara, SCHOOL_PREFERENCES, params, { backend });
  await screen.findByRole('button', { name: 'Add Sunrise School' });
  return { ...phone, member: backend.find.member(sara) };
}

test('quick marks show at once, and the lists are read again once for them all', async () => {
  const { askedFor, backend, member } = await openAdd();
  // Opening the page has asked already, so only the difference counts.
  const asked = askedFor('GetSubPreferences').length;
  // Two schools and one group. The second press on each meets a mark already made and must send
  // nothing, hence two school requests and one group request below.
  for (const name of ['Sunrise School', 'Maple Grove School', 'Middle and high schools']) {
    press(`Add ${name}`);
    press(`Added ${name}`);
  }
  // This school wasn't pressed: it shows as added because the change of its group holds a key for
  // each of its schools.
  screen.getByRole('button', { name: 'Added Lakeview Middle School' });
  // Rows leave only after the pause of one second and the new reading of the lists.
  await waitForElementToBeRemoved(() => screen.queryByText('Sunrise School'));
  expect(screen.queryByText('Lakeview Middle School')).not.toBeOnTheScreen();
  expect(askedFor('GetSubPreferences')).toHaveLength(asked + 1);
  expect(askedFor('AddOrChangeSubLocationPreference')).toHaveLength(2);
  expect(askedFor('AddOrChangeSubLocationGroupPreference')).toMatchObject([{ orgUserId: member.id }]);
  const [sunrise] = backend.district.where('Location', { name: 'Sunrise School' });
  const own = { orgUserId: member.id, locationId: sunrise.id };
  expect(backend.district.where('SubstituteLocationPreference', own)).toMatchObject([{ preferenceId: 'FAVORITE' }]);
});

test('a refused mark is taken back and said, one whose answer got lost stands', async () => {
  const { backend, banners } = await openAdd();
  backend.control({ fail: { operation: 'AddOrChangeSubLocationPreference', text: 'Not this one.' } });
  press('Add Sunrise School');
  await screen.findByRole('button', { name: 'Add Sunrise School' });
  expect(banners).toEqual([['error', 'Not this one.', '']]);

  // Now the change is carried out but its answer is lost. Asking for the preferences shows that it
  // took hold, so no second banner comes.
  backend.control({ lose: { operation: 'AddOrChangeSubLocationPreference' } });
  press('Add Sunrise School');
  await waitForElementToBeRemoved(() => screen.queryByText('Sunrise School'));
  expect(banners).toHaveLength(1);
});

test('a list that could not be loaded is no empty one', async () => {
  await openList({ control: { fail: { operation: 'GetLocationGroups' } } });
  fireEvent.press(await screen.findByText('Try again'));
  await screen.findByText('Riverside School');
  expect(screen.queryByText('No Favorite Schools')).not.toBeOnTheScreen();
});

test('a group is removed, and the last one leaves an empty list', async () => {
  await openList();
  await screen.findByText('Riverside School');
  press('Edit');
  // Gathered before the first press, so that rows changing meanwhile don't alter what the loop
  // goes through.
  const groups = screen.getAllByRole('button', { name: 'Remove Elementary schools' });
  for (const group of groups) fireEvent.press(group);
  await screen.findByText('No Favorite Schools');
});
