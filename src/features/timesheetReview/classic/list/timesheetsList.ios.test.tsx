/*
 * Runs the administrator's timesheet list against a test backend and reads the result from the
 * screen. The tests cover the period with which the list opens, the way into a sheet and back, and
 * the difference between filters that are applied and those that are cancelled. Whatever a test
 * wants changed from the start it changes in the backend before openList, since the page asks for
 * its data as it opens.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { goBack } from '#/core/routes/navigationRef';
import { ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN, ADMIN_TIMESHEETS_STACK } from '#/core/routes/routeNames';
import { forgetPayPeriods } from '#testing/forgetPayPeriods';
import { openPageAs } from '#testing/openPageAs';
import { grace } from '#testing/people';
import { type Backend, startBackend } from '#testing/startPhone';
import { updateAdminTimesheetsRawFiltersAction } from '../filters/adminTimesheetsFilters';

const organisation = 'Birchwood Community Schools';

const findButton = (name: string | RegExp) => screen.findByRole('button', { name });
const press = async (name: string | RegExp) => fireEvent.press(await findButton(name));
/**
 * A test that depends on the day passes the same date here and to startBackend, so that page and
 * backend agree on what today is.
 */
const openList = (backend: Backend, date?: Date) =>
  openPageAs(grace, ADMIN_TIMESHEETS_STACK, undefined, { organisation, backend, date });

// Each case names the expectation, the day, a change to the backend and the text to be found. In
// the second, the periods from 2025-06-29 on are gone, so useFirstPayPeriod finds the current year
// empty and steps back to the one before. In the last no year has a period, so it returns to the
// first year and stores null as the period, which reads as all periods.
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
      for (const year of district.where('SchoolYear', {})) year.isCurrentSchoolYear = false;
    },
    'Mar 1 - Mar 14',
  ],
  [
    'a whole school year, when no period has begun',
    '2026-03-04',
    (backend) => forgetPayPeriods(backend, () => true),
    'All 2025-2026 periods',
  ],
])('the list opens with %s', async (_, day, prepare, period) => {
  // A time without a zone is read as local, so the calendar day stays as written; a bare date
  // would be read as UTC.
  const date = new Date(`${day}T12:00`);
  const backend = startBackend(date);
  prepare(backend);
  await openList(backend, date);
  await screen.findAllByText(period);
});

test('a sheet opens as its employee has it, whatever their pay cycle, and its corrected hours show on return', async () => {
  // A new month has begun, of those who are paid by the month.
  const date = new Date('2026-04-08T12:00');
  const backend = startBackend(date);
  const { route } = await openList(backend, date);
  await press(/^Maria Garcia/);
  await waitFor(() => expect(route()).toBe(ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN));
  await screen.findByText('Maria Garcia');
  await screen.findByText(/^Apr 1 - Apr 30/);
  const { id: employeeId } = backend.find.member('maria.garcia@birchwood.test');
  const [entry] = backend.district
    .where('TimeSheetEntry', { employeeId })
    .filter(({ startDate }) => startDate >= '2026-04');
  // In minutes: 100 * 60 = 6000, or 100 hours. The total thus gets three digits before the point,
  // which the pattern below looks for. The entry changes while the sheet covers the list, so the
  // new sum shows only if the list asks again.
  entry.duration = 100 * 60;
  act(() => goBack());
  await screen.findByText(/^1\d\d\.\d\d \|/);
});

test('what is chosen counts once it is applied, and stays then', async () => {
  const { store } = await openList(startBackend());
  await findButton(/^Clara Ramos/);
  // Sets the period in the raw filters directly instead of through the page's controls. The filter
  // page has to be open first, because opening it overwrites the raw filters with the applied
  // ones. The wait at the end makes sure it has closed before the next step.
  const choose = async (payPeriodId: string | null, leave: string) => {
    await press(/^Filter/);
    await findButton('Apply');
    const { rawFilters } = store.getState().adminTimesheetsFilters;
    act(() => void store.dispatch(updateAdminTimesheetsRawFiltersAction({ ...rawFilters, payPeriodId })));
    await press(leave);
    await waitFor(() => expect(screen.queryByRole('button', { name: 'Apply' })).not.toBeOnTheScreen());
  };
  await choose(null, 'Cancel');
  await screen.findByText('Mar 1 - Mar 14');
  await choose(null, 'Apply');
  await screen.findByText('All 2025-2026 periods');
  await screen.findByText(/^Mar 1-31/);
  // With all periods shown, one employee can stand under several pay dates, so the first match is
  // taken.
  fireEvent.press((await screen.findAllByRole('button', { name: /^Clara Ramos/ }))[0] as never);
  await screen.findByText('Time sheet');
  act(() => goBack());
  await screen.findByText('All 2025-2026 periods');
});
