import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { goBack, navigate } from '#/core/routes/navigationRef';
import { AVAIL_JOB_LIST_ROUTE, AVAIL_JOB_ROUTE, AVAIL_JOB_SCHOOL_INFO, SCHEDULE_ROUTE } from '#/core/routes/routeNames';
import { setCalendarAccessGranted, setSelectedCalendar } from '#/core/store/actions';
import { events } from '#/device/calendar/index.web';
import { DropDownHolder } from '#/ui/notify';
import { cancelAssignment } from '../../../../backend/rules/jobs';
import { restoreVacancy } from '../restoreVacancy';
import { openJob } from './openJob';

const alert = jest.fn();
beforeEach(() => {
  alert.mockClear();
  DropDownHolder.setDropDown({ alert });
  jest.spyOn(console, 'error').mockImplementation(() => {});
});

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const findButton = (name: string | RegExp) => screen.findByRole('button', { name });
const press = (name: string | RegExp) => fireEvent.press(button(name));

test('a substitute takes some days of a job and keeps them, whatever page comes next', async () => {
  const { backend, store, job, route } = await openJob({ days: 3, isPartiallyAvailable: true });
  store.dispatch(setCalendarAccessGranted(true));
  store.dispatch(setSelectedCalendar('1'));
  await findButton('Accept (3)');
  press('Deselect All');
  expect(button('Accept')).toBeDisabled();
  press('Select All');
  fireEvent.press(screen.getAllByRole('checkbox')[1] as never);

  press('Accept (2)');
  expect(button('Accept (2)')).toBeDisabled();
  expect(button('Dismiss')).toBeDisabled();
  await screen.findByText('It’s all yours!');
  const [assignment] = backend.district.where('Assignment', { vacancyId: job.id });
  screen.getByText(`#C${assignment.id}`);
  const takenDays = backend.district.where('VacancyDetail', { assignmentId: assignment.id });
  expect(takenDays.map(({ id }: { id: string }) => id)).toEqual([job.details[0]?.id, job.details[2]?.id]);
  await waitFor(() => expect(events.size).toBe(2));

  press('View');
  await findButton('Cancel');
  screen.getByText('2 Days');
  press(/School/);
  expect(route()).toBe(AVAIL_JOB_SCHOOL_INFO);
  act(() => goBack());
  await findButton('Cancel');
  expect(screen.queryByText(/Accept/)).toBeNull();

  press('Cancel');
  fireEvent.press(await findButton('Yes, cancel'));
  await waitFor(() => expect(route()).toBe(SCHEDULE_ROUTE));
  await waitFor(() => expect(events.size).toBe(0));
  act(() => goBack());
  await findButton(/Accept/);
  expect(screen.queryByText('Yes, cancel')).toBeNull();
});

test('a job that was given back on another page can be taken again', async () => {
  const { backend, job } = await openJob({ days: 1 });
  fireEvent.press(await findButton('Accept'));
  fireEvent.press(await findButton('View'));
  await findButton('Cancel');
  act(() => navigate(SCHEDULE_ROUTE));
  const [assignment] = backend.district.where('Assignment', { vacancyId: job.id });
  cancelAssignment(backend.district, { assignmentId: assignment.id }, '2026-03-04T05:40:00');
  act(() => goBack());
  await findButton('Accept');
});

test('who leaves a job while it is being accepted and accepts it again gets the same answer', async () => {
  const { backend, job, askedFor } = await openJob({ days: 1 });
  await findButton('Accept');
  backend.control({ delay: 50 });
  press('Accept');
  act(() => goBack());
  act(() => navigate(AVAIL_JOB_ROUTE, { vacancyId: job.id }));
  fireEvent.press(await findButton('Accept'));
  await screen.findByText('It’s all yours!');
  expect(askedFor('AcceptVacancy')).toHaveLength(1);

  act(() => goBack());
  act(() => navigate(AVAIL_JOB_ROUTE, { vacancyId: job.id }));
  await findButton('Cancel');
});

test.each([
  ['the list', goBack],
  ['the schedule', () => navigate(SCHEDULE_ROUTE)],
])('who has left for %s learns from a banner how it went', async (_, leave) => {
  const { backend, job } = await openJob({ days: 1 });
  await findButton('Accept');
  backend.control({ takeJob: job.id });
  press('Accept');
  act(leave);
  const lost = ['error', 'We’re sorry, this assignment is no longer available', ''];
  await waitFor(() => expect(alert.mock.calls).toEqual([lost]));
});

test('a job that somebody else took first says so and leads back to the list', async () => {
  const { backend, job, route } = await openJob({ days: 1 });
  await findButton('Accept');
  backend.control({ takeJob: job.id });
  press('Accept');
  await screen.findByText('We’re sorry, this assignment is no longer available');
  press('Back to list');
  expect(route()).toBe(AVAIL_JOB_LIST_ROUTE);
});

test('what the server refuses is said, and can be tried again', async () => {
  const { backend, actions, job, route } = await openJob({ days: 1 });
  await findButton('Accept');
  backend.control({ fail: { operation: 'AcceptVacancy', text: 'The district is closed.' } });
  press('Accept');
  await waitFor(() => expect(alert.mock.calls).toEqual([['error', expect.stringContaining('is closed'), '']]));
  expect(button('Accept')).toBeEnabled();

  backend.control({ fail: { operation: 'DismissVacancy' } });
  press('Dismiss');
  await waitFor(() => expect(actions).toContainEqual(restoreVacancy(job.id)));
  expect(route()).toBe(AVAIL_JOB_ROUTE);
  press('Dismiss');
  await waitFor(() => expect(route()).toBe(AVAIL_JOB_LIST_ROUTE));
});

test('a job that could not be loaded is not a lost one', async () => {
  await openJob({ days: 1, control: { fail: { operation: 'GetVacancyByIdForSub' } } });
  await findButton('Try again');
  expect(screen.queryByText(/no longer available/)).toBeNull();
  press('Try again');
  await findButton('Accept');
});

test.each([
  ['nobody has asked yet', undefined, true],
  ['the person would have taken it', { isInterested: true, isRejected: false }, false],
  ['the person has dismissed it', { isInterested: false, isRejected: true }, false],
])('a job that is gone asks what the person thinks of it when %s', async (_, interest, isAsked) => {
  const { route } = await openJob({ days: 1, isTaken: true, interest });
  await screen.findByText("We're sorry, this assignment is no longer available.");
  expect(screen.queryByText('Help us find better matches!') !== null).toBe(isAsked);
  if (isAsked) press('Yes');
  press('Browse assignments');
  expect(route()).toBe(AVAIL_JOB_LIST_ROUTE);
});
