/*
 * Plays a substitute who opens, accepts, dismisses and cancels jobs, with the app's pages talking
 * to a fake backend. A test arranges the backend's records, opens the page, and then presses
 * buttons while `backend.control`, a replaced `fetch` or a direct change of the records disturbs
 * the course of things. What counts is what is on the screen, which route is open, which banners
 * came, and what the backend has recorded. Disturbances mostly come after the first "Accept" has
 * appeared, so that the page acts on a job that has changed since it was loaded.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { goBack, navigate } from '#/core/routes/navigationRef';
import {
  ASSIGNMENTS_ROUTE,
  AVAIL_JOB_LIST_ROUTE,
  AVAIL_JOB_ROUTE,
  AVAIL_JOB_SCHOOL_INFO,
  MY_ASSIGNMENTS_ROUTE,
  SCHEDULE_ROUTE,
} from '#/core/routes/routeNames';
import { setCalendarAccessGranted, setSelectedCalendar } from '#/core/store/actions';
import { textOf } from '#/device/calendar/calendarEvent';
import { events } from '#/device/calendar/index.web';
import { settled } from '#testing/fakeServer';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import type { PersonOptions } from '#testing/startAs';
import { type Backend, startBackend } from '#testing/startPhone';
import { assign, cancelAssignment } from '../../../../backend/rules/jobs';
import { restoreVacancy } from '../restoreVacancy';

type Job = ReturnType<Backend['find']['openJob']>;

/**
 * What a test asks of the job and of the person's history with it. With nothing given it is a job
 * that can't be divided and is still open.
 */
interface Wishes extends Pick<PersonOptions, 'control'> {
  days?: number;
  isDividable?: boolean;
  /** A message opens the job as a whole. */
  isFromMessage?: boolean;
  /** Somebody else has taken it, and this is what the person has said of it. */
  isTaken?: boolean;
  /**
   * Spread over a record that already has an id and the substitute's `employeeId`, so only the
   * answers are needed, such as `isInterested`.
   */
  interest?: object;
}

/** A substitute opens a job of so many days above the list. */
async function openJob({ days, isDividable = false, isFromMessage, isTaken, interest, control }: Wishes = {}) {
  // The job is found first and taken afterwards, and both happen before the page opens, so its
  // first load already meets the job as the test wants it.
  const backend = startBackend();
  const job = backend.find.openJob(sara, { days, isDividable });
  if (isTaken) backend.control({ takeJob: job.id });
  // Interests name the person as a member of the job's organisation, so the record is looked up by
  // email and `orgId` together.
  const [member] = backend.district.where('OrgUser', { email: sara, orgId: job.orgId });
  if (interest) job.interests.push({ id: '1', employeeId: member.id, ...interest });
  // From a message even a dividable job is opened with `false`: the backend could divide it, but
  // the page is told to treat it as a whole.
  const params = { vacancyId: job.id, isPartiallyAvailable: isDividable && !isFromMessage };
  // `initial: false` keeps the navigator's first screen beneath the job, so that going back has
  // somewhere to lead.
  const above = { screen: AVAIL_JOB_ROUTE, initial: false, params } as const;
  return { job, ...(await openPageAs(sara, ASSIGNMENTS_ROUTE, above, { backend, control })) };
}

/**
 * Throws at once when there is no such button, so it suits a page that has already settled;
 * `findButton` waits for one to appear.
 */
const button = (name: string | RegExp) => screen.getByRole('button', { name });
const findButton = (name: string | RegExp) => screen.findByRole('button', { name });
const press = (name: string | RegExp) => fireEvent.press(button(name));

