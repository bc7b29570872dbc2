import { waitFor } from '@testing-library/react-native';
import { NOTIFICATION_REASON_IDS } from '#/core/constants/notifications';
import { processMessage, refetchJobsList, setCalendarAccessGranted, setSelectedCalendar } from '#/core/store/actions';
import { textOf } from '#/device/calendar/calendarEvent';
import { events } from '#/device/calendar/index.web';
import { sara } from '#testing/people';
import { staleSession } from '#testing/staleSession';
import { startBackend, startPhone } from '#testing/startPhone';
import { readAssignmentId } from './getCalendarEventData';

function setUp() {
  const backend = startBackend();
  const user = backend.find.user(sara);
  const stored = { auth: staleSession(backend, sara), user: { userId: user.id } };
  const { store, changeAppState } = startPhone({ backend, stored });
  store.dispatch(setCalendarAccessGranted(true));
  store.dispatch(setSelectedCalendar('1'));

  /** Tells whether the list of jobs is to load again. */
  const push = async (NotificationReasonId: string, ObjectId: string) => {
    store.dispatch(refetchJobsList(false));
    const message = { data: { NotificationReasonId, ObjectId } };
    await new Promise<void>((onProcessed) => {
      store.dispatch(processMessage({ message, onProcessed }));
    });
    return store.getState().ui.refetchJobsList;
  };
  const memberIds = backend.district.where('OrgUser', { userId: user.id }).map(({ id }: { id: string }) => id);
  const assignments: { id: string }[] = backend.district
    .all('Assignment')
    .filter(
      (assignment: { employeeId: string; cancelledAtUtc?: string }) =>
        memberIds.includes(assignment.employeeId) && !assignment.cancelledAtUtc,
    );
  const countDays = (assignmentId: string) => backend.district.where('VacancyDetail', { assignmentId }).length;
  return { backend, store, push, changeAppState, assignments, countDays };
}

const countEvents = (assignmentId: string) =>
  [...events.values()].filter((event) => readAssignmentId(textOf(event)) === assignmentId).length;

test('messages put an assignment into the calendar and take it out', async () => {
  const { backend, store, push, assignments, countDays } = setUp();
  const [first, second] = assignments.sort((a, b) => countDays(b.id) - countDays(a.id));
  if (!first || !second) throw new Error('The substitute has too few assignments');
  expect(countDays(first.id)).toBeGreaterThan(1);

  expect(await push(NOTIFICATION_REASON_IDS.Sub_AssignedByOther, first.id)).toBe(true);
  await push(NOTIFICATION_REASON_IDS.Sub_AssignedBySelf, second.id);
  const [moved, left] = backend.district.where('VacancyDetail', { assignmentId: first.id });
  const times = { startTimeLocal: '2031-03-05T08:00:00', endTimeLocal: '2031-03-05T15:30:00' };
  for (const [day, change] of [
    [moved, times],
    [left, { assignmentId: null }],
  ]) {
    backend.district.change(day, change);
    await push(NOTIFICATION_REASON_IDS.Sub_AssignmentUpdatedByOther, first.id);
    expect(countEvents(first.id)).toBe(countDays(first.id));
    expect([...events.values()].filter(({ startDate }) => startDate.startsWith('2031-03-05'))).toHaveLength(1);
  }
  expect([first, second].map(({ id }) => countEvents(id))).toEqual([first, second].map(({ id }) => countDays(id)));

  await push(NOTIFICATION_REASON_IDS.Sub_RemovedByOther, first.id);
  expect([first, second].map(({ id }) => countEvents(id))).toEqual([0, countDays(second.id)]);

  store.dispatch(setCalendarAccessGranted(false));
  expect(await push(NOTIFICATION_REASON_IDS.Sub_RemovedByOther, second.id)).toBe(false);
  expect(countEvents(second.id)).toBe(countDays(second.id));
});

test('whoever comes back to the app finds the phone’s calendars of now, and the chosen one still chosen', async () => {
  const { store, changeAppState } = setUp();
  store.dispatch(setSelectedCalendar('gone'));
  changeAppState('active');
  const calendar = () => store.getState().calendar;
  await waitFor(() => expect(calendar().availableCalendars.map(({ title }) => title)).toEqual(['Personal', 'Work']));
  expect(calendar().selectedCalendarId).toBe('gone');
});
