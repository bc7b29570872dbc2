/*
 * Checks which look a calendar day gets and whether it is disabled. A single schedule goes through
 * getUnavailability first and then, day by day, through getDayMarks, so the cases cover both
 * together.
 */
import { getDayMarks, getUnavailability } from './getDayMarks';

/**
 * The second exception ends before it starts and has to be read as the 14th to the 17th. The last
 * one is cut off at the 24th, where the loaded days end. The empty list of jobs is enough, since
 * only the map's key is looked up.
 */
const schedule = {
  today: new Date('2026-03-07T10:00'),
  groupedByStartDate: new Map([['2026-03-14', []]]),
  ...getUnavailability(
    [
      { availabilityType: 'NOT_AVAILABLE', startDate: '2026-03-07', endDate: '2026-03-07' },
      { availabilityType: 'NOT_AVAILABLE', startDate: '2026-03-17', endDate: '2026-03-14' },
      { availabilityType: 'BEFORE', startDate: '2026-03-18', endDate: '2026-03-19' },
      { availabilityType: 'NOT_AVAILABLE', startDate: '2026-03-24', endDate: '9999-12-31' },
    ],
    [
      { availabilityType: 'NOT_AVAILABLE', daysOfWeek: ['SUNDAY', 'FRIDAY'] },
      { availabilityType: 'AFTER', daysOfWeek: ['THURSDAY'] },
    ],
    { fromDate: '2026-03-07', toDate: '2026-03-24' },
  ),
};

// The 14th and 15th also lie in the reversed exception, but a weekend comes before an unavailable
// day; the job keeps the 14th enabled.
test.each([
  ['today, a weekend on which one does not work', '2026-03-07', 'today', false],
  ['a weekend on which one does not work, and has a job', '2026-03-14', 'weekend', false],
  ['a weekend without one', '2026-03-15', 'weekend', true],
  ['the first day of an exception that was entered backwards', '2026-03-16', 'unavailable', true],
  ['its last day', '2026-03-17', 'unavailable', true],
  ['the last loaded day of an absence without end', '2026-03-24', 'unavailable', true],
  ['a day that is not loaded', '2026-03-25', 'plain', false],
  ['a weekday that is always closed', '2026-03-20', 'unavailable', true],
  ['a day on which one works until noon', '2026-03-19', 'plain', false],
])('%s', (_, day, kind, disabled) => {
  expect(getDayMarks([day], schedule)[day]).toMatchObject({ kind, disabled, hasAssignments: day === '2026-03-14' });
});
