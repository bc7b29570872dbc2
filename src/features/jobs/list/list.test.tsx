import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AppState, type AppStateStatus, ScrollView } from 'react-native';
import { isIos } from '#/core/platform';
import { goBack } from '#/core/routes/navigationRef';
import { AVAIL_JOB_LIST_ROUTE, AVAIL_JOB_ROUTE } from '#/core/routes/routeNames';
import type { OrgUser } from '#/core/session/user';
import { selectOrgUserAction } from '#/core/store/actions';
import { pressBack } from '#/device/backButton/index.web';
import { DropDownHolder } from '#/ui/notify';
import { openPages } from '../openPages';
import { JobsScreen } from './JobsScreen';

jest.setTimeout(20_000);

const alert = jest.fn();
const appStateListeners = new Set<(state: AppStateStatus) => void>();
beforeEach(() => {
  // The list draws more rows by itself.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  alert.mockClear();
  DropDownHolder.setDropDown({ alert });
  appStateListeners.clear();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    appStateListeners.add(listener);
    return { remove: () => appStateListeners.delete(listener) };
  });
});

const press = (text: string) => fireEvent.press(screen.getByText(text));
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Search'), text);
const priya = /Priya Baker/;

/** Leaves one job in the list. */
async function findPriya() {
  await screen.findByText('No filters applied');
  type('priya');
  await waitFor(() => expect(screen.getAllByText(/Teacher|teacher/)).toHaveLength(1));
  screen.getByText(priya);
}

/** By a swipe, or from the menu of the row. */
function choose(action: string) {
  fireEvent.press(screen.getByRole('button', { name: isIos ? 'Show actions' : 'More options' }));
  press(action);
}

test('a dismissed job is gone at once, stands among the dismissed ones, and comes back from there', async () => {
  const { backend, askedFor, route } = openPages(<JobsScreen />);
  await findPriya();
  choose('Dismiss');
  expect(screen.queryByText(priya)).toBeNull();
  await waitFor(() => expect(askedFor('SubJobSearch')).toHaveLength(2));
  const [{ vacancyRejection }] = askedFor('DismissVacancy') as [{ vacancyRejection: Record<string, string> }];
  const { orgId } = backend.district.get('Vacancy', vacancyRejection.vacancyId);
  expect(backend.district.get('OrgUser', vacancyRejection.employeeId)).toMatchObject({ orgId });

  press('Filter');
  fireEvent(await screen.findByLabelText('Dismissed'), 'valueChange', true);
  press('Apply');
  await screen.findByText('1 filter applied');
  await screen.findByText(priya);
  choose('Undo');
  expect(screen.queryByText(priya)).toBeNull();
  await waitFor(() => expect(askedFor('SubJobSearch')).toHaveLength(4));

  press('Filter');
  await screen.findByText('Filters');
  press('Reset');
  fireEvent.press(await screen.findByText(priya));
  expect(route()).toBe(AVAIL_JOB_ROUTE);
  const { vacancyId } = vacancyRejection;
  await waitFor(() => expect(askedFor('GetVacancyByIdForSub')).toEqual([{ vacancyId }]));
});

test.each([
  ['Dismiss', 'DismissVacancy'],
  ['Undo', 'UndoRejectVacancy'],
])('a job stays where it was when the server refuses "%s"', async (action, operation) => {
  const { backend, store } = openPages(<JobsScreen />);
  await findPriya();
  if (action === 'Undo') {
    choose('Dismiss');
    press('Filter');
    fireEvent(await screen.findByLabelText('Dismissed'), 'valueChange', true);
    press('Apply');
    await screen.findByText(priya);
  }
  backend.control({ fail: { operation, text: 'Too late.' } });
  choose(action);
  expect(screen.queryByText(priya)).toBeNull();
  await screen.findByText(priya);
  expect(alert).toHaveBeenCalledWith('error', 'Too late.', '');
  expect(store.getState().availJobFilters.dismissedVacancies).toHaveLength(action === 'Undo' ? 1 : 0);
});

test('what a search finds begins at the top, however far the list was scrolled', async () => {
  openPages(<JobsScreen />);
  await screen.findByText('No filters applied');
  const { scrollTo } = screen.UNSAFE_getByType(ScrollView).instance;
  scrollTo.mockClear();
  await findPriya();
  expect(scrollTo).toHaveBeenCalledWith(expect.objectContaining({ y: 0 }));
});

test('a list that could not be loaded is no empty one', async () => {
  openPages(<JobsScreen />, { control: { fail: { operation: 'SubJobSearch' } } });
  fireEvent.press(await screen.findByText('Try again'));
  expect(screen.queryByText('No assignments available')).toBeNull();
  await findPriya();
  type('nobody');
  await screen.findByText('No assignments available');
});

test('filters are edited on a copy, which counts when it is applied, and schools go with their organisation', async () => {
  const { askedFor, route, store } = openPages(<JobsScreen />);
  await screen.findByText('No filters applied');
  const chooseSchool = async () => {
    press('Filter');
    // Of schools and of districts.
    expect(await screen.findAllByText('All')).toHaveLength(2);
    press('Schools');
    fireEvent.press(await screen.findByRole('checkbox', { name: /Sunrise/ }));
    act(() => goBack());
    await screen.findByText('1 selected');
  };
  await chooseSchool();
  if (isIos) press('Cancel');
  else act(() => pressBack());
  expect(route()).toBe(AVAIL_JOB_LIST_ROUTE);
  screen.getByText('No filters applied');

  await chooseSchool();
  press('Apply');
  await screen.findByText('1 filter applied');
  await waitFor(() => expect(askedFor('SubJobSearch')).toHaveLength(2));
  expect(askedFor('SubJobSearch')[1]).toMatchObject({ locationIds: [expect.any(String)] });

  act(() => void store.dispatch(selectOrgUserAction({ orgId: '20000' } as OrgUser)));
  await screen.findByText('No filters applied');
});

test('back in the foreground, the list is searched anew and for everything', async () => {
  const { askedFor } = openPages(<JobsScreen />);
  await findPriya();
  act(() => {
    for (const listener of [...appStateListeners]) listener('active');
  });
  expect(screen.getByLabelText('Search')).toHaveDisplayValue('');
  await waitFor(() => expect(askedFor('SubJobSearch')).toHaveLength(2));
});
