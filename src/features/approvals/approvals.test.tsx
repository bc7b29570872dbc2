/*
 * Tests how an administrator decides on a request when taps, answers and other people's changes
 * come in an awkward order. Each test opens a request through openRequest, disturbs the backend or
 * the navigation, and then compares three things: the decisions that the backend recorded, the
 * operations that the phone sent, and the banners that were shown. What they guard above all is
 * that one intention decides one step, and that nothing is decided on a state the administrator
 * has not seen. Later tests cover typed comments, hours, substitutes at work and a failing inbox.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { isIos } from '#/core/platform';
import { goBack, navigate } from '#/core/routes/navigationRef';
import { inside } from '#/core/routes/openInShell';
import {
  ADMIN_APPROVAL,
  ADMIN_APPROVAL_DETAILS,
  ADMIN_APPROVAL_LIST,
  ADMIN_HOME_ROUTE,
  ADMIN_TASKS_ROUTE,
} from '#/core/routes/routeNames';
import { selectOrgUserAction, setSchoolYearsAction } from '#/core/store/actions';
import { movePhone } from '#testing/movePhone';
import { openPageAs } from '#testing/openPageAs';
import { alice, grace, sara } from '#testing/people';
import type { PersonOptions } from '#testing/startAs';
import { type Backend, startBackend } from '#testing/startPhone';
import { troubleFrom } from '#testing/troubleFrom';
import { asMember, comment, decide } from '../../../backend/rules/approval';
import { assign } from '../../../backend/rules/jobs';

type Request = { id: string; isNormalVacancy: boolean };
type Day = { assignmentId: string | null; startDate: string };

// Each stand-in server of a day has the same records.
const { find } = startBackend();

/**
 * No dialog opens in these tests: the spy only records the call, and the buttons' handlers are run
 * by answer.
 */
const ask = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
beforeEach(() => ask.mockClear());
/**
 * The third argument of Alert.alert is the list of buttons. A name that isn't among them does
 * nothing, so a wrong name shows up only in the expectations that follow.
 */
const answer = (name: string) => act(() => ask.mock.lastCall?.[2]?.find(({ text }) => text === name)?.onPress?.());

const changed = ['error', 'This has changed since you opened it. Please look at it again.', ''];
/**
 * On iOS the approvals lie inside the tab of tasks, so the way to a request has one more route
 * there than on Android.
 */
const page = isIos ? ADMIN_TASKS_ROUTE : ADMIN_APPROVAL;
const wayTo = ({ id, isNormalVacancy }: Request) =>
  inside(isIos ? [ADMIN_APPROVAL, ADMIN_APPROVAL_DETAILS] : [ADMIN_APPROVAL_DETAILS], { id, isNormalVacancy });

const button = (name: string) => screen.findByRole('button', { name });
const press = async (name: string) => fireEvent.press(await button(name));

async function openRequest(request: Request, options?: PersonOptions) {
  const phone = await openPageAs(alice, page, wayTo(request), options);
  // The wait matters: "Approve" appears only once the request has been read, so what a test
  // changes afterwards is a change to an open page.
  await button('Approve');
  const { state } = phone.backend.find.request(alice, request);
  /** Has the same group of people decide every step. */
  const letTakeAllSteps = () => {
    // Copies the first step's group to the others. Without it a second decision could be refused
    // for lack of rights, and a test for double taps would pass for the wrong reason.
    const { approverGroupHeaderId } = state.steps[0];
    state.steps = state.steps.map((step: object) => ({ ...step, approverGroupHeaderId }));
  };
  // A function and not a list, so that each call reads the decisions as they are at that moment.
  const actions = () => state.decisions.map((one: { approvalActionId: string }) => one.approvalActionId);
  return { ...phone, letTakeAllSteps, actions };
}

test('two quick taps decide one step, also for somebody who may take the next', async () => {
  const { letTakeAllSteps, actions, route } = await openRequest(find.request(alice));
  letTakeAllSteps();
  const approve = await button('Approve');
  fireEvent.press(approve);
  fireEvent.press(approve);
  // Pressed without waiting for the first decision to end. The person may take every step, so each
  // of the three presses could decide one; a single APPROVE shows that the later two were ignored.
  fireEvent.press(await button('Deny'));
  await waitFor(() => expect(route()).toBe(ADMIN_APPROVAL_LIST));
  expect(actions()).toEqual(['APPROVE']);
});

