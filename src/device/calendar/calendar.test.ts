/*
 * Writes, lists, changes and deletes one event through the module's own functions, against a
 * calendar faked in memory. The fake keeps its events in a single array, so each step builds on
 * what the one before it left there.
 */
import { isIos } from '#/core/platform';
import { deleteEvent, listEvents, saveEvent } from './index';

/** As the phone gives them: the fields are read from the phone one by one, and the object itself holds none. */
jest.mock('expo-calendar', () => {
  const kept: object[] = [];
  const calendar = {
    createEvent: async (details: object) => {
      const stored = { ...JSON.parse(JSON.stringify(details)), id: '1' };
      // The fields sit on the prototype: `event.title` can be read, but spreading the event would
      // copy none of them. `update` therefore changes the prototype too.
      const event = Object.create({
        ...stored,
        update: async (changes: object) =>
          Object.assign(Object.getPrototypeOf(event), JSON.parse(JSON.stringify(changes))),
        // `event` is the object in `kept` itself, so this finds it even when called through the
        // wrapper that the calendar's `listEvents` makes.
        delete: async () => kept.splice(kept.indexOf(event), 1),
      });
      kept.push(event);
      return stored;
    },
    // Android's calendar leaves the alarms out.
    listEvents: async () => kept.map((event) => Object.create(event, { alarms: { value: [] } })),
  };
  return { ExpoCalendar: { get: async () => calendar }, listEvents: async () => [...kept] };
});

test('an event is read as it was written, changed and deleted', async () => {
  const details = {
    location: '',
    [isIos ? 'notes' : 'description']: 'One\n\ntwo',
    startDate: '2026-03-05T14:00:00.000Z',
    endDate: '2026-03-05T21:30:00.000Z',
    alarms: [{ date: '2026-03-04T14:00:00.000Z' }],
  };
  const settings = { ...details, calendarId: '7' };
  await saveEvent({ title: 'Assignment', settings });
  const day = new Date(details.startDate);
  const list = async () => (await listEvents('7', day, day)) ?? [];
  const written = { ...details, title: 'Assignment', id: '1', calendar: { id: '7' } };
  // The alarm is stored as an offset of -1440 minutes from the start, and listing turns that back
  // into 14:00 on the day before.
  expect(await list()).toEqual([written]);

  expect(await saveEvent({ title: 'Moved', settings }, written)).toBe('1');
  expect(await list()).toEqual([{ ...written, title: 'Moved' }]);
  await deleteEvent(written);
  expect(await list()).toEqual([]);
});
