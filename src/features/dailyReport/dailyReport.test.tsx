/*
 * Drives the administrator's home page against a test backend and judges it by what is on the
 * screen and by which requests for the report were sent. The tests cover refetching, applying and
 * dropping filters, the summary tiles, a failed load and the change of day. Steps within a test
 * build on each other: request counts and filters carry over, so a step can't be moved or removed
 * alone.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { isIos } from '#/core/platform';
import { goBack } from '#/core/routes/navigationRef';
import { ADMIN_HOME_ROUTE, ADMIN_HOME_TODAY_ROUTE } from '#/core/routes/routeNames';
import type { OrgUser } from '#/core/session/person';
import { selectOrgUserAction } from '#/core/store/actions';
import { pressBack } from '#/device/backButton/index.web';
import { setDate } from '#testing/clock';
import { openPageAs } from '#testing/openPageAs';
import { alice } from '#testing/people';
import { resetAllAdminHomeFilters } from './adminHomeFilters';

// The list draws more rows by itself.
const press = (text: string | RegExp) => fireEvent.press(screen.getByText(text));
const apply = () => press(isIos ? 'Apply' : 'Save');
/**
 * Only the beginning is matched, so whatever follows in the accessible name may vary.
 */
const tile = (name: string) => screen.getByRole('button', { name: new RegExp(`^${name}`) });
/**
 * Throws unless exactly one text in the tile consists of digits alone.
 */
const countIn = (name: string) => Number(within(tile(name)).getByText(/^\d+$/).props.children);

/**
 * The requests are read through a function, so that those sent after the page has opened are seen
 * too.
 */
async function openReport(options?: Parameters<typeof openPageAs>[3]) {
  const page = await openPageAs(alice, ADMIN_HOME_ROUTE, undefined, options);
  return { ...page, asked: () => page.askedFor('GetDailyReport') };
}

async function openFilters() {
  press('Filter');
  await screen.findByText('Filters');
}

test('the report is asked for once, once more on each return, and not while it is under way', async () => {
  const { asked, askedFor, changeAppState, backend } = await openReport();
  const counted = () => askedFor('GetCountOfAbsVacNeedingApproval');
  await screen.findByText('No filters applied');
  expect([asked(), counted()]).toMatchObject([{ length: 1 }, { length: 1 }]);
  await openFilters();
  act(() => goBack());
  await waitFor(() => expect([asked(), counted()]).toMatchObject([{ length: 2 }, { length: 2 }]));
  // The delay keeps the request of the first return pending when the second return comes. The
  // second must not add its own: the count goes from 2 to 3, not to 4.
  backend.control({ delay: 50 });
  act(() => changeAppState('background'));
  act(() => changeAppState('active'));
  act(() => changeAppState('background'));
  act(() => changeAppState('active'));
  await waitFor(() => expect(asked()).toHaveLength(3));
  // waitFor is content as soon as the third request is seen, so a surplus one needs time to turn
  // up before the count is checked again.
  await act(() => new Promise((resolve) => setTimeout(resolve, 150)));
  expect(asked()).toHaveLength(3);
});

test('filters count when they are applied, and are dropped when they are cancelled', async () => {
  const { asked, route, store } = await openReport();
  await screen.findByText('No filters applied');
  const all = countIn('Filled') + countIn('Unfilled');
  // Ends on the filter page with a school chosen but not yet applied, so that each caller can
  // leave the page in its own way.
  const chooseSchool = async () => {
    await openFilters();
    press('Locations');
    fireEvent.press(await screen.findByRole('checkbox', { name: /Sunrise/ }));
    act(() => goBack());
    await screen.findByText('1 selected');
  };
  await chooseSchool();
  // Android has no Cancel to press here: its hardware back button cancels. That differs from
  // goBack() further down, which keeps the edit.
  if (isIos) press('Cancel');
  else act(() => pressBack());
  expect(route()).toBe(ADMIN_HOME_TODAY_ROUTE);
  screen.getByText('No filters applied');

  await chooseSchool();
  // By the way back that neither applies nor cancels, the edit waits.
  act(() => goBack());
  screen.getByText('No filters applied');
  await openFilters();
  screen.getByText('1 selected');
  apply();
  await screen.findByText('1 filter applied');
  expect(asked().at(-1)).toMatchObject({ locationIds: [expect.any(String)], positionTypeIds: [] });
  expect(countIn('Filled') + countIn('Unfilled')).toBeLessThan(all);

  // Kept so that the same organisation can be selected again. The reducer ignores null and an
  // unchanged orgId, so the school filter has to survive this detour.
  const own = store.getState().user.selectedOrgUser;
  act(() => void store.dispatch(selectOrgUserAction(null)));
  // Without an organisation nothing is awaited.
  screen.getByText('No absences found');
  act(() => void store.dispatch(selectOrgUserAction(own)));
  await screen.findByText('1 filter applied');
  // The person ends up in the same organisation, but passing through another one has already
  // emptied the chosen schools and positions.
  act(() => {
    for (const orgUser of [{ orgId: '20000' } as OrgUser, own]) store.dispatch(selectOrgUserAction(orgUser));
  });
  await screen.findByText('No filters applied');
});

