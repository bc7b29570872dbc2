/** @jest-environment ./testing/zoneEnvironment.js */
import { format } from 'date-fns';
import { isIos } from '#/core/platform';
import { textOf } from '#/device/calendar/calendarEvent';
import { type AssignmentDay, getCalendarEventData } from './getCalendarEventData';

/**
 * Tells TypeScript of a global that exists at run time through the test environment named at the
 * top, not through an import.
 */
declare const setTimeZone: (zone: string) => void;

/**
 * Has local times only, so no UTC time is known unless a test adds one. The empty `address2` and
 * the null `state` must leave no stray comma in the location.
 */
const day: AssignmentDay = {
  id: '1',
  startTimeLocal: '2026-03-05T08:00:00',
  endTimeLocal: '2026-03-05T15:30:00',
  assignment: { id: '77' },
  location: {
    name: 'Oak School',
    address: { address1: '1 Elm St', address2: '', city: 'Cedar', state: null, postalCode: '55001' },
  },
  vacancy: {
    notesToReplacement: 'Bring chalk',
    position: { title: 'Teacher' },
    absence: { employee: { firstName: 'Tom', lastName: 'Becker' } },
  },
};

test('an event says who is replaced, where, and how to cancel', () => {
  expect(getCalendarEventData(day, 'none', '5')).toEqual({
    title: 'Assignment for Tom Becker (Teacher)',
    settings: {
      calendarId: '5',
      location: 'Oak School, 1 Elm St, Cedar, 55001',
      startDate: new Date(2026, 2, 5, 8).toISOString(),
      endDate: new Date(2026, 2, 5, 15, 30).toISOString(),
      alarms: [],
      [isIos ? 'notes' : 'description']: `Assignment #C77.

To view more details or cancel this assignment, visit http://velmora.test/web/substitute/assignment/77

Notes: Bring chalk.`,
    },
  });
  // Nobody is replaced and there are no notes. The title falls back to the position, and the text
  // has three lines: the assignment, a blank one and the link. Notes would add two more.
  const open = { notesToReplacement: null, position: { title: 'Teacher' }, absence: null };
  const { title, settings } = getCalendarEventData({ ...day, location: null, vacancy: open }, 'none', '5');
  expect([title, settings.location, textOf(settings).split('\n').length]).toEqual(['Assignment for Teacher', '', 3]);
});

test.each(['Pacific/Honolulu', 'America/New_York', 'Pacific/Auckland'])(
  'in %s it begins when the school does, or by the phone’s clock if the server names only the school’s',
  (zone) => {
    setTimeZone(zone);
    // The local start of 08:00 is still in `day`, but the UTC times take precedence, so the result
    // is the same instant in all three zones. One week before March 5 at 14:00 UTC is February 26
    // at 14:00.
    const times = { startTimeUtc: '2026-03-05T14:00:00Z', endTimeUtc: '2026-03-05T21:30:00Z' };
    const { startDate, endDate, alarms } = getCalendarEventData({ ...day, ...times }, '1wBefore', '5').settings;
    expect([startDate, endDate, alarms]).toEqual([
      '2026-03-05T14:00:00.000Z',
      '2026-03-05T21:30:00.000Z',
      [{ date: '2026-02-26T14:00:00.000Z' }],
    ]);

    // Without UTC times the local ones are read by the phone's clock. `format` prints in that same
    // zone, so 08:00 is expected everywhere.
    const timesOf = (reminder: string) => {
      const { settings } = getCalendarEventData(day, reminder, '5');
      return [settings.startDate, settings.endDate, ...settings.alarms.map(({ date }) => date)].map((date) =>
        format(date, 'MM-dd HH:mm'),
      );
    };
    expect(timesOf('onTime')).toEqual(['03-05 08:00', '03-05 15:30', '03-05 08:00']);
    // An unknown reminder gives no alarm and no error, so only the start and the end are listed.
    expect(timesOf('never heard of')).toEqual(['03-05 08:00', '03-05 15:30']);
  },
);