test('a substitute takes some days of a job and keeps them, whatever page comes next', async () => {
  const { backend, store, banners, job, route } = await openJob({ days: 3, isDividable: true });
  // Both are set before the accept, because the events in the phone's calendar are counted further
  // down.
  store.dispatch(setCalendarAccessGranted(true));
  store.dispatch(setSelectedCalendar('1'));
  await findButton('Accept (3)');
  press('Deselect All');
  expect(button('Accept')).toBeDisabled();
  press('Select All');
  // Unchecks the middle one of three days. The first and third stay, hence "Accept (2)" and the
  // ids of `details[0]` and `details[2]` below.
  fireEvent.press(screen.getAllByRole('checkbox')[1] as never);
  // The page is left and returned to before the accept; that the count is still 2 shows that the
  // choice has survived.
  act(() => navigate(SCHEDULE_ROUTE));
  act(() => goBack());

  fireEvent.press(await findButton('Accept (2)'));
  // Checked right after the press, before an answer can arrive: neither button may be pressed
  // while the accept is under way.
  expect(button('Accept (2)')).toBeDisabled();
  expect(button('Dismiss')).toBeDisabled();
  await screen.findByText('It’s all yours!');
  const [assignment] = backend.district.where('Assignment', { vacancyId: job.id });
  screen.getByText(`#C${assignment.id}`);
  const takenDays = backend.district.where('VacancyDetail', { assignmentId: assignment.id });
  expect(takenDays.map(({ id }: { id: string }) => id)).toEqual([job.details[0]?.id, job.details[2]?.id]);
  // The dot after the number ends it, so that #C12 isn't found within #C123.
  const inPhone = () => [...events.values()].filter((event) => textOf(event).includes(`#C${assignment.id}.`)).length;
  // One event for each of the two days; they may come later than the message on the page, hence
  // the waiting.
  await waitFor(() => expect(inPhone()).toBe(2));

  press('View');
  await findButton('Cancel');
  screen.getByText('2 Days');
  press(/School/);
  expect(route()).toBe(AVAIL_JOB_SCHOOL_INFO);
  act(() => goBack());
  await findButton('Cancel');
  expect(screen.queryByText(/Accept/)).not.toBeOnTheScreen();

  press('Cancel');
  fireEvent.press(await findButton('Yes, cancel'));
  await waitFor(() => expect(route()).toBe(MY_ASSIGNMENTS_ROUTE));
  await waitFor(() => expect(inPhone()).toBe(0));
  // Compares the whole list of banners, so it also proves that accepting and viewing the job
  // raised none.
  expect(banners).toEqual([['success', 'Your assignment has been cancelled', `#C${assignment.id}`]]);
  // Going back must skip the cancelled job and reach the list.
  act(() => goBack());
  expect(route()).toBe(AVAIL_JOB_LIST_ROUTE);
});

// Here the server does its work and only the answer goes missing, either with no reply or with a
// page in its place.
test.each([
  ['the network', { operation: 'AcceptVacancy' }],
  ['a gateway', { operation: 'AcceptVacancy', asPage: true }],
])('an accept whose answer is lost by %s has been carried out, and says so', async (_, lose) => {
  const { backend, banners, askedFor } = await openJob({ days: 3, isDividable: true });
  await findButton('Accept (3)');
  fireEvent.press(screen.getAllByRole('checkbox')[1] as never);
  backend.control({ lose });
  press('Accept (2)');
  await screen.findByText('It’s all yours!');
  press('View');
  await findButton('Cancel');
  // One request only: the page has found out by other questions that the job is theirs, instead of
  // accepting a second time.
  expect(askedFor('AcceptVacancy')).toHaveLength(1);
  expect(banners).toEqual([]);
});

test('while nobody can tell whose a job is, it is not called lost, and a second try finds it', async () => {
  const { backend, banners } = await openJob();
  await findButton('Accept');
  backend.control({ lose: { operation: 'AcceptVacancy' } });
  // These two queries could tell whose the job is. With both failing as well, the page can neither
  // confirm nor deny it, so the banner is a warning and not an error.
  for (const operation of ['GetAssignmentDays', 'GetVacancyByIdForSub']) {
    backend.control({ fail: { operation } });
  }
  press('Accept');
  await waitFor(() => expect(banners).toEqual([['warn', 'This job may be yours', expect.any(String)]]));
  press('Accept');
  await screen.findByText('It’s all yours!');
});

test('an accept that never arrived has failed, and can be tried again', async () => {
  const { backend, banners } = await openJob();
  await findButton('Accept');
  // Keeps the real `fetch`, which the replacement uses for other requests and puts back before it
  // throws. So the first accept fails without reaching the backend, and the second goes through.
  const { fetch } = backend;
  backend.fetch = async (address, init) => {
    if (!String(init?.body).includes('AcceptVacancy')) return fetch(address, init);
    backend.fetch = fetch;
    throw new TypeError('fetch failed');
  };
  press('Accept');
  // Unlike above, the backend can still be asked and has no assignment, so this is a plain error.
  await waitFor(() => expect(banners).toEqual([['error', 'Job not accepted', 'Please try again.']]));
  press('Accept');
  await screen.findByText('It’s all yours!');
});

