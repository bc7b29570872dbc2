/*
 * Runs the settings page against a calendar kept in memory, on either platform's look. The helpers
 * open the page, flip the switch and choose from a row; the tests then look at the store, the page
 * or the written events. Events, permission and calendars live in a shared module, so what one
 * test changes there must be undone for the next.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { networkIsBack } from '#/core/api/connection';
import { isIos } from '#/core/platform';
import { DEVICE_SETTINGS_ROUTE } from '#/core/routes/routeNames';
import { setCalendarAccessGranted, setReminderCalendarValue, setSelectedCalendar } from '#/core/store/actions';
import { calendars, events, permission } from '#/device/calendar/index.web';
import * as links from '#/device/links';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import type { Phone } from '#testing/startPhone';

beforeEach(() => {
  events.clear();
  permission.access = 'granted';
});

const openSettings = (before?: (phone: Phone) => void) =>
  openPageAs(sara, DEVICE_SETTINGS_ROUTE, undefined, { before });

/**
 * Passed as `before`, this gives the store a granted switch and a chosen calendar, as if left from
 * an earlier visit.
 */
const on = ({ store }: Phone) => {
  store.dispatch(setCalendarAccessGranted(true));
  store.dispatch(setSelectedCalendar('1'));
};

const flip = async (isOn: boolean) =>
  fireEvent(await screen.findByLabelText('Enable calendar integration'), 'valueChange', isOn);

/**
 * Android chooses with one tap on a radio. On iOS the wheel is turned by index, looked up in the
 * wheel's own items because an extra entry may stand in front of the options; "Done" then
 * confirms.
 */
async function choose(row: RegExp, choice: string) {
  fireEvent.press(await screen.findByRole('button', { name: row }));
  if (!isIos) return fireEvent.press(await screen.findByRole('radio', { name: choice }));
  const wheel = await screen.findByLabelText(row);
  const index = wheel.props.items.findIndex(({ label }: { label: string }) => label === choice);
  fireEvent(wheel, 'change', { nativeEvent: { newIndex: index, newValue: index } });
  fireEvent.press(screen.getAllByRole('button', { name: 'Done' }).at(-1) as never);
}

/**
 * The distinct distances, in milliseconds, between each event's start and its first alarm. One
 * element means that all events share a reminder: two hours before gives 7,200,000.
 */
const reminders = () =>
  new Set(
    [...events.values()].map(
      ({ startDate, alarms: [alarm] }) => alarm && Date.parse(startDate) - Date.parse(alarm.date),
    ),
  );
const HOUR = 3_600_000;

// "denied" leads to a question that is denied again, with no visit to the phone's settings.
// "blocked" skips the question and opens those settings once.
test.each([
  ['refused when asked', 'denied', 0],
  ['refused for good', 'blocked', 1],
] as const)('access that is %s leaves it off, and the page says what to do', async (_, access, visits) => {
  permission.access = access;
  const openPhoneSettings = jest.spyOn(links, 'openPhoneSettings');
  const { store } = await openSettings();
  await flip(true);
  await screen.findByText(/Allow it in your phone’s settings/);
  expect(openPhoneSettings).toHaveBeenCalledTimes(visits);
  expect(store.getState().calendar.isCalendarAccessGranted).toBe(false);

  permission.access = 'granted';
  await flip(true);
  await screen.findByRole('button', { name: /^Reminder/ });
  expect(screen.queryByText(/Allow it/)).not.toBeOnTheScreen();
});

test('access that was withdrawn switches it off at the next visit, and the choices stay', async () => {
  permission.access = 'blocked';
  const { store } = await openSettings(on);
  // The page checks access when it opens with the switch on, so nothing needs to be pressed here.
  await waitFor(() => expect(store.getState().calendar.isCalendarAccessGranted).toBe(false));
  expect(store.getState().calendar.selectedCalendarId).toBe('1');
});

test('switched off and on again, it brings the calendar that is still chosen in step', async () => {
  await openSettings(on);
  await flip(false);
  await flip(true);
  await waitFor(() => expect(events.size).toBeGreaterThan(0));
});

test('the only calendar of a phone can be chosen', async () => {
  // The calendars are a shared map: the others are taken out before the page reads them, and put
  // back once the choice is made.
  const others = [...calendars].filter(([id]) => id !== '2');
  for (const [id] of others) calendars.delete(id);
  const { store } = await openSettings();
  await flip(true);
  await choose(isIos ? /^Select calendar/ : /^Calendar/, 'Work');
  for (const [id, calendar] of others) calendars.set(id, calendar);
  expect(store.getState().calendar.selectedCalendarId).toBe('2');
  await waitFor(() => expect(events.size).toBeGreaterThan(0));
});

test('a reminder that is changed while the events are written, or without a network, holds for all of them', async () => {
  const { store, backend } = await openSettings(on);
  await choose(/^Reminder/, '1 hour before');
  await waitFor(() => expect(events.size).toBeGreaterThan(0));
  // Goes straight to the store, without the sync that a choice in the page starts. The later
  // choice of two hours must win over it.
  act(() => void store.dispatch(setReminderCalendarValue('5minBefore')));
  await choose(/^Reminder/, '2 hours before');
  await waitFor(() => expect(reminders()).toEqual(new Set([2 * HOUR])));

  backend.control({ gone: true });
  await choose(/^Reminder/, '1 hour before');
  // Gives the sync time to run into the missing network before it returns.
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  backend.control({ gone: false });
  act(networkIsBack);
  await waitFor(() => expect(reminders()).toEqual(new Set([HOUR])));
});