/** Holds an operation up from now on, or only its answer, until the returned function is called. */
function holdUp(backend: Backend, operation: string, { isCarriedOut = false } = {}) {
  // Keeps the real fetch before it is replaced, as the replacement has to call it.
  const { fetch } = backend;
  let release = () => {};
  // A promise runs its function at once, so release is the real one by the time it is returned.
  // Once it is called, later requests of that operation pass without waiting.
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  backend.fetch = async (...request: Parameters<typeof fetch>) => {
    const isHeld = String(request[1]?.body).includes(`"operationName":"${operation}"`);
    // By default the request waits before the backend sees it. With isCarriedOut the backend works
    // first and only the answer waits, so it tells of a state that may be outdated when it
    // arrives.
    if (isHeld && !isCarriedOut) await held;
    const answer = await fetch(...request);
    if (isHeld) await held;
    return answer;
  };
  return release;
}

test('whoever leaves a slow decision and takes it again decides one step', async () => {
  const backend = startBackend();
  const release = holdUp(backend, 'Approve');
  const request = find.request(alice, { isNormalVacancy: true });
  const { letTakeAllSteps, actions, askedFor } = await openRequest(request, { backend });
  letTakeAllSteps();
  fireEvent.press(await button('Approve'));
  act(goBack);
  fireEvent.press(await screen.findByText(request.positionTitle));
  // The page was closed and opened again while the first decision is still held up, so this press
  // comes from a new page. Only one "Approve" may be sent for both.
  fireEvent.press(await button('Approve'));
  release();
  await screen.findByText('Approved by:');
  expect(askedFor('Approve')).toHaveLength(1);
  expect(actions()).toEqual(['APPROVE']);
});

test('a request that comes over one which is being decided stays, and the decided one goes', async () => {
  const { actions, backend, route } = await openRequest(find.request(alice));
  const release = holdUp(backend, 'Approve');
  await press('Approve');
  const vacancy = find.request(alice, { isNormalVacancy: true });
  // The second request is opened while the first one's decision is held up, so the answer arrives
  // at a page that lies beneath another.
  act(() => navigate(page, wayTo(vacancy)));
  await screen.findByText(vacancy.positionTitle);
  release();
  await waitFor(() => expect(actions()).toEqual(['APPROVE']));
  await button('Approve');
  await screen.findByText(vacancy.positionTitle);
  expect(route()).toBe(ADMIN_APPROVAL_DETAILS);
  // Going back from the vacancy leads straight to the inbox: the decided request was taken out
  // from beneath it.
  act(goBack);
  await screen.findByText('Inbox');
});

test('a decision is taken also when its page is left before the request has been read anew', async () => {
  const { actions, backend, banners } = await openRequest(find.request(alice));
  // Set up after the page has opened, so it holds only the reading that comes between the press
  // and the decision. The page is left during that gap, and the decision must still be sent.
  const release = holdUp(backend, 'GetAbsence');
  await press('Approve');
  act(goBack);
  await screen.findByText('Inbox');
  release();
  await waitFor(() => expect(actions()).toEqual(['APPROVE']));
  expect(banners).toEqual([]);
});

test('a decision whose answer got lost is found again', async () => {
  const { actions, route, banners } = await openRequest(find.request(alice), {
    control: { lose: { operation: 'Deny' } },
  });
  await press('Deny');
  await waitFor(() => expect(route()).toBe(ADMIN_APPROVAL_LIST));
  // The denial was carried out although its answer never came. One DENY and no banner mean that
  // the phone found it by reading and neither repeated it nor reported a failure.
  expect(actions()).toEqual(['DENY']);
  expect(banners).toEqual([]);
});

