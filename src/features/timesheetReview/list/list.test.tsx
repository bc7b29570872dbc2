/*
 * Runs the administrator's timesheet list against a simulated backend. The tests cover which pay
 * period is chosen at the start, what shows when there is none, how a search is sent, and that
 * changed hours appear on return. Each test starts its own backend and changes its data before or
 * after opening the page, so none depends on what another left behind.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { goBack } from '#/core/routes/navigationRef';
import { ADMIN_TIMESHEETS_V2, ADMIN_TIMESHEETS_V2_VIEW_SCREEN } from '#/core/routes/routeNames';
import { forgetPayPeriods } from '#testing/forgetPayPeriods';
import { openPageAs } from '#testing/openPageAs';
import { alice } from '#testing/people';
import { type Backend, startBackend } from '#testing/startPhone';

const findButton = (name: string | RegExp) => screen.findByRole('button', { name });
const press = async (name: string | RegExp) => fireEvent.press(await findButton(name));
const openList = (backend: Backend, date?: Date) =>
  openPageAs(alice, ADMIN_TIMESHEETS_V2, undefined, { backend, date });

// Each row holds the end of the title, the day, a change to the backend and the period expected.
// In the second row all periods from 2025-06-29 on are gone, so useFirstChoice finds the current
// year empty, moves on to the year before and takes its newest one, Jun 22 - Jul 5.
test.each<[string, string, (backend: Backend) => void, string]>([
  ['the newest period, though another begins tomorrow', '2026-03-14', () => {}, 'Mar 1 - Mar 14'],
  [
    'the last period of the year before, when this one has none yet',
    '2026-03-04',
    (backend) => forgetPayPeriods(backend, ({ startDate }) => startDate >= '2025-06-29'),
    'Jun 22 - Jul 5',
  ],
  [
    'the newest period without a current school year',
    '2026-03-04',
    ({ district }) => {
      // With no current year left, orderYears goes by start date alone, and the newest year that
      // has begun comes first.
      for (const year of district.where('SchoolYear', {})) year.isCurrentSchoolYear = false;
    },
    'Mar 1 - Mar 14',
  ],
])('the list opens with %s', async (_, day, prepare, period) => {
  // Without an offset this is read as local time, and noon keeps it well away from either
  // midnight.
  const date = new Date(`${day}T12:00`);
  const backend = startBackend(date);
  prepare(backend);
  await openList(backend, date);
  await screen.findByText(period);
  // Rows are asked for only once a period is chosen, so a row proves more than the label does.
  await findButton(/^Tom Becker/);
});

test('without any pay period the list says so', async () => {
  const backend = startBackend();
  forgetPayPeriods(backend, () => true);
  await openList(backend);
  await screen.findByText('No pay period has begun yet');
});

test('a search asks once, when the typing pauses, and goes with whoever leaves before', async () => {
  const { askedFor, store } = await openList(startBackend());
  await findButton(/^Tom Becker/);
  const field = screen.getByRole('searchbox');
  for (const text of ['J', 'Je', 'Jen']) fireEvent.changeText(field, text);
  await findButton(/^Karen Jenkins/);
  // His name does not match "Jen", so his row leaving shows that the narrowed answer has arrived.
  await waitFor(() => expect(screen.queryByRole('button', { name: /^Tom Becker/ })).not.toBeOnTheScreen());
  await findButton(/^Karen Jenkins/);
  // The first request is the one on opening, without a name. A single "Jen" after it shows that
  // "J" and "Je" were never sent.
  expect(askedFor('GetEfficientPagedTimeSheetList').map(({ name }) => name)).toEqual([undefined, 'Jen']);

  fireEvent.changeText(field, 'Novak');
  // Pressed without waiting for the pause, so the text has to be stored by onFiltersPress.
  await press(/^Filter/);
  expect(store.getState().adminTimesheetsV2List).toMatchObject({ type: 'filters', originalInfo: { name: 'Novak' } });
});

test('hours that were corrected show on the way back', async () => {
  const backend = startBackend();
  const { route } = await openList(backend);
  await press(/^Tom Becker/);
  await waitFor(() => expect(route()).toBe(ADMIN_TIMESHEETS_V2_VIEW_SCREEN));
  const { employeeId, payPeriodId } = backend.find.timesheet('tom.becker@cedarvalley.test');
  const [entry] = backend.district.where('TimeSheetEntry', { employeeId, payPeriodId });
  // 427 minutes, which show as "7h 7m". The entry changes in the backend alone, so the list has to
  // ask again to learn of it.
  entry.duration = 7 * 60 + 7;
  act(() => goBack());
  await screen.findByText('7h 7m');
});
