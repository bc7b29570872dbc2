/*
 * Runs the app as one person over an in-memory map of calendar events. The tests dispatch push
 * messages or app-state changes and then read the store and the map, which module scope shares
 * between them.
 */
import { waitFor } from '@testing-library/react-native';
import { NOTIFICATION_REASON_IDS } from '#/core/constants/notifications';
import { processMessage, refetchJobsList, setCalendarAccessGranted, setSelectedCalendar } from '#/core/store/actions';
import { events } from '#/device/calendar/index.web';
import { sara } from '#testing/people';
import { startAs } from '#testing/startAs';

async function setUp() {
  // The map outlives a test, so it is emptied before the app starts.
  events.clear();
  const phone = await startAs(sara);
  const { store } = phone;
  store.dispatch(setCalendarAccessGranted(true));
  store.dispatch(setSelectedCalendar('1'));
  return phone;
}

test('a message about an assignment is followed in the calendar, and the jobs are loaded again', async () => {
  const { store } = await setUp();
  /** Tells whether the list of jobs is to load again. */
  const push = async (NotificationReasonId: string) => {
    // Puts the flag back, so that a true afterwards comes from this message alone.
    store.dispatch(refetchJobsList(false));
    await new Promise<void>((onProcessed) => {
      store.dispatch(processMessage({ message: { data: { NotificationReasonId } }, onProcessed }));
    });
    return store.getState().ui.refetchJobsList;
  };
  // With the app's own setting off, the saga returns before any put, yet its finally still calls
  // onProcessed, so push resolves with false.
  store.dispatch(setCalendarAccessGranted(false));
  expect(await push(NOTIFICATION_REASON_IDS.Sub_AssignedByOther)).toBe(false);
  store.dispatch(setCalendarAccessGranted(true));
  // This reason is not among the assignment codes: the jobs load again, but no event is written.
  expect(await push(NOTIFICATION_REASON_IDS.Sub_AvailableAssignment)).toBe(true);
  expect(events.size).toBe(0);
  expect(await push(NOTIFICATION_REASON_IDS.Sub_AssignedByOther)).toBe(true);
  expect(events.size).toBeGreaterThan(0);
});

test('whoever comes back to the app finds the phone’s calendars of now, and the chosen one still chosen', async () => {
  const { store, changeAppState } = await setUp();
  // No calendar has this id, and reading the list anew must not replace it.
  store.dispatch(setSelectedCalendar('gone'));
  changeAppState('active');
  const calendar = () => store.getState().calendar;
  await waitFor(() => expect(calendar().availableCalendars.map(({ title }) => title)).toEqual(['Personal', 'Work']));
  expect(calendar().selectedCalendarId).toBe('gone');
});
