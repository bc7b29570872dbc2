/** @jest-environment ./testing/zoneEnvironment.js */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { PermissionEnum } from '#/core/api/schema.generated';
import type { SchoolYear } from '#/core/organisation/SchoolYear';
import { isIos } from '#/core/platform';
import { goBack } from '#/core/routes/navigationRef';
import {
  ASSIGNMENT_ROUTE,
  MY_ASSIGNMENTS_ROUTE,
  SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS,
  SCHEDULE_ROUTE,
} from '#/core/routes/routeNames';
import type { ScreenInside } from '#/core/routes/routeParams';
import { setCalendarAccessGranted, setSchoolYearsAction, setSelectedCalendar } from '#/core/store/actions';
import { textOf } from '#/device/calendar/calendarEvent';
import { events } from '#/device/calendar/index.web';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import type { PersonOptions } from '#testing/startAs';
import { startBackend } from '#testing/startPhone';
import { cancelAssignment } from '../../../../backend/rules/jobs';
import { syncCalendar } from '../calendar/syncCalendar';

// Each stand-in server of a day has the same records.
const { find } = startBackend();
const today = find.assignment(sara, { isToday: true });
const [dayOfToday] = find.assignedDays(today);
const longer = find.assignment(sara, { days: 4 });

/**
 * A global of the test environment, so it is declared here and not imported.
 */
declare const setTimeZone: (zone: string) => void;

interface Wishes extends Pick<PersonOptions, 'backend' | 'permissions' | 'control'> {
  /** Whether the assignments also go into the phone's calendar. */
  hasCalendar?: boolean;
  /**
   * Left out, the store stays as it is; an empty list is dispatched and means that no school year
   * is known.
   */
  schoolYears?: SchoolYear[];
  /** The page that lies open above the schedule. */
  page?: ScreenInside;
}

/** A substitute looks at the schedule. */
const openSchedule = ({ permissions = [], schoolYears, hasCalendar, page, ...options }: Wishes = {}) =>
  openPageAs(sara, SCHEDULE_ROUTE, page && { ...page, initial: false }, {
    ...options,
    permissions,
    // The school years have to be in the store by the first render: the range of the query is
    // worked out from them, and the test of the ranges expects a single query.
    before({ store }) {
      if (schoolYears) store.dispatch(setSchoolYearsAction(schoolYears));
      if (!hasCalendar) return;
      store.dispatch(setCalendarAccessGranted(true));
      store.dispatch(setSelectedCalendar('1'));
    },
  });

const schoolYear = (startDate: string, endDate: string, isCurrentSchoolYear = false): SchoolYear => ({
  id: startDate,
  startDate,
  endDate,
  isCurrentSchoolYear,
  earliestDateForAbsenceEntry: startDate,
});

// An element itself, given to `expect`, would be written out at each try.
const isShown = (text: string) => screen.queryByText(text) !== null;
/**
 * Throws when the text is missing or there more than once, so each press also checks that its
 * target is unique.
 */
const press = (text: string) => fireEvent.press(screen.getByText(text));
const schedule = 'GetMobileEmployeeSchedulePageInfo';

/** Today's assignment is the first that can still be cancelled. */
async function askToCancelToday() {
  await screen.findByText(`#C${today.id}`);
  // The cast only quiets the type of an indexed element; without such a button `getAllByRole` has
  // thrown already.
  fireEvent.press(screen.getAllByRole('button', { name: isIos ? 'Show actions' : 'More options' })[0] as never);
  press('Cancel');
}

/**
 * On Android the reason is pressed in a list. On iOS it is a wheel, which reports a position and
 * not a text, so the index of the label is looked up and sent as a change event.
 */
async function chooseReason(reason: string) {
  fireEvent.press(screen.getByRole('button', { name: /^Cancellation Reason/ }));
  if (!isIos) return fireEvent.press(await screen.findByText(reason));
  const wheel = await screen.findByLabelText('Cancellation Reason');
  const index = wheel.props.items.findIndex(({ label }: { label: string }) => label === reason);
  fireEvent(wheel, 'change', { nativeEvent: { newIndex: index, newValue: index } });
}

