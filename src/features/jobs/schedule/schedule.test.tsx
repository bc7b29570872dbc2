/** @jest-environment ./src/core/time/zoneEnvironment.js */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { PermissionEnum } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { goBack, navigate } from '#/core/routes/navigationRef';
import { ASSIGNMENT_ROUTE, MY_ASSIGNMENTS_ROUTE, SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS } from '#/core/routes/routeNames';
import { setCalendarAccessGranted, setSelectedCalendar } from '#/core/store/actions';
import { events } from '#/device/calendar/index.web';
import { DropDownHolder } from '#/ui/notify';
import { removeCalendarEvent } from '../calendar/syncCalendar';
import { openSchedule, schoolYear } from './openSchedule';

declare const setTimeZone: (zone: string) => void;

jest.setTimeout(20_000);
beforeEach(() => jest.spyOn(console, 'error').mockImplementation(() => {}));
afterEach(() => jest.useRealTimers());

// An element itself, given to `expect`, would be written out at each try.
const isShown = (text: string) => screen.queryByText(text) !== null;
const press = (text: string) => fireEvent.press(screen.getByText(text));
const schedule = 'GetMobileEmployeeSchedulePageInfo';

/** Today's assignment is the first that can still be cancelled. */
async function askToCancelToday() {
  await screen.findByText('#C360157');
  fireEvent.press(screen.getAllByRole('button', { name: isIos ? 'Show actions' : 'More options' })[0] as never);
  press('Cancel');
}

async function chooseReason(reason: string) {
  fireEvent.press(screen.getByRole('button', { name: /^Cancellation Reason/ }));
  if (!isIos) return fireEvent.press(await screen.findByText(reason));
  const wheel = await screen.findByLabelText('Cancellation Reason');
  const index = wheel.props.items.findIndex(({ label }: { label: string }) => label === reason);
  fireEvent(wheel, 'change', { nativeEvent: { newIndex: index, newValue: index } });
}

const todayInPhone = () => [...events.values()].filter(({ notes }) => notes.includes('#C360157.')).length;

test('a day is cancelled once, with the reason, and leaves the schedule and the phone’s calendar', async () => {
  const { store, askedFor } = openSchedule({ permissions: [PermissionEnum.AbsVacRemoveSubDay] });
  store.dispatch(setCalendarAccessGranted(true));
  store.dispatch(setSelectedCalendar('1'));
  await waitFor(() => expect(todayInPhone()).toBe(1));
  await askToCancelToday();
  await chooseReason('Illness');
  fireEvent.changeText(screen.getByLabelText('Comment'), 'Feverish');
  press('Yes, cancel');
  fireEvent.press(screen.getByRole('button', { name: 'Yes, cancel' }));
  await waitFor(() => expect(isShown('#C360157')).toBe(false));
  await waitFor(() => expect(todayInPhone()).toBe(0));
  expect(events.size).toBeGreaterThan(0);
  expect(askedFor('CancelAssignment')).toEqual([
    {
      cancelRequest: {
        assignmentId: '360157',
        rowVersion: '1',
        vacancyDetailIds: ['320791'],
        comment: 'Feverish',
        assignmentCancellationReasonId: '80000',
      },
    },
  ]);
});

test('an answer without a list of assignments leaves the phone’s calendar alone', async () => {
  const { store, backend } = openSchedule();
  store.dispatch(setCalendarAccessGranted(true));
  store.dispatch(setSelectedCalendar('1'));
  await waitFor(() => expect(todayInPhone()).toBe(1));
  backend.fetch = async () => Response.json({ data: { employee: null, user: null } });
  act(() => navigate(SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, {}));
  act(goBack);
  await waitFor(() => expect(isShown('#C360157')).toBe(false));
  // Its turn comes after whatever that answer started.
  await removeCalendarEvent(store as never, 'another');
  expect(todayInPhone()).toBe(1);
});