test('one’s own job that can’t be loaded again is not a lost one', async () => {
  const { backend, job } = await openJob();
  fireEvent.press(await findButton('Accept'));
  fireEvent.press(await findButton('View'));
  await findButton('Cancel');
  act(() => goBack());
  // Set only once the job is theirs and the page is closed, so that the failure meets the loading
  // on reopening.
  backend.control({ fail: { operation: 'GetVacancyByIdForSub' } });
  act(() => navigate(AVAIL_JOB_ROUTE, { vacancyId: job.id }));
  await findButton('Try again');
  expect(screen.queryByText(/no longer available/)).not.toBeOnTheScreen();
  press('Try again');
  await findButton('Cancel');
});

test('a job that was given back on another page can be taken again, also while an older answer is on its way', async () => {
  const { backend, job } = await openJob();
  await findButton('Accept');
  const answer = backend.fetch;
  // A placeholder until the promise below hands out its `resolve`, which happens at once, before
  // `fetch` is replaced.
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // The backend answers first and the answer is held back afterwards. It therefore tells of the
  // job as it was when asked, however late it arrives.
  backend.fetch = async (address, init) => {
    const answered = await answer(address, init);
    if (String(init?.body).includes('query GetVacancyByIdForSub')) await arrival;
    return answered;
  };
  press('Accept');
  fireEvent.press(await findButton('View'));
  await findButton('Cancel');
  act(() => navigate(SCHEDULE_ROUTE));
  const [assignment] = backend.district.where('Assignment', { vacancyId: job.id });
  // Cancels in the backend's records directly, so the page isn't told of it by any action of its
  // own.
  cancelAssignment(backend.district, { assignmentId: assignment.id }, '2026-03-04T05:40:00');
  // New questions are answered without delay from here on, while the answers already held stay
  // held.
  backend.fetch = answer;
  act(() => goBack());
  await findButton('Accept');
  // Lets the older answer in after the newer one. It must not bring back "Cancel", so "Accept" is
  // looked for again once things have settled.
  arrive();
  await act(settled);
  await findButton('Accept');
});

test('who leaves a job while it is being accepted and accepts it again gets the same answer', async () => {
  const { backend, job, askedFor, banners } = await openJob();
  await findButton('Accept');
  // Slows the answers down, so that there is time to leave and return before the first accept is
  // done.
  backend.control({ delay: 50 });
  press('Accept');
  act(() => goBack());
  act(() => navigate(AVAIL_JOB_ROUTE, { vacancyId: job.id }));
  fireEvent.press(await findButton('Accept'));
  await screen.findByText('It’s all yours!');
  // The second press has joined the accept that was under way: two presses, one request, and no
  // banner, as the page is open again to say it.
  expect(askedFor('AcceptVacancy')).toHaveLength(1);
  expect(banners).toEqual([]);

  act(() => goBack());
  act(() => navigate(AVAIL_JOB_ROUTE, { vacancyId: job.id }));
  await findButton('Cancel');
});

test.each([
  ['the list', goBack],
  ['the schedule', () => navigate(SCHEDULE_ROUTE)],
])('who has left for %s learns from a banner how it went', async (_, leave) => {
  const { backend, job, banners } = await openJob();
  await findButton('Accept');
  // Taken after the page has loaded, so that "Accept" is still offered and it is the server that
  // refuses.
  backend.control({ takeJob: job.id });
  press('Accept');
  act(leave);
  const lost = ['error', 'We’re sorry, this assignment is no longer available', ''];
  await waitFor(() => expect(banners).toEqual([lost]));
});

test('a job that somebody else took first says so and leads back to the list', async () => {
  const { backend, job, route } = await openJob();
  await findButton('Accept');
  backend.control({ takeJob: job.id });
  press('Accept');
  await screen.findByText('We’re sorry, this assignment is no longer available');
  press('Back to list');
  expect(route()).toBe(AVAIL_JOB_LIST_ROUTE);
});