/**
 * The full stop after the number keeps #C12 from also matching #C123. It is a count, so that an
 * event written twice shows as 2.
 */
const todayInPhone = () => [...events.values()].filter((event) => textOf(event).includes(`#C${today.id}.`)).length;

test('a day is cancelled once, with the reason, and leaves the schedule and the phone’s calendar', async () => {
  const { backend, askedFor } = await openSchedule({
    permissions: [PermissionEnum.AbsVacRemoveSubDay],
    hasCalendar: true,
  });
  // The event has to be there first, or its absence at the end would prove nothing.
  await waitFor(() => expect(todayInPhone()).toBe(1));
  await askToCancelToday();
  await chooseReason('Illness');
  fireEvent.changeText(screen.getByLabelText('Comment'), 'Feverish');
  press('Yes, cancel');
  // A second press while the first request is under way: the list of requests below must still
  // have one entry.
  fireEvent.press(screen.getByRole('button', { name: 'Yes, cancel' }));
  await waitFor(() => expect(isShown(`#C${today.id}`)).toBe(false));
  await waitFor(() => expect(todayInPhone()).toBe(0));
  // Other assignments keep their events, so the calendar wasn't simply emptied.
  expect(events.size).toBeGreaterThan(0);
  // Reasons belong to an organisation, so the expected id is looked up by that of the day as well
  // as by name.
  const [illness] = backend.district.where('AssignmentCancellationReason', {
    orgId: dayOfToday.orgId,
    name: 'Illness',
  });
  expect(askedFor('CancelAssignment')).toEqual([
    {
      cancelRequest: {
        assignmentId: today.id,
        rowVersion: '1',
        vacancyDetailIds: [dayOfToday.id],
        comment: 'Feverish',
        assignmentCancellationReasonId: illness.id,
      },
    },
  ]);
});

test('an answer without a list of assignments leaves the phone’s calendar alone', async () => {
  const { store, backend } = await openSchedule({ hasCalendar: true });
  await waitFor(() => expect(todayInPhone()).toBe(1));
  // From here on each request succeeds but brings no employee. Taken for an empty schedule, that
  // would remove the events.
  backend.fetch = async () => Response.json({ data: { employee: null, user: null } });
  // Awaited to its end, because the event is there from the start and a `waitFor` would pass
  // before the sync had done anything.
  await syncCalendar(store);
  expect(todayInPhone()).toBe(1);
});

test('after a refusal the comment is still there; who may not cancel single days cancels the assignment', async () => {
  const { backend, banners, askedFor } = await openSchedule();
  backend.control({ fail: { operation: 'CancelAssignment', text: 'It begins in an hour.' } });
  await askToCancelToday();
  fireEvent.changeText(screen.getByLabelText('Comment'), 'Feverish');
  press('Yes, cancel');
  await waitFor(() => expect(banners).toEqual([['error', 'It begins in an hour.', '']]));
  await waitFor(() => expect(isShown('Yes, cancel')).toBe(false));
  await askToCancelToday();
  // The second opening shows the same comment, so the state of the dialog has outlived its
  // closing.
  expect(screen.getByDisplayValue('Feverish')).toBeOnTheScreen();
  // Without the permission for single days the request has no `vacancyDetailIds`, and without a
  // choice no reason; `toEqual` would fail on either. The second dialog is never confirmed, so
  // there is one request.
  expect(askedFor('CancelAssignment')).toEqual([
    { cancelRequest: { assignmentId: today.id, rowVersion: '1', comment: 'Feverish' } },
  ]);
});

/**
 * The page loads the whole assignment and picks the day by `assignmentDetailId`, so it needs both
 * ids.
 */
const dayPage = {
  screen: ASSIGNMENT_ROUTE,
  params: { assignmentId: today.id, assignmentDetailId: dayOfToday.id },
} as const;
const wholePage = { screen: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, params: { assignmentId: today.id } } as const;

