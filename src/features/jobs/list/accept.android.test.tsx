/*
 * Drives the Android job list through its row menus against a test backend, from the press on
 * accept to the dialog. One test covers a job won and then a job lost; the other covers a job of
 * which one day went to somebody else. Both first have all other jobs taken, so that the number of
 * menus tells how many rows there are.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ASSIGNMENTS_ROUTE, AVAIL_JOB_LIST_ROUTE } from '#/core/routes/routeNames';
import { setCalendarAccessGranted, setSelectedCalendar } from '#/core/store/actions';
import { textOf } from '#/device/calendar/calendarEvent';
import { events } from '#/device/calendar/index.web';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { assign } from '../../../../backend/rules/jobs';

// The list draws more rows by itself.
// An element itself, given to `expect`, would be written out at each try.
const isShown = (text: string) => screen.queryByText(text) !== null;
/**
 * Opens the menu of whichever row is on top, so the tests can't assume which job that is.
 */
const chooseForFirst = (action: string) => {
  fireEvent.press(screen.getAllByRole('button', { name: 'More options' })[0] as never);
  fireEvent.press(screen.getByText(action));
};

test('a whole job is accepted from its menu, once; when somebody else was first, the list says so', async () => {
  const backend = startBackend();
  const { find } = backend;
  const open = [
    find.openJob(sara),
    find.openJob(sara, { days: 2 }),
    find.openJob(sara, { days: 3, isDividable: true }),
  ];
  // Leaves just the three jobs above open, which makes the counts of menus below exact.
  for (const job of backend.district.all('Vacancy')) if (!open.includes(job)) backend.control({ takeJob: job.id });
  const { askedFor, route } = await openPageAs(sara, ASSIGNMENTS_ROUTE, undefined, {
    backend,
    // The accept also syncs the calendar, which needs access and a chosen calendar before the app
    // opens.
    before({ store }) {
      store.dispatch(setCalendarAccessGranted(true));
      store.dispatch(setSelectedCalendar('1'));
    },
  });
  await screen.findByText('No filters applied');
  const countMenus = () => screen.getAllByRole('button', { name: 'More options' }).length;
  await waitFor(() => expect(countMenus()).toBe(3));
  // Also when the list can't be loaded again, the job leaves it.
  backend.control({ fail: { operation: 'SubJobSearch' } });
  chooseForFirst('Accept');
  // Nothing is awaited since the press, so the accept is still under way: the busy row has lost
  // its menu, and two of three remain.
  expect(countMenus()).toBe(2);
  // A second answer would take the place of the first.
  fireEvent.press(screen.getAllByRole('button', { name: 'More options' })[0] as never);
  expect(isShown('Accept')).toBe(false);
  // Closes the menu that was opened only to look into it.
  fireEvent.press(screen.getByRole('button', { name: 'Dismiss dialog' }));
  await screen.findByText('It’s all yours!');
  const [accepted, ...others] = askedFor('AcceptVacancy') as { vacancyAccept: { vacancyId: string } }[];
  expect(others).toHaveLength(0);
  // Found through the request that was sent, as the top row could be any of the three jobs.
  const [assignment] = backend.district.where('Assignment', { vacancyId: accepted?.vacancyAccept.vacancyId });
  // The accept doesn't wait for the calendar, so the event may come after the dialog.
  await waitFor(() =>
    expect([...events.values()].some((event) => textOf(event).includes(`#C${assignment.id}.`))).toBe(true),
  );
  fireEvent.press(screen.getByText('Ok'));
  await waitFor(() => expect(isShown('It’s all yours!')).toBe(false));
  // The list could not be loaded again, so the count stays at two only because the accepted job
  // was marked as gone.
  expect(countMenus()).toBe(2);

  // The jobs are taken behind the phone's back: the rows stay, and the next accept comes too late.
  for (const { id } of backend.district.all('Vacancy')) backend.control({ takeJob: id });
  chooseForFirst('Accept');
  const lost = 'We’re sorry, this assignment is no longer available';
  await screen.findByText(lost);
  fireEvent.press(screen.getByText('Ok'));
  await waitFor(() => expect(isShown(lost)).toBe(false));
  // The outcome was told on the list itself, without leading to another page.
  expect(route()).toBe(AVAIL_JOB_LIST_ROUTE);
});

test('a whole job of which somebody has just taken a day names those that are left', async () => {
  const backend = startBackend();
  const { district, find } = backend;
  const job = find.openJob(sara, { days: 3, isDividable: true });
  for (const other of district.all('Vacancy')) if (other !== job) backend.control({ takeJob: other.id });
  await openPageAs(sara, ASSIGNMENTS_ROUTE, undefined, { backend });
  await waitFor(() => expect(screen.getAllByRole('button', { name: 'More options' }).length).toBe(1));
  // Happens after the list has loaded, so the row still stands for all three days when it is
  // accepted.
  assign(district, job, [job.details[0]], { id: 'somebody else' });
  chooseForFirst('Accept');
  // Of three days the first is gone, so the dialog has to name the second and the third.
  await screen.findByText(/Your days:\s+Wed, Mar 11, 8:00 AM - 1:15 PM, Riverside School\s+Thu, Mar 12, /);
});
