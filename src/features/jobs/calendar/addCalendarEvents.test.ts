/*
 * Runs addCalendarEvents against an in-memory calendar and a real store, then compares the events
 * that are left. Most tests write a first schedule, change something in the schedule, the store,
 * the clock or the phone, and write again. The calendar's events, calendars and permission are
 * module-level objects shared by all tests, so they are put back before each one.
 */
import { format } from 'date-fns';
import { isIos } from '#/core/platform';
import { setCalendarAccessGranted, setReminderCalendarValue, setSelectedCalendar } from '#/core/store/actions';
import { textOf } from '#/device/calendar/calendarEvent';
import { calendars, events, permission } from '#/device/calendar/index.web';
import { startPhone } from '#testing/startPhone';
import { addCalendarEvents } from './addCalendarEvents';
import { type AssignmentDay, readAssignmentId } from './getCalendarEventData';

// Some tests make calendar 1 read-only or hidden, or block the permission, and each of these would
// otherwise leak into the next test.
beforeEach(() => {
  // Months count from 0, so this is March 4 at 09:00. The code under test never touches events
  // before the start of today, so this clock decides what may change.
  jest.useFakeTimers({ now: new Date(2026, 2, 4, 9) });
  events.clear();
  calendars.set('1', { title: 'Personal' });
  permission.access = 'granted';
});

/** "7:03-05" is the day of assignment 7 on March 5. */
function day(text: string, changes?: Partial<AssignmentDay>): AssignmentDay {
  // '7:03-05' gives assignment '7' and an event on 2026-03-05 from 08:00 to 15:30. The whole text
  // is also the day's id, so a test that moves a day must pass the old id in `changes`.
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
  /** Writes what the person has from March 4 to the end of the school year. */
  const write = async (...list: (string | AssignmentDay)[]) => {
    // Read anew at each call, so a write sees the records that the previous one stored and any
    // setting dispatched in between.
    const { savedCalendarEvents, selectedCalendarId, reminderValue, isCalendarAccessGranted } =
      store.getState().calendar;
    // The final `true` is `dropsRecords`, which lets records go along with their events.
    // `ownAssignments` is left out, so an event of any assignment that can be read from its text
    // counts as the person's own.
    await addCalendarEvents(
      list.map((one) => (typeof one === 'string' ? day(one) : one)),
      store.dispatch,
      savedCalendarEvents,
      selectedCalendarId ?? '',
      reminderValue,
      isCalendarAccessGranted,
      '2026-03-04',
      '2026-07-31',
      true,
    );
  };
  return { store, banners, write };
}

/**
 * Reads the assignment from the event's text, not from the store's records, and gives it the form
 * that `day` takes. Sorting makes the result independent of the order of writing.
 */
const shown = () =>
  [...events.values()].map((event) => `${readAssignmentId(textOf(event))}:${format(event.startDate, 'MM-dd')}`).sort();

function eventOn(date: string) {
  const found = [...events.values()].find(({ startDate }) => format(startDate, 'MM-dd') === date);
  if (!found) throw new Error(`No event on ${date}`);
  return found;
}

/**
 * In sorted order, because the expected lists built from it are compared with what `shown`
 * returns.
 */
const before = ['7:03-05', '7:03-06', '8:03-09'];

test.each<[string, (phone: ReturnType<typeof setUp>) => unknown, string[]]>([
  ['a day that is gone loses its event, the others stay', ({ write }) => write('7:03-06', '8:03-09'), before.slice(1)],
  ['without any day there is no event', ({ write }) => write(), []],
  [
    'a cancelled day is none',
    ({ write }) => {
      // Both days of assignment 7 share this cancelled assignment, so both are skipped and their
      // events are left over for deletion.
      const assignment = { id: '7', cancelledAtUtc: '2026-03-04T14:00:00Z' };
      return write(day('7:03-05', { assignment }), day('7:03-06', { assignment }), '8:03-09');
    },
    ['8:03-09'],
  ],
  [
    'an event that was deleted by hand comes back, and a second one for the same day goes',
    ({ write }) => {
      // One event is missing while its record remains, and another exists twice. The recorded id
      // is matched first, so the original is kept and 'copy' is left without a day.
      events.delete(eventOn('03-05').id);
      events.set('copy', { ...eventOn('03-06'), id: 'copy' });
      return write(...before);
    },
    before,
  ],
  [
    'a day that moves takes its event along',
    ({ write }) => write(day('7:03-12', { id: '7:03-05' }), '8:03-09'),
    ['7:03-12', '8:03-09'],
  ],
  [
    'a day that was taken away and given back belongs to its new assignment',
    ({ write }) => write(day('9:03-05', { id: '7:03-05' }), ...before.slice(1)),
    [...before.slice(1), '9:03-05'],
  ],
  [
    'today’s day is there also when it has begun, and goes when it is taken away',
    async ({ write }) => {
      // It is 09:00 and this day began at 08:00. The range starts at midnight, so the event is
      // written all the same, and is removed by the next write.
      await write('7:03-04', ...before);
      expect(shown()).toEqual(['7:03-04', ...before]);
      await write(...before);
    },
    before,
  ],
])('%s', async (_, change, after) => {
  const { store, banners, ...phone } = setUp();
  await phone.write(...before);
  await change({ store, banners, ...phone });
  expect(shown()).toEqual(after);
  // Records and events must agree both ways: no record may point to a missing event, and no event
  // may lack its record.
  const recorded = store.getState().calendar.savedCalendarEvents;
  expect(recorded.map(({ eventId }) => eventId).sort()).toEqual([...events.keys()].sort());
  expect(banners).toEqual([]);
});