describe.each([
  ['the schedule', undefined],
  ['the page of its day', dayPage],
  ['its own page', wholePage],
])('from %s', (_, page) => {
  // The two pages have a Cancel button of their own; in the schedule it is reached through the
  // menu of the day.
  const askToCancel = async () => (page ? fireEvent.press(await screen.findByText('Cancel')) : askToCancelToday());
  // The title is that of a whole assignment even from the page of a day, because these tests open
  // it without the permission for single days.
  const isCancelled = ['success', 'Your assignment has been cancelled', `#C${today.id}`];

  test('an assignment is cancelled although the answer gets lost, and so does the schedule after it', async () => {
    const { backend, banners, askedFor, route } = await openSchedule({ page, hasCalendar: true });
    await waitFor(() => expect(todayInPhone()).toBe(1));
    await askToCancel();
    // The cancellation is carried out and only its answer is lost. The dialog then has to look the
    // assignment up and must not send the request again, hence the single `CancelAssignment`
    // below.
    backend.control({ lose: { operation: 'CancelAssignment' } });
    // With the schedule query failing for good, no fresh answer can take the day away; it leaves
    // the page through what `markGone` has noted.
    backend.control({ fail: { operation: schedule, isLasting: true } });
    press('Yes, cancel');
    await waitFor(() => expect(banners).toEqual([isCancelled]));
    await waitFor(() => expect(todayInPhone()).toBe(0));
    expect(route()).toBe(MY_ASSIGNMENTS_ROUTE);
    expect(isShown(`#C${today.id}`)).toBe(false);
    expect(askedFor('CancelAssignment')).toHaveLength(1);
  });

  test('an assignment that the district has changed meanwhile is cancelled at the second try', async () => {
    const { backend, banners, askedFor } = await openSchedule({ page });
    await askToCancel();
    // A change without any new values still raises the row version from 1 to 2, while the open
    // page holds 1 and is refused.
    backend.district.change(backend.district.get('Assignment', today.id), {});
    press('Yes, cancel');
    await waitFor(() => expect(banners).toEqual([['error', expect.any(String), '']]));
    await waitFor(() => expect(isShown('Yes, cancel')).toBe(false));
    await askToCancel();
    press('Yes, cancel');
    await waitFor(() => expect(banners[1]).toEqual(isCancelled));
    // The second try must carry version 2, so the page has to pick it up between the tries without
    // being opened anew.
    expect(askedFor('CancelAssignment')).toMatchObject([
      { cancelRequest: { rowVersion: '1' } },
      { cancelRequest: { rowVersion: '2' } },
    ]);
  });
});

test.each([
  ['a day', dayPage],
  ['an assignment', wholePage],
])('%s that is cancelled says so to whoever has kept its link', async (_, page) => {
  const backend = startBackend();
  // Cancelled before the page opens, so that the page meets it as cancelled from its first answer
  // and not through its own dialog.
  cancelAssignment(backend.district, { assignmentId: today.id }, '2026-03-04T05:00:00');
  await openSchedule({ page, backend });
  await screen.findByText(/is cancelled|HAS BEEN CANCELLED/);
  // A string matches the whole text only, so the notice of the cancellation doesn't count as a
  // Cancel button.
  expect(isShown('Cancel')).toBe(false);
});

test('a schedule that could not be loaded is no empty one', async () => {
  await openSchedule({ control: { fail: { operation: schedule } } });
  fireEvent.press(await screen.findByText('Try again'));
  // Checked right after the press, while the second answer is still to come: neither the failure
  // nor the wait may look like an empty schedule.
  expect(isShown('No assignments found')).toBe(false);
  await screen.findByText(`#C${today.id}`);
});

const thisYear = schoolYear('2025-07-01', '2026-06-30', true);
const nextYear = schoolYear('2026-07-01', '2027-06-30');
/**
 * Two school years that meet within March: one ends on the 15th, the other begins on the 16th.
 */