test('after a decision of which nobody knows, the next press finds it instead of deciding the next step', async () => {
  const { letTakeAllSteps, actions, backend, banners } = await openRequest(find.request(alice));
  letTakeAllSteps();
  // Two troubles together: the answer to the approval is lost, and the request can't be read to
  // find out. Only then does the phone have to say that it doesn't know.
  troubleFrom(backend, 'Approve', {
    lose: { operation: 'Approve' },
    fail: { operation: 'GetAbsence', isLasting: true },
  });
  const unknown = ['warn', 'This request may have been approved', expect.any(String)];
  await press('Approve');
  await waitFor(() => expect(banners).toEqual([unknown]));
  // As long as reading fails, a further press gives the same warning and decides nothing.
  await press('Approve');
  await waitFor(() => expect(banners).toEqual([unknown, unknown]));
  backend.control({ fail: null });
  // Reading works again, so this press discovers the earlier approval. The administrator is told
  // of the change, and the denial isn't applied to the next step.
  await press('Deny');
  await screen.findByText('Approved by:');
  await waitFor(() => expect(banners[2]).toEqual(changed));
  expect(actions()).toEqual(['APPROVE']);
});

test('a decision that could not be sent can be taken as soon as the server answers again', async () => {
  const { actions, backend, banners, route } = await openRequest(find.request(alice));
  backend.control({ gone: true });
  await press('Approve');
  await waitFor(() => expect(banners).toHaveLength(1));
  backend.control({ gone: false });
  // The failed attempt must not block this one: the step is still undecided, and one APPROVE is
  // recorded after both presses.
  await press('Approve');
  await waitFor(() => expect(route()).toBe(ADMIN_APPROVAL_LIST));
  expect(actions()).toEqual(['APPROVE']);
});

test('a comment is sent by "Send" alone, and asked about before the page closes over it', async () => {
  const { actions, askedFor, route } = await openRequest(find.request(alice, { isNormalVacancy: true }));
  fireEvent.changeText(screen.getByLabelText('Comment'), 'Ask human resources');
  act(goBack);
  await waitFor(() => expect(ask).toHaveBeenCalled());
  await press('Deny');
  // Two questions so far, one for going back and one for "Deny". Neither has been answered, so the
  // page stays and nothing is decided.
  expect(ask).toHaveBeenCalledTimes(2);
  expect(route()).toBe(ADMIN_APPROVAL_DETAILS);
  expect(actions()).toEqual([]);
  answer('Continue without it');
  await waitFor(() => expect(route()).toBe(ADMIN_APPROVAL_LIST));
  expect(actions()).toEqual(['DENY']);
  expect(askedFor('Comment')).toEqual([]);
  // Still two: closing the page after the decision doesn't ask about the same comment a third
  // time.
  expect(ask).toHaveBeenCalledTimes(2);
});

interface Found {
  district: Backend['district'];
  absence: { details: object[] };
  state: ReturnType<Backend['find']['request']>['state'];
}

const memberOf = ({ district }: Found, email: string) =>
  asMember(district, district.where('OrgUser', { email, isAdmin: true })[0]);
/**
 * Returns a function for the table below that decides by the backend's own rule, without the
 * phone. The open page gets no sign of it until it reads again.
 */
const approveAs = (email: string) => (found: Found) =>
  decide(found.district, found.state, 'APPROVE', memberOf(found, email), '2027-03-04T05:40:00');

test.each<[string, (found: Found) => void]>([
  ['a longer absence', ({ absence: { details } }) => details.push({ ...details[0], id: 'another' })],
  ['a colleague’s decision', approveAs(grace)],
  ['one’s own decision on another phone', approveAs(alice)],
  [
    'a colleague’s comment',
    (found) =>
      comment(found.district, found.state, { comment: 'Wait!' }, memberOf(found, grace), '2027-03-04T05:40:00'),
  ],
])('%s that came while the page was open is shown before anything is decided', async (_, change) => {
  const request = find.request(alice);
  const { backend, letTakeAllSteps, actions, askedFor, banners, route } = await openRequest(request);
  letTakeAllSteps();
  const { district } = backend;
  change({ district, absence: district.get('Absence', request.id), state: backend.find.request(alice).state });
  // Taken after the change, because two of the cases add a decision themselves: there the list is
  // ["APPROVE"] and becomes two at the end; in the others it grows from none to one.
  const before = actions();
  await press('Approve');
  await waitFor(() => expect(banners).toEqual([changed]));
  // The first press only reads and warns. The second decides, since the administrator has by then
  // been shown the new state.
  expect(askedFor('Approve')).toEqual([]);
  await press('Approve');
  await waitFor(() => expect(route()).toBe(ADMIN_APPROVAL_LIST));
  expect(actions()).toEqual([...before, 'APPROVE']);
});