test('after a refusal the comment is still there; who may not cancel single days cancels the assignment', async () => {
  const alert = jest.fn();
  DropDownHolder.setDropDown({ alert });
  const { backend, askedFor } = openSchedule();
  backend.control({ fail: { operation: 'CancelAssignment', text: 'It begins in an hour.' } });
  await askToCancelToday();
  fireEvent.changeText(screen.getByLabelText('Comment'), 'Feverish');
  press('Yes, cancel');
  await waitFor(() => expect(alert).toHaveBeenCalledWith('error', 'It begins in an hour.', ''));
  await waitFor(() => expect(isShown('Yes, cancel')).toBe(false));
  await askToCancelToday();
  expect(screen.getByDisplayValue('Feverish')).toBeTruthy();
  expect(askedFor('CancelAssignment')).toEqual([
    { cancelRequest: { assignmentId: '360157', rowVersion: '1', comment: 'Feverish' } },
  ]);
});

test('an assignment that changes under the open dialog can still be cancelled', async () => {
  const { backend, askedFor } = openSchedule();
  await askToCancelToday();
  backend.district.change(backend.district.get('Assignment', '360157'), {});
  await act(() => screen.UNSAFE_getByType(FlatList).props.refreshControl.props.onRefresh());
  press('Yes, cancel');
  await waitFor(() => expect(isShown('#C360157')).toBe(false));
  expect(askedFor('CancelAssignment')).toMatchObject([{ cancelRequest: { rowVersion: '2' } }]);
});

test('a schedule that could not be loaded is no empty one', async () => {
  openSchedule({ control: { fail: { operation: schedule } } });
  fireEvent.press(await screen.findByText('Try again'));
  expect(isShown('No assignments found')).toBe(false);
  await screen.findByText('#C360157');
});

const thisYear = schoolYear('2025-07-01', '2026-06-30', true);
const nextYear = schoolYear('2026-07-01', '2027-06-30');
test.each([
  ['the school year', [thisYear], '2025-07-01', '2026-06-30'],
  ['neighbouring school years', [thisYear, nextYear], '2025-07-01', isIos ? '2027-06-01' : '2026-06-30'],
  ['a school year that begins this month', [schoolYear('2026-03-16', '2026-06-10')], '2026-03-16', '2026-06-10'],
  ['half a year each way while no school year is known', [], '2025-09-01', '2026-09-30'],
])('west of UTC too, %s is loaded, once', async (_, schoolYears, fromDate, toDate) => {
  setTimeZone('Pacific/Honolulu');
  const { askedFor } = openSchedule({ schoolYears });
  await screen.findByText('My Schedule');
  await waitFor(() => expect(screen.queryAllByTestId('loading_indicator')).toHaveLength(0));
  expect(askedFor(schedule)).toEqual([
    expect.objectContaining({ fromDate, toDate, fromDateTime: `${fromDate}T10:00:00.000Z` }),
  ]);
  setTimeZone('UTC');
});

test('a whole assignment is cancelled from its own page, which closes', async () => {
  const { askedFor, route } = openSchedule({
    permissions: [PermissionEnum.AbsVacRemoveSubDay],
    page: { name: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, params: { assignmentId: '360165' } },
  });
  fireEvent.press(await screen.findByText('Cancel'));
  press('Yes, cancel');
  await waitFor(() => expect(route()).toBe(MY_ASSIGNMENTS_ROUTE));
  expect(askedFor('CancelAssignment')).toMatchObject([
    { cancelRequest: { vacancyDetailIds: ['320826', '320827', '320828', '320829'] } },
  ]);
});

test.each([
  ['an assignment', SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, { assignmentId: '1' }],
  ['an assignment whose link has lost its number', SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, { assignmentId: '' }],
  ['a day', ASSIGNMENT_ROUTE, { assignmentId: '1', assignmentDetailId: '320791' }],
])('%s that is gone says so, and the schedule is loaded again on return', async (_, name, params) => {
  const { askedFor } = openSchedule({ page: { name, params } });
  await screen.findByText(/^Assignment C#1? is not available$/);
  expect(isShown('Cancel')).toBe(false);
  await waitFor(() => expect(askedFor(schedule)).toHaveLength(1));
  await act(async () => goBack());
  await waitFor(() => expect(askedFor(schedule)).toHaveLength(2));
});
