/*
 * Checks which detail of an absence gives `describeDay` its reason.
 */
import type { DayToVerify } from './DayToVerify';
import { describeDay } from './describeDay';

test('a day has the reason of that very day, not of the first one of the absence', () => {
  const reasons = { '2027-03-01': 'Sick leave', '2027-03-02': 'Personal day' };
  const details = Object.entries(reasons).map(([startDate, name]) => ({
    startDate,
    reasonUsages: [{ absenceReason: { name } }],
  }));
  // Matches the second detail, so taking the first would give "Sick leave". The cast allows a day
  // with just these fields.
  const day = { startDate: '2027-03-02', vacancy: { absence: { details } } } as unknown as DayToVerify;
  expect(describeDay(day).reason).toBe('Personal day');
});