test('a longer absence stays as it was read last, also when an older answer comes after that', async () => {
  const backend = startBackend();
  // The vacancies are read by the backend before the absence grows, and their answer is kept back
  // until after the phone has learned of the longer one.
  const release = holdUp(backend, 'GetVacanciesForContext', { isCarriedOut: true });
  const request = find.request(alice);
  const { banners, route } = await openRequest(request, { backend });
  const { details } = backend.district.get('Absence', request.id);
  details.push({ ...details[0], id: 'another' });
  await press('Approve');
  await waitFor(() => expect(banners).toEqual([changed]));
  release();
  await screen.findByText(/^Other requests/);
  // Goes through without another warning, so the late answer did not put the shorter absence back
  // as the one last seen.
  await press('Approve');
  await waitFor(() => expect(route()).toBe(ADMIN_APPROVAL_LIST));
});

test('days in another order, and what the server has worked out anew, hold up no decision', async () => {
  const { id } = find.request(alice);
  const { backend, actions, banners } = await openRequest(find.request(alice), {
    before({ backend: { district } }) {
      const absence = district.get('Absence', id);
      // Gives the absence two days, since a single one has no order that could change.
      absence.details = ['2026-03-11', '2026-03-12'].map((startDate) => ({
        ...absence.details[0],
        id: startDate,
        startDate,
      }));
    },
  });
  const absence = backend.district.get('Absence', id);
  // Changes the order and a field that the backend sets, but no day itself. A comparison by
  // position, or of this field, would take it for a change and hold the decision up.
  absence.details = absence.details.toReversed().map((day: object) => ({ ...day, lockedForExtracts: true }));
  await press('Approve');
  await waitFor(() => expect(actions()).toEqual(['APPROVE']));
  expect(banners).toEqual([]);
});

test('a comment that may have been written for the employee is written again for administrators only', async () => {
  const { backend, banners } = await openRequest(find.request(alice));
  const text = 'Only until noon.';
  fireEvent.changeText(screen.getByLabelText('Comment'), text);
  // The comment is stored, but its answer is lost and reading fails, so the phone can't tell
  // whether it was written.
  backend.control({ lose: { operation: 'Comment' }, fail: { operation: 'GetAbsence', isLasting: true } });
  await press('Send');
  await waitFor(() => expect(banners).toHaveLength(1));
  backend.control({ fail: null });
  // The same text now has another audience. If the phone matched by text alone, it would take the
  // first comment for this one and never send it for administrators only.
  fireEvent.press(screen.getByLabelText('Visible to employee'));
  await press('Send');
  await waitFor(() => expect(screen.getByLabelText('Comment')).toHaveProp('value', ''));
  const comments = backend.district.all('ApprovalState').flatMap((state) => state.comments);
  const own = comments.filter(({ comment }) => comment === text);
  // Both are there, in this order: the one that employees may see, then the one for
  // administrators.
  expect(own.map(({ commentIsPublic }) => commentIsPublic)).toEqual([true, false]);
});

test('another request that comes over the open one starts with an empty comment, and leaves the open one its own', async () => {
  await openRequest(find.request(alice));
  fireEvent.changeText(screen.getByLabelText('Comment'), 'For the first');
  const vacancy = find.request(alice, { isNormalVacancy: true });
  act(() => navigate(page, wayTo(vacancy)));
  await screen.findByText(vacancy.positionTitle);
  await button('Approve');
  expect(screen.queryByDisplayValue('For the first')).not.toBeOnTheScreen();
  act(goBack);
  await screen.findByDisplayValue('For the first');
  // Opening a request over another closes nothing, and the vacancy had no comment of its own, so
  // neither step had a reason to ask.
  expect(ask).not.toHaveBeenCalled();
});

