import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { isIos } from '#/core/platform';
import { goBack, navigate } from '#/core/routes/navigationRef';
import { ASSIGNMENTS_ROUTE, AVAIL_JOB_LIST_ROUTE, AVAIL_JOB_ROUTE, MY_BARCODE_ROUTE } from '#/core/routes/routeNames';
import type { OrgUser } from '#/core/session/person';
import { selectOrgUserAction } from '#/core/store/actions';
import { nextFrame } from '#/core/utils/nextFrame';
import { pressBack } from '#/device/backButton/index.web';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import { startBackend } from '#testing/startPhone';

// The list draws more rows by itself.
const press = (text: string) => fireEvent.press(screen.getByText(text));
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Search'), text);

// Each stand-in server of a day has the same records.
const { find } = startBackend();
/**
 * The name is looked up in the records instead of being written out, so the tests keep working
 * when the records change.
 */
const { firstName, lastName } = find.absentColleague(find.openJob(sara));
/**
 * An expression also matches inside a longer text, where a plain string would have to equal all of
 * it.
 */
const colleague = new RegExp(`${firstName} ${lastName}`);

/** Leaves one job in the list. */
async function findColleague() {
  // Works only while no filter is applied, as it waits for this text before typing.
  await screen.findByText('No filters applied');
  type(lastName.toLowerCase());
  // Rows are counted by a word in them. Waiting for exactly one shows that the search has taken
  // effect; the next line then makes sure that it is the right one.
  await waitFor(() => expect(screen.queryAllByText(/Teacher|teacher/).length).toBe(1));
  screen.getByText(colleague);
}

/** By a swipe, or from the menu of the row. */
function choose(action: string) {
  // getByRole throws when several rows have such a button, so the list must be down to one job
  // first.
  fireEvent.press(screen.getByRole('button', { name: isIos ? 'Show actions' : 'More options' }));
  press(action);
}

test('a dismissed job is gone at once, stands among the dismissed ones, and comes back from there', async () => {
  const { backend, askedFor, route } = await openPageAs(sara, ASSIGNMENTS_ROUTE);
  await findColleague();
  choose('Dismiss');
  // Checked without waiting: the row has to go before the server has answered.
  expect(screen.queryByText(colleague)).not.toBeOnTheScreen();
  await waitFor(() => expect(askedFor('SubJobSearch')).toHaveLength(2));
  const [{ vacancyRejection }] = askedFor('DismissVacancy') as [{ vacancyRejection: Record<string, string> }];
  // A person has a separate employee id in each district, so the id sent must belong to the
  // district of the vacancy.
  const { orgId } = backend.district.get('Vacancy', vacancyRejection.vacancyId);
  expect(backend.district.get('OrgUser', vacancyRejection.employeeId)).toMatchObject({ orgId });

  press('Filter');
  fireEvent(await screen.findByLabelText('Dismissed'), 'valueChange', true);
  press('Apply');
  await screen.findByText('1 filter applied');
  await screen.findByText(colleague);
  choose('Undo');
  expect(screen.queryByText(colleague)).not.toBeOnTheScreen();
  // Four searches by now: on opening, after the dismissal, after applying the filter and after the
  // undo.
  await waitFor(() => expect(askedFor('SubJobSearch')).toHaveLength(4));

  press('Filter');
  await screen.findByText('Filters');
  // Reset applies the defaults and leaves the page by itself, so no press on Apply follows.
  press('Reset');
  fireEvent.press(await screen.findByText(colleague));
  expect(route()).toBe(AVAIL_JOB_ROUTE);
  const { vacancyId } = vacancyRejection;
  await waitFor(() => expect(askedFor('GetVacancyByIdForSub')).toEqual([{ vacancyId }]));
});

test.each([
  ['Dismiss', 'DismissVacancy'],
  ['Undo', 'UndoRejectVacancy'],
])('a job stays where it was when the server refuses "%s"', async (action, operation) => {
  const { backend, banners, store } = await openPageAs(sara, ASSIGNMENTS_ROUTE);
  await findColleague();
  // Undo needs a job that is already dismissed. This is done before the failure is set up, so that
  // only the action under test is refused.
  if (action === 'Undo') {
    choose('Dismiss');
    press('Filter');
    fireEvent(await screen.findByLabelText('Dismissed'), 'valueChange', true);
    press('Apply');
    await screen.findByText(colleague);
  }
  backend.control({ fail: { operation, text: 'Too late.' } });
  choose(action);
  // The row goes at once here too, and returns only when the refusal arrives.
  expect(screen.queryByText(colleague)).not.toBeOnTheScreen();
  await screen.findByText(colleague);
  expect(banners).toContainEqual(['error', 'Too late.', '']);
  // The store has to be back at its earlier state: a refused undo leaves the one dismissed vacancy
  // in it, a refused dismissal leaves none.
  expect(store.getState().availJobFilters.dismissedVacancies).toHaveLength(action === 'Undo' ? 1 : 0);
});