const [fromMarch, toMarch] = [schoolYear('2026-03-16', '2027-03-15'), schoolYear('2025-03-16', '2026-03-15')];
// Today lies in March 2026. With no year known, six months each way give 2025-09-01 to 2026-09-30.
// If a year begins on 16 March, the 1st has none, so the start still goes back to 2025-09-01,
// while the end is the later of 2026-09-30 and 2027-03-15. On iOS the bounds of the calendar take
// precedence, so the next year is loaded along with this one.
test.each([
  ['the school year', [thisYear], '2025-07-01', '2026-06-30'],
  ['neighbouring school years', [thisYear, nextYear], '2025-07-01', isIos ? '2027-06-01' : '2026-06-30'],
  ['half a year before a school year that begins this month', [fromMarch], '2025-09-01', '2027-03-15'],
  ['both school years of a month', [toMarch, fromMarch], '2025-03-16', '2027-03-15'],
  ['half a year each way while no school year is known', [], '2025-09-01', '2026-09-30'],
  ['half a year each way between two school years', [nextYear], '2025-09-01', '2026-09-30'],
])('west of UTC too, %s is loaded, once', async (_, schoolYears, fromDate, toDate) => {
  // Honolulu is ten hours behind UTC all year, so local midnight is 10:00 UTC. A date read as UTC
  // midnight would fall on the day before and shift the range.
  setTimeZone('Pacific/Honolulu');
  const { askedFor } = await openSchedule({ schoolYears });
  await screen.findByText('My Schedule');
  // Waits until loading is over, so that a needless second query would be among those counted.
  await waitFor(() => expect(screen.queryAllByTestId('loading_indicator').length).toBe(0));
  expect(askedFor(schedule)).toEqual([
    expect.objectContaining({ fromDate, toDate, fromDateTime: `${fromDate}T10:00:00.000Z` }),
  ]);
});

test('a whole assignment is cancelled from its own page, which closes', async () => {
  // Those who may cancel single days send the ids even when all days go, and `toMatchObject`
  // compares this list in full, with its order.
  const vacancyDetailIds = find.assignedDays(longer).map(({ id }: { id: string }) => id);
  const { askedFor, route } = await openSchedule({
    permissions: [PermissionEnum.AbsVacRemoveSubDay],
    page: { screen: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, params: { assignmentId: longer.id } },
  });
  fireEvent.press(await screen.findByText('Cancel'));
  press('Yes, cancel');
  await waitFor(() => expect(route()).toBe(MY_ASSIGNMENTS_ROUTE));
  expect(askedFor('CancelAssignment')).toMatchObject([{ cancelRequest: { vacancyDetailIds } }]);
});

test('who may give back single days in one district may not do so in another', async () => {
  const backend = startBackend();
  const { district } = backend;
  const [day] = find.assignedDays(longer);
  // The district of the day loses the permission and the others get it. This relies on separate
  // permission sets: in a shared one the last turn would win.
  for (const { orgId, substituteSetId } of district.where('OrgUser', { email: sara })) {
    const permissions = orgId === day.orgId ? [] : [PermissionEnum.AbsVacRemoveSubDay];
    Object.assign(district.get('PermissionSet', substituteSetId), { permissions });
  }
  const params = { assignmentId: longer.id, assignmentDetailId: day.id };
  await openPageAs(sara, SCHEDULE_ROUTE, { screen: ASSIGNMENT_ROUTE, params, initial: false }, { backend });
  fireEvent.press(await screen.findByText('Cancel'));
  // The permission is looked up by the organisation of the day, so having it elsewhere must not
  // offer a single day here.
  await screen.findByText(/^This assignment can’t be cancelled in part/);
});

// An empty id sends no query for the assignment at all, and the page must then say that it is
// missing and not wait forever.
test.each([
  ['an assignment', SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, { assignmentId: '1' }],
  ['an assignment whose link has lost its number', SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, { assignmentId: '' }],
  ['a day', ASSIGNMENT_ROUTE, { assignmentId: '1', assignmentDetailId: dayOfToday.id }],
])('%s that is gone says so, and the schedule is loaded again on return', async (_, screenName, params) => {
  const { askedFor } = await openSchedule({ page: { screen: screenName, params } as ScreenInside });
  // The optional 1 covers both the unknown number and the empty one, which leaves "C#" alone.
  await screen.findByText(/^Assignment C#1? is not available$/);
  expect(isShown('Cancel')).toBe(false);
  await waitFor(() => expect(askedFor(schedule)).toHaveLength(1));
  // Going back gives the schedule the focus, at which it loads again. `act` lets the updates from
  // this call outside of any event finish.
  await act(async () => goBack());
  await waitFor(() => expect(askedFor(schedule)).toHaveLength(2));
});
