/*
 * Runs `describeBalance` over a table of amounts and compares its four texts, joined by spaces,
 * with the last entry of each case.
 */
import { AbsenceReasonTrackingTypeId, DurationFormat } from '#/core/api/schema.generated';
import { describeBalance } from './describeBalance';

const { Daily, Hourly, ByUnits } = AbsenceReasonTrackingTypeId;
const { Hhmm, Decimal } = DurationFormat;

/** [initial, used, planned, net] as the server sends them. */
type Amounts = [number | null, number | null, number | null, number | null];

test.each<[string, AbsenceReasonTrackingTypeId | null, Amounts, DurationFormat | null, string]>([
  ['days, with what is planned apart', Daily, [10, 5, 2, 5.5], Decimal, '(10 Days) 3 2 5.5'],
  ['no days', null, [null, null, null, null], null, '(0 Day) 0 0 0'],
  ['halves, which go up', Daily, [2, 2.015, 1.005, -1.005], null, '(2 Days) 1.01 1.01 -1'],
  ['a day', Daily, [1, 1.2, 1.2, -0.2], null, '(1 Days) 0 1.2 -0.2'],
  ['hours as the organisation writes them', Hourly, [7.5, 1.5, 0, -1.25], Hhmm, '(7.5 Hours) 1:30 0:00 -1:15'],
  ['units, which are hours', ByUnits, [0, 0.5, 0, -0.5], null, '(0 Hour) 30m 0m -30m'],
])('%s', (_, absenceReasonTrackingTypeId, [initialBalance, usedBalance, plannedBalance, netBalance], format, text) => {
  // With `absenceReason` null in each case, the name has to come from the category.
  const balance = { absenceReasonTrackingTypeId, initialBalance, usedBalance, plannedBalance, netBalance };
  const names = { absenceReason: null, absenceReasonCategory: { name: 'Sick' } };
  const { name, initial, used, planned, remaining } = describeBalance({ ...balance, ...names }, format);
  expect(name).toBe('Category: Sick');
  expect([initial, used, planned, remaining].join(' ')).toBe(text);
});
