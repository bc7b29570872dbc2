import { format } from 'date-fns';
import { isIos } from '#/core/platform';
import {
  setActingUserId,
  setCalendarAccessGranted,
  setReminderCalendarValue,
  setSelectedCalendar,
} from '#/core/store/actions';
import { textOf } from '#/device/calendar/calendarEvent';
import { calendars, events, permission } from '#/device/calendar/index.web';
import { startPhone } from '#testing/startPhone';
import { type AssignmentDay, readAssignmentId } from './getCalendarEventData';
import { leaveCalendar, syncCalendar } from './syncCalendar';

const schoolYear = { startDate: '2025-08-01', endDate: '2026-07-31' };

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.useFakeTimers({ now: new Date(2026, 2, 4, 9) });
  events.clear();
  calendars.set('1', { title: 'Personal' });
  permission.access = 'granted';
});

/** "7:03-05" is the day of assignment 7 on March 5. */
function day(text: string, changes?: Partial<AssignmentDay>): AssignmentDay {
  const [assignmentId = '', date] = text.split(':');
  return {
    id: text,
    startTimeLocal: `2026-${date}T08:00:00`,
    endTimeLocal: `2026-${date}T15:30:00`,
    assignment: { id: assignmentId },
    location: null,
    vacancy: null,
    ...changes,
  };
}

function setUp() {
  const { store, banners } = startPhone({ date: new Date(2026, 2, 4, 9) });
  store.dispatch(setCalendarAccessGranted(true));
  store.dispatch(setSelectedCalendar('1'));
  const listDays = (list: (string | AssignmentDay)[]) => list.map((one) => (typeof one === 'string' ? day(one) : one));
  return {
    store,
    banners,
    syncAll: (...list: (string | AssignmentDay)[]) => syncCalendar(store, { ...schoolYear, days: listDays(list) }),
    syncOne: (assignmentId: string, ...list: (string | AssignmentDay)[]) =>
      syncCalendar(store, { ...schoolYear, assignmentId, days: listDays(list) }),
    remove: (assignmentId: string) => leaveCalendar(store, assignmentId),
  };
}

const shown = () =>
  [...events.values()].map((event) => `${readAssignmentId(textOf(event))}:${format(event.startDate, 'MM-dd')}`).sort();

function eventOn(date: string) {
  const found = [...events.values()].find(({ startDate }) => format(startDate, 'MM-dd') === date);
  if (!found) throw new Error(`No event on ${date}`);
  return found;
}

const before = ['7:03-05', '7:03-06', '8:03-09'];

test.each<[string, (phone: ReturnType<typeof setUp>) => unknown, string[]]>([
  [
    'two syncs at once write no day twice',
    ({ syncAll }) => [syncAll(...before, '9:03-10'), syncAll(...before, '9:03-10')],
    [...before, '9:03-10'],
  ],
  [
    'a new assignment leaves the others',
    ({ syncOne }) => syncOne('9', '9:03-06'),
    ['7:03-05', '7:03-06', '8:03-09', '9:03-06'],
  ],
  ['a whole schedule takes away what it lacks', ({ syncAll }) => syncAll('7:03-06'), ['7:03-06']],
  ['so does an empty one', ({ syncAll }) => syncAll(), []],
  ['a cancelled assignment goes with all its days', ({ remove }) => remove('7'), ['8:03-09']],
  [
    'so does one that a late message brings though it is cancelled',
    ({ syncOne }) => {
      const assignment = { id: '7', cancelledAtUtc: '2026-03-04T14:00:00Z' };
      return syncOne('7', day('7:03-05', { assignment }), day('7:03-06', { assignment }));
    },
    ['8:03-09'],
  ],
  [
    'also when one of its events was deleted by hand',
    ({ remove }) => {
      events.delete(eventOn('03-05').id);
      return remove('7');
    },
    ['8:03-09'],
  ],
  [
    'an event that was deleted by hand comes back, and a second one for the same day goes',
    ({ syncAll }) => {
      events.delete(eventOn('03-05').id);
      events.set('copy', { ...eventOn('03-06'), id: 'copy' });
      return syncAll(...before);
    },
    before,
  ],
  [
    'a day that moves takes its event along, one that leaves the assignment loses it',
    ({ syncOne }) => syncOne('7', day('7:03-12', { id: '7:03-05' })),
    ['7:03-12', '8:03-09'],
  ],
  [
    'a day that had begun, and is to begin later after all, has one event',
    async ({ syncAll }) => {
      jest.setSystemTime(new Date(2026, 2, 4, 7));
      await syncAll('7:03-04', ...before);
      jest.setSystemTime(new Date(2026, 2, 4, 9));
      await syncAll(day('7:03-04', { startTimeLocal: '2026-03-04T10:30:00' }), ...before);
    },
    ['7:03-04', ...before],
  ],
  [
    'a day that is taken anew belongs to its new assignment',
    ({ syncAll, remove }) => [syncAll(day('9:03-05', { id: '7:03-05' }), '8:03-09'), remove('9')],
    ['8:03-09'],
  ],
])('%s', async (_, change, after) => {
  const phone = setUp();
  await phone.syncAll(...before);
  await Promise.all([change(phone)].flat());
  expect(shown()).toEqual(after);
  // By these records a later cancellation finds every event.
  const recorded = phone.store.getState().calendar.savedCalendarEvents.map(({ eventId }) => eventId);
  expect(recorded.sort()).toEqual([...events.keys()].sort());
  expect(phone.banners).toEqual([]);
});