test('what the switches leave out is neither listed nor counted', async () => {
  await openReport();
  await screen.findByText('No filters applied');
  const filled = countIn('Filled');
  await openFilters();
  fireEvent(screen.getByLabelText('Absences'), 'valueChange', false);
  apply();
  await screen.findByText('1 filter applied');
  // Vacancies still count towards the tile, so the number is compared with the earlier one and not
  // with zero.
  expect(countIn('Filled')).toBeLessThan(filled);
  await openFilters();
  fireEvent(screen.getByLabelText('Vacancies'), 'valueChange', false);
  apply();
  await screen.findByText('2 filters applied');
  screen.getByText('No absences found');
});

test('a tile lists its group, which counts as a filter until it is reset', async () => {
  await openReport();
  await screen.findByText('No filters applied');
  // The checks right after the press don't wait: a tile takes effect at once, without the filter
  // page or its apply button.
  fireEvent.press(tile('No sub req'));
  screen.getByText('1 filter applied');
  screen.getByText('No absences found');
  expect(screen.queryByText('No sub required assignments')).not.toBeOnTheScreen();
  await openFilters();
  // Reset needs no apply() either; the report is back without filters straight after it.
  press('Reset');
  await screen.findByText('No filters applied');
  expect(screen.queryByText('No absences found')).not.toBeOnTheScreen();
});

test('a report that could not be loaded is no empty one, and its day can still be changed', async () => {
  // Only the report's own request is made to fail, so the approval count beside it still has to
  // load.
  const { asked } = await openReport({ control: { fail: { operation: 'GetDailyReport', text: 'Later, please.' } } });
  await screen.findByText('Later, please.');
  await screen.findByText(/waiting for your approval/);
  expect(screen.queryByText('No absences found')).not.toBeOnTheScreen();
  press('Thu, Mar 5');
  await screen.findByText('No filters applied');
  screen.getByText('Thursday, Mar 5');
  // Exactly two requests, one for each day: the failed one isn't repeated by itself.
  expect(asked().map(({ date }) => date)).toEqual(['2026-03-04', '2026-03-05']);
});

test('the report of today is the new day’s on the next morning, and one that was chosen stays', async () => {
  const { asked, changeAppState, store } = await openReport();
  await screen.findByText('No filters applied');
  // The date changes while the app is in the background, so the new day can be noticed only on the
  // return.
  const sleepUntil = (morning: string) => {
    act(() => changeAppState('background'));
    setDate(new Date(`${morning}T06:30:00`));
    act(() => changeAppState('active'));
  };
  sleepUntil('2026-03-05');
  await waitFor(() => expect(asked()).toHaveLength(2));
  expect(asked()[1]).toMatchObject({ date: '2026-03-05' });
  screen.getByText('Today');

  // March 4 is yesterday by now. It differs from the stored today, March 5, so the reducer leaves
  // it alone when March 6 comes; a date equal to the stored today would have moved on.
  press('Wed, Mar 4');
  await waitFor(() => expect(asked()).toHaveLength(3));
  sleepUntil('2026-03-06');
  // The return asks again even though the chosen day is the same.
  await waitFor(() => expect(asked()).toHaveLength(4));
  screen.getByText('Wednesday, Mar 4');
  expect(asked()[3]).toMatchObject({ date: '2026-03-04' });
  // Resetting computes today afresh, which gives March 6 and not the day on which the test began.
  act(() => void store.dispatch(resetAllAdminHomeFilters()));
  screen.getByText('Today');
  expect(store.getState().adminHomeFilters.filters.DATE).toBe('2026-03-06');

  // The app may stay in front all night, with another page.
  await screen.findByText('No filters applied');
  await openFilters();
  // The app state doesn't change this time: coming back from the filters must be enough to move
  // the report to the new day.
  setDate(new Date('2026-03-07T06:30:00'));
  act(() => goBack());
  await waitFor(() => expect(asked().at(-1)).toMatchObject({ date: '2026-03-07' }));
  screen.getByText('Today');
  // Now the report itself stays in front, and "active" arrives without a "background" before it.
  setDate(new Date('2026-03-08T06:30:00'));
  act(() => changeAppState('active'));
  await waitFor(() => expect(asked().at(-1)).toMatchObject({ date: '2026-03-08' }));
});
