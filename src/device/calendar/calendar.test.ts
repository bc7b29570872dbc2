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
  const startDate = new Date(2026, 2, 5, 8);
  const event = {
    title: 'Assignment',
    location: '',
    notes: 'One\n\ntwo',
    startDate,
    endDate: new Date(2026, 2, 5, 15, 30),
    alarms: [new Date(2026, 2, 4, 8)],
  };
  await saveEvent('1', event);
  expect(await listEvents('1', startDate, startDate)).toEqual([{ ...event, id: '1' }]);
});