test('what has begun, what the person wrote and what lies in another calendar stays', async () => {
  const { store, syncAll } = setUp();
  jest.setSystemTime(new Date(2026, 2, 4, 7));
  await syncAll('7:03-04', '7:03-05');
  jest.setSystemTime(new Date(2026, 2, 4, 9));
  store.dispatch(setSelectedCalendar('2'));
  await syncAll('8:03-05');
  events.set('own', {
    ...eventOn('03-05'),
    id: 'own',
    calendar: { id: '2' },
    [isIos ? 'notes' : 'description']: 'Ask about assignment #C7',
  });
  const all = shown();
  await syncAll();
  expect(shown()).toEqual(all.filter((text) => text !== '8:03-05'));
});

test('a private event that has the id of one that was written stays when the assignment is cancelled', async () => {
  const { syncAll, remove } = setUp();
  await syncAll('7:03-05');
  const dentist = { ...eventOn('03-05'), title: 'Dentist', [isIos ? 'notes' : 'description']: '' };
  events.set(dentist.id, dentist);
  await remove('7');
  expect([...events.values()]).toEqual([dentist]);
});

test('a new reminder changes the events, and an equal schedule changes nothing', async () => {
  const { store, syncAll } = setUp();
  await syncAll(...before);
  const written = [...events.values()];
  await syncAll(...before);
  expect([...events.values()].every((event, index) => event === written[index])).toBe(true);

  store.dispatch(setReminderCalendarValue('1dBefore'));
  await syncAll(...before);
  expect(eventOn('03-05')).toEqual({ ...written[0], alarms: [{ date: new Date(2026, 2, 4, 8).toISOString() }] });
  expect(shown()).toEqual(before);
});

test.each<[string, (phone: ReturnType<typeof setUp>) => unknown]>([
  ['the person has switched it off', ({ store }) => store.dispatch(setCalendarAccessGranted(false))],
  ['no calendar is chosen', ({ store }) => store.dispatch(setSelectedCalendar(''))],
  ['an administrator acts as somebody else', ({ store }) => store.dispatch(setActingUserId(7))],
  ['the phone no longer allows it', () => Object.assign(permission, { access: 'blocked' })],
  ['the phone hides the calendar with its events', () => calendars.set('1', { title: 'Personal', isHidden: true })],
  ['the school year is over', () => jest.setSystemTime(new Date(2026, 7, 1))],
])('nothing is written or said when %s', async (_, change) => {
  const phone = setUp();
  await phone.syncAll('7:03-05');
  change(phone);
  await phone.syncAll('8:03-09');
  expect(shown()).toEqual(['7:03-05']);
  expect(phone.banners).toEqual([]);
});

test('one refused event holds up no other, and a lost calendar is told once', async () => {
  const { store, banners, syncAll } = setUp();
  await syncAll('7:03-05', day('7:03-06', { endTimeLocal: '2026-03-06T07:00:00' }), '8:03-09');
  expect(shown()).toEqual(['7:03-05', '8:03-09']);
  expect(banners).toEqual([['error', 'The start date must be before the end date.', '']]);

  store.dispatch(setSelectedCalendar('gone'));
  await syncAll(...before);
  expect(banners.slice(1)).toEqual([['error', 'The chosen calendar is no longer on this phone', '']]);
});