test('what others leave of a job can still be taken, without the days that the person doesn’t want', async () => {
  const { backend, banners, job } = await openJob({ days: 3, isDividable: true });
  await findButton('Accept (3)');
  fireEvent.press(screen.getAllByRole('checkbox')[0] as never);
  // The first day is unchecked, the second goes to somebody else, and the third is left. Accepting
  // two is refused, and the page then offers one, the third; the first must not slip back in.
  const [, taken, left] = job.details;
  assign(backend.district, job, [taken], { id: 'somebody else' });
  press('Accept (2)');
  fireEvent.press(await findButton('Accept (1)'));
  await screen.findByText('It’s all yours!');
  expect(banners).toEqual([['error', expect.stringContaining('others are still open'), '']]);
  expect(left.assignmentId).toBeTruthy();
  expect(job.details[0].assignmentId).toBeFalsy();
});

test('an only day that is left is not taken by who doesn’t want it', async () => {
  const { backend, job } = await openJob({ days: 2, isDividable: true });
  await findButton('Accept (2)');
  fireEvent.press(screen.getAllByRole('checkbox')[0] as never);
  // Takes the only day that was chosen. What remains is the unchecked day, so the button loses its
  // count and is disabled until that day is checked.
  assign(backend.district, job, [job.details[1]], { id: 'somebody else' });
  press('Accept (1)');
  expect(await findButton('Accept')).toBeDisabled();
  fireEvent.press(screen.getByRole('checkbox', { checked: false }));
  expect(screen.getByRole('checkbox')).toBeChecked();
  expect(button('Accept (1)')).toBeEnabled();
});

// Each row names a change made between seeing and accepting the job, and the text expected
// afterwards; `undefined` expects none. Days with equal hours and school join up: once Wednesday
// also ends at 3:00 PM, three days read "Tue - Thu, Mar 10 - 12". If Thursday is lost instead,
// Tuesday until 3:00 PM and Wednesday until 1:15 PM stay two entries.
test.each<[string, (backend: Backend, job: Job) => unknown, RegExp | undefined]>([
  ['is still as it was seen', () => {}, undefined],
  [
    'has lost a day to somebody else',
    ({ district }, job) => assign(district, job, [job.details[2]], { id: 'somebody else' }),
    /Your days:\n\nTue, Mar 10, 8:00 AM - 3:00 PM, Riverside School\n\nWed, Mar 11, 8:00 AM - 1:15 PM, Riverside School$/,
  ],
  [
    'lasts longer on one day',
    ({ district }, { details: [, day] }) => district.change(day, { endTimeLocal: `${day.startDate}T15:00:00` }),
    /Your days:\n\nTue - Thu, Mar 10 - 12, 8:00 AM - 3:00 PM, Riverside School$/,
  ],
  [
    'is at another school on one day',
    ({ district }, { orgId, details: [day] }) =>
      district.change(day, {
        locationId: district.where('Location', { orgId }).find(({ name }) => name === 'Oak Street School').id,
      }),
    /Your days:\n\nTue, Mar 10, 8:00 AM - 3:00 PM, Oak Street School\n\nWed, /,
  ],
  [
    'can’t be read again',
    (backend) => backend.control({ fail: { operation: 'GetSpecificAssignment' } }),
    /^You find your days in My Schedule.$/,
  ],
])('a whole job that %s', async (_, happen, days) => {
  const { backend, job } = await openJob({ days: 3, isDividable: true, isFromMessage: true });
  await findButton('Accept');
  happen(backend, job);
  press('Accept');
  await screen.findByText('It’s all yours!');
  // Finds "Your days:" as well as "You find your days in", since case is ignored. When neither is
  // there the empty string is compared, which `/^$/` accepts.
  expect(screen.queryByText(/your days/i)?.props.children ?? '').toMatch(days ?? /^$/);
});

test.each([
  ['days differ in their hours names none for all', false, /^Various/],
  ['only day has several shifts names when it begins and ends', true, /^8:00 AM - 2:50 PM/],
])('a job whose %s, before and after it is accepted', async (_, isOneDay, hours) => {
  // Doesn't use `openJob`, because the shifts have to be changed before the page first loads them.
  const backend = startBackend();
  const { id, details } = backend.find.openJob(sara, { days: 2 });
  const [first, last] = details;
  const change = (shift: typeof first, date: string, start: string, end: string) =>
    backend.district.change(shift, {
      startDate: date,
      endDate: date,
      startTimeLocal: `${date}T${start}:00`,
      endTimeLocal: `${date}T${end}:00`,
    });
  change(first, first.startDate, '08:00', '11:15');
  // On one date, 8:00 to 11:15 and 12:00 to 14:50 read as 8:00 AM - 2:50 PM, with the break left
  // out. On two dates the same hours differ from day to day, which gives "Various".
  change(last, isOneDay ? first.startDate : last.startDate, '12:00', '14:50');
  await openPageAs(sara, ASSIGNMENTS_ROUTE, { screen: AVAIL_JOB_ROUTE, params: { vacancyId: id } }, { backend });
  await findButton('Accept');
  screen.getByText(hours);
  press('Accept');
  await findButton('Cancel');
  screen.getByText(hours);
});