test('what was before today and what the person wrote stays', async () => {
  const { write } = setUp();
  await write('7:03-04', '7:03-05');
  jest.setSystemTime(new Date(2026, 2, 5, 7));
  // Mentions #C7 in the field that the platform uses, but not in the wording of a written event.
  // The empty write below must therefore leave it alone.
  const own = { ...eventOn('03-05'), id: 'own', [isIos ? 'notes' : 'description']: 'Ask about assignment #C7' };
  events.set(own.id, own);
  await write();
  expect([...events.values()]).toEqual([eventOn('03-04'), own]);
});

test('in a calendar that was chosen before, only the days that are still so stay', async () => {
  const { store, write } = setUp();
  await write(...before);
  store.dispatch(setSelectedCalendar('2'));
  // In calendar 1 an old event stays only if assignment and start still match. That holds for
  // March 5; March 6 now starts at 12:00, and March 9 is no longer in the schedule.
  await write('7:03-05', day('7:03-06', { startTimeLocal: '2026-03-06T12:00:00' }));
  expect([...events.values()].map(({ calendar, startDate }) => [calendar.id, format(startDate, 'MM-dd HH')])).toEqual([
    ['1', '03-05 08'],
    ['2', '03-05 08'],
    ['2', '03-06 12'],
  ]);
});

test('an event that can’t be deleted is told, and goes the next time', async () => {
  const { banners, write } = setUp();
  await write(...before);
  calendars.set('1', { title: 'Personal', isReadOnly: true });
  await write('8:03-09');
  // Two deletions fail, for March 5 and 6, but only the first failure is told. The event of March
  // 9 is already right and needs no write.
  expect(banners).toEqual([['error', 'This calendar can’t be changed.', '']]);
  calendars.set('1', { title: 'Personal' });
  await write('8:03-09');
  expect(shown()).toEqual(['8:03-09']);
});

test('a new reminder changes the events, and an equal schedule changes nothing', async () => {
  const { store, write } = setUp();
  await write(...before);
  const written = [...events.values()];
  await write(...before);
  // Compares identity, not content: an event replaced by an equal copy would fail here.
  expect([...events.values()].every((event, index) => event === written[index])).toBe(true);

  store.dispatch(setReminderCalendarValue('1dBefore'));
  await write(...before);
  // The event starts on March 5 at 08:00, so one day before is March 4 at 08:00; everything else
  // must be as first written.
  expect(eventOn('03-05')).toEqual({ ...written[0], alarms: [{ date: new Date(2026, 2, 4, 8).toISOString() }] });
  expect(shown()).toEqual(before);
});

test.each<[string, (phone: ReturnType<typeof setUp>) => unknown]>([
  ['the person has switched it off', ({ store }) => store.dispatch(setCalendarAccessGranted(false))],
  ['no calendar is chosen', ({ store }) => store.dispatch(setSelectedCalendar(''))],
  ['the phone no longer allows it', () => Object.assign(permission, { access: 'blocked' })],
  ['the phone hides the calendar with its events', () => calendars.set('1', { title: 'Personal', isHidden: true })],
  ['the school year is over', () => jest.setSystemTime(new Date(2026, 7, 1))],
])('nothing is written or said when %s', async (_, change) => {
  const phone = setUp();
  await phone.write('7:03-05');
  change(phone);
  // If the write went through, it would delete the event of March 5 and add one for March 9. In
  // the last case the clock stands at August 1, past the end date of July 31.
  await phone.write('8:03-09');
  expect(shown()).toEqual(['7:03-05']);
  expect(phone.banners).toEqual([]);
});

test('one refused event holds up no other, and a lost calendar is told once', async () => {
  const { store, banners, write } = setUp();
  // The middle day ends at 07:00, before its start at 08:00. Errors are caught day by day, so the
  // third is still written.
  await write('7:03-05', day('7:03-06', { endTimeLocal: '2026-03-06T07:00:00' }), '8:03-09');
  expect(shown()).toEqual(['7:03-05', '8:03-09']);
  expect(banners).toEqual([['error', 'The start date must be before the end date.', '']]);

  store.dispatch(setSelectedCalendar('gone'));
  await write(...before);
  await write(...before);
  const lost = ['error', 'The chosen calendar is no longer on this phone', ''];
  expect(banners.slice(1)).toEqual([lost]);
  // A message is repeated only when its title, the calendar, the reminder or the start date
  // differs from the last time. The new reminder therefore brings the same banner again.
  store.dispatch(setReminderCalendarValue('1hBefore'));
  await write(...before);
  expect(banners.slice(1)).toEqual([lost, lost]);
});