test('an hourly day keeps its part of an hour', async () => {
  const { id } = find.request(alice);
  await openRequest(find.request(alice), {
    before({ backend: { district } }) {
      const absence = district.get('Absence', id);
      const { startDate } = absence.details[0];
      // From 08:00 to 11:30 are three and a half hours, which must show as 3.5 and not be rounded
      // to whole hours.
      const hours = { startTimeLocal: `${startDate}T08:00:00`, endTimeLocal: `${startDate}T11:30:00` };
      absence.details = [{ ...absence.details[0], dayPartId: 'HOURLY', ...hours }];
    },
  });
  expect(screen.getByText(/\(3\.5 Hours\)$/)).toBeOnTheScreen();
});

test('the other absences of the year show without the school years that the phone keeps', async () => {
  // Empties the years in the store before the page opens, so the "2025-2026" in the heading can't
  // come from there.
  await openRequest(find.request(alice), { before: ({ store }) => store.dispatch(setSchoolYearsAction([])) });
  await screen.findByText(/absences in 2025-2026$/);
});

test('an absence whose substitute is at work already can only be approved', async () => {
  const { id } = find.request(alice);
  await openRequest(find.request(alice), {
    before({ backend: { district } }) {
      const [{ details }] = district.where('Vacancy', { absenceId: id });
      // Borrows an assignment from a shift that began before today. The absence's own shift then
      // has a substitute at work, and "Deny" has to be gone.
      const { assignmentId } = district
        .all('VacancyDetail')
        .find((day: Day) => day.assignmentId && day.startDate < district.today);
      district.change(details[0], { assignmentId });
    },
  });
  expect(screen.queryByRole('button', { name: 'Deny' })).not.toBeOnTheScreen();
});

test('on a phone an hour behind the school’s, a substitute who has just begun is at work', async () => {
  const backend = startBackend();
  const { district } = backend;
  // Puts the phone an hour behind. A start that has passed at the school may still lie ahead by
  // the phone's clock, so only the school's time gives the right answer.
  movePhone(backend, -1);
  const { id } = find.request(alice);
  const [vacancy] = district.where('Vacancy', { absenceId: id });
  const [day] = vacancy.details;
  const { today } = district;
  district.change(day, { startDate: today, endDate: today, startTimeLocal: `${today}T06:10:00` });
  assign(district, vacancy, [day], find.member(sara));
  await openRequest(find.request(alice), { backend });
  expect(screen.queryByRole('button', { name: 'Deny' })).not.toBeOnTheScreen();
});

test('a look at another page takes nothing of what was typed, and brings the request up to date', async () => {
  const { askedFor } = await openRequest(find.request(alice));
  fireEvent.changeText(screen.getByLabelText('Comment'), 'Nobody is');
  act(() => navigate(ADMIN_HOME_ROUTE));
  await waitFor(() => expect(screen.queryByLabelText('Comment')).not.toBeOnTheScreen());
  act(goBack);
  // The second "GetAbsence" proves that coming back reads the request anew; the text is checked
  // only after that, because the fresh data could have reset it.
  await waitFor(() => expect(askedFor('GetAbsence')).toHaveLength(2));
  expect(screen.getByDisplayValue('Nobody is')).toBeOnTheScreen();
});

test('an inbox that could not be read is no empty one', async () => {
  const inbox = isIos ? { screen: ADMIN_APPROVAL, initial: false } : undefined;
  const { backend, store } = await openPageAs(alice, page, inbox, {
    control: { fail: { operation: 'GetApprovalInboxItems', isLasting: true } },
  });
  await button('Try again');
  // A failed reading must not look like an inbox with nothing in it. The same is checked again
  // after the retry, when the items have arrived.
  expect(screen.queryByText('No items awaiting approval')).not.toBeOnTheScreen();
  backend.control({ fail: null });
  await press('Try again');
  await screen.findByText('Inbox');
  expect(screen.queryByText('No items awaiting approval')).not.toBeOnTheScreen();
  // Without an organisation nothing is awaited.
  act(() => void store.dispatch(selectOrgUserAction(null)));
  screen.getByText('No items awaiting approval');
});