test('what was carried out is no failure, although the answer got lost', async () => {
  const { askedFor, backend, banners } = await openPageAs(sara, ASSIGNMENTS_ROUTE);
  await findColleague();
  // Unlike a refusal, the action does take effect on the server, and only its answer is lost. The
  // list must therefore keep the change and show no error.
  backend.control({ lose: { operation: 'DismissVacancy' } });
  choose('Dismiss');
  await waitFor(() => expect(askedFor('SubJobSearch')).toHaveLength(2));
  expect(screen.queryByText(colleague)).not.toBeOnTheScreen();

  press('Filter');
  fireEvent(await screen.findByLabelText('Dismissed'), 'valueChange', true);
  press('Apply');
  await screen.findByText(colleague);
  backend.control({ lose: { operation: 'UndoRejectVacancy' } });
  choose('Undo');
  await waitFor(() => expect(askedFor('SubJobSearch')).toHaveLength(4));
  // Lets pending promises and updates finish; otherwise a row or banner that came late would
  // escape the two checks below.
  await act(async () => {});
  expect(screen.queryByText(colleague)).not.toBeOnTheScreen();
  expect(banners).toEqual([]);
});

test('what a search finds begins at the top, however far the list was scrolled', async () => {
  await openPageAs(sara, ASSIGNMENTS_ROUTE);
  await screen.findByText('No filters applied');
  const { scrollTo } = screen.UNSAFE_getByType(ScrollView).instance;
  // Forgets the calls made while the page opened, so that the check below sees only what the
  // search caused.
  scrollTo.mockClear();
  await findColleague();
  expect(scrollTo).toHaveBeenCalledWith(expect.objectContaining({ y: 0 }));
});

test('a list that could not be loaded is no empty one', async () => {
  // The failure is passed in on opening because the first search starts before the test could set
  // it.
  await openPageAs(sara, ASSIGNMENTS_ROUTE, undefined, { control: { fail: { operation: 'SubJobSearch' } } });
  fireEvent.press(await screen.findByText('Try again'));
  expect(screen.queryByText('No assignments available')).not.toBeOnTheScreen();
  await findColleague();
  // The counterpart: when the list has loaded and nothing matches, the text for an empty list does
  // appear.
  type('nobody');
  await screen.findByText('No assignments available');
});

test('filters are edited on a copy, which counts when it is applied, and schools go with their organisation', async () => {
  const { askedFor, route, store } = await openPageAs(sara, ASSIGNMENTS_ROUTE);
  await screen.findByText('No filters applied');
  // Ticks one school and ends on the filter page, with nothing applied yet. It expects 'All' twice
  // at the start, so its second call also proves that cancelling cleared the first tick.
  const chooseSchool = async () => {
    press('Filter');
    // Of schools and of districts.
    expect((await screen.findAllByText('All')).length).toBe(2);
    press('Schools');
    fireEvent.press(await screen.findByRole('checkbox', { name: /Sunrise/ }));
    act(() => goBack());
    await screen.findByText('1 selected');
  };
  await chooseSchool();
  // iOS has a cancel button on the page, Android uses the back button; both have to discard the
  // edits.
  if (isIos) press('Cancel');
  else act(() => pressBack());
  expect(route()).toBe(AVAIL_JOB_LIST_ROUTE);
  screen.getByText('No filters applied');

  await chooseSchool();
  press('Apply');
  await screen.findByText('1 filter applied');
  await waitFor(() => expect(askedFor('SubJobSearch')).toHaveLength(2));
  // The first search was made on opening; the second must carry the one ticked school.
  expect(askedFor('SubJobSearch')[1]).toMatchObject({ locationIds: [expect.any(String)] });

  // The chosen school belongs to the former organisation, so selecting another one has to clear
  // the filter.
  act(() => void store.dispatch(selectOrgUserAction({ orgId: '20000' } as OrgUser)));
  await screen.findByText('No filters applied');
});

test('after a visit to another app the list is searched anew and for everything, as soon as it is in front', async () => {
  const { askedFor, changeAppState } = await openPageAs(sara, ASSIGNMENTS_ROUTE);
  await findColleague();
  // Background and active are separate steps, so that the app reacts to each, and the frame
  // awaited afterwards gives the list time to start its search.
  const visitOtherApp = async () => {
    act(() => changeAppState('background'));
    act(() => changeAppState('active'));
    await act(nextFrame);
  };
  await visitOtherApp();
  expect(screen.getByLabelText('Search')).toHaveDisplayValue('');
  expect(askedFor('SubJobSearch')).toHaveLength(2);

  act(() => navigate(MY_BARCODE_ROUTE));
  await visitOtherApp();
  // Another page is in front, so the count stays at two; the search is made up for on going back,
  // which makes it three.
  expect(askedFor('SubJobSearch')).toHaveLength(2);
  await act(async () => goBack());
  expect(askedFor('SubJobSearch')).toHaveLength(3);
  // What was only pulled down over the app is no other one.
  act(() => changeAppState('inactive'));
  act(() => changeAppState('active'));
  await act(nextFrame);
  expect(askedFor('SubJobSearch')).toHaveLength(3);
});
