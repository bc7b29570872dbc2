import { isIos } from '#/core/platform';
import { listEvents, saveEvent } from './index';

/** As the phone gives them: the fields are read from the phone one by one, and the object itself holds none. */
jest.mock('expo-calendar', () => {
  const kept: object[] = [];
  const calendar = {
    createEvent: async (details: object) => {
      const stored = { ...JSON.parse(JSON.stringify(details)), id: '1' };
      kept.push(Object.create(stored));
      return stored;
    },
  };
  return { ExpoCalendar: { get: async () => calendar }, listEvents: async () => kept };
});

test('an event is read as it was written', async () => {
  const details = {
    location: '',
    [isIos ? 'notes' : 'description']: 'One\n\ntwo',
    startDate: '2026-03-05T14:00:00.000Z',
    endDate: '2026-03-05T21:30:00.000Z',
    alarms: [{ date: '2026-03-04T14:00:00.000Z' }],
  };
  await saveEvent({ title: 'Assignment', settings: { ...details, calendarId: '7' } });
  const day = new Date(details.startDate);
  expect(await listEvents('7', day, day)).toEqual([
    { ...details, title: 'Assignment', id: '1', calendar: { id: '7' } },
  ]);
});