test('who has some days of a job reads how long those last, whatever is left of it', async () => {
  const { client } = await openJob({ days: 3, isDividable: true });
  await findButton('Accept (3)');
  fireEvent.press(screen.getAllByRole('checkbox')[0] as never);
  press('Accept (2)');
  await findButton('Cancel');
  // Loads the job again now that only one day of it is open; the page must go on counting the two
  // that are theirs.
  await act(() => client.refetchQueries({ include: ['GetVacancyByIdForSub'] }));
  screen.getByText('2 Days');
});

test('a job that was taken day by day shows what is still to be worked', async () => {
  const { backend, job } = await openJob({ days: 2, isDividable: true });
  await findButton('Accept (2)');
  const [worked, coming] = job.details;
  const [member] = backend.district.where('OrgUser', { email: sara, orgId: job.orgId });
  // Swaps only the date within a date or time, so the hours stay: a start of 08:00 is still 08:00
  // on January 12.
  const toPast = (time: string) => time.replace(worked.startDate, '2026-01-12');
  const { startDate, startTimeLocal, endTimeLocal } = worked;
  const [day, start, end] = [startDate, startTimeLocal, endTimeLocal].map(toPast);
  backend.district.change(worked, { startDate: day, startTimeLocal: start, endTimeLocal: end });
  // One call for each day, as the days were taken one by one and not together.
  for (const taken of [worked, coming]) assign(backend.district, job, [taken], member);
  act(() => goBack());
  act(() => navigate(AVAIL_JOB_ROUTE, { vacancyId: job.id }));
  await findButton('Cancel');
});

test('what the server refuses is said, and can be tried again', async () => {
  const { backend, banners, actions, job, route } = await openJob();
  await findButton('Accept');
  backend.control({ fail: { operation: 'AcceptVacancy', text: 'The district is closed.' } });
  press('Accept');
  await waitFor(() => expect(banners).toEqual([['error', expect.stringContaining('is closed'), '']]));
  expect(button('Accept')).toBeEnabled();

  backend.control({ fail: { operation: 'DismissVacancy' } });
  press('Dismiss');
  // A refused dismissal has to put the job back, which this action shows, and the page must stay
  // open for another try.
  await waitFor(() => expect(actions).toContainEqual(restoreVacancy(job.id)));
  expect(route()).toBe(AVAIL_JOB_ROUTE);
  press('Dismiss');
  await waitFor(() => expect(route()).toBe(AVAIL_JOB_LIST_ROUTE));
});

test('a job that could not be loaded is not a lost one', async () => {
  // Given on opening, so that it is the very first load that fails.
  await openJob({ control: { fail: { operation: 'GetVacancyByIdForSub' } } });
  await findButton('Try again');
  expect(screen.queryByText(/no longer available/)).not.toBeOnTheScreen();
  press('Try again');
  await findButton('Accept');
});

test.each([
  ['nobody has asked yet', undefined, true],
  ['the person would have taken it', { isInterested: true, isRejected: false }, false],
  ['the person has dismissed it', { isInterested: false, isRejected: true }, false],
])('a job that is gone asks what the person thinks of it when %s', async (_, interest, isAsked) => {
  const { route } = await openJob({ isTaken: true, interest });
  // Another wording than after a lost accept: this one has a straight apostrophe and a full stop,
  // and the text must match exactly.
  await screen.findByText("We're sorry, this assignment is no longer available.");
  // Any earlier answer, yes or no, keeps the question away; in all three cases the way back to the
  // list remains.
  expect(screen.queryByText('Help us find better matches!') !== null).toBe(isAsked);
  if (isAsked) press('Yes');
  press('Browse assignments');
  expect(route()).toBe(AVAIL_JOB_LIST_ROUTE);
});
