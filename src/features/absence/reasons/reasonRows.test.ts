/*
 * Checks how chosen reasons are summed into one line of text, how each gets its name and unit, and
 * how a typed amount is read. The totals run on bare rows, while the row test sends hand-built
 * windows, balances and saved days through getReasonRows.
 */
import { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import { getReasonRows, getReasonTotal } from './getReasonRows';
import { readAmount } from './readAmount';

const { ByUnits, Daily, Hourly } = AbsenceReasonTrackingTypeId;
const row = (trackingType: AbsenceReasonTrackingTypeId, allocation?: number) => ({ trackingType, allocation });

// Four hours are half of an 8-hour day, so with another half day they make 8 hours or 1 day.
// Amounts by units join a sum of days but give no text alone. A row without an amount adds
// nothing, yet brings in its unit: 0.33 of 7.5 hours is 2.475, shown as 2.48.
test.each([
  [[row(Hourly, 4), row(Daily, 0.5)], 8, '8 hours | 1 day'],
  [[row(Daily, 0.5), row(Daily, 0.5)], 8, '1 day'],
  [[row(Hourly, 1)], 8, '1 hour'],
  [[row(Daily, 1)], undefined, '??? days'],
  [[row(Daily, 0.5), row(ByUnits, 0.5)], 8, '1 day'],
  [[row(Hourly, 0.1), row(Hourly, 0.2)], 8, '0.3 hours'],
  [[row(Hourly), row(Daily, 0.33)], 7.5, '2.48 hours | 0.33 days'],
  [[row(ByUnits, 2)], 8, ''],
  [[], 8, ''],
])('%j on a day of %s hours: "%s"', (rows, hoursPerDay, total) => {
  expect(getReasonTotal(rows, hoursPerDay)).toBe(total);
});

test('a reason is counted as its own balance says, else as that of its category, else as usual', () => {
  const reason = (id: string, name: string, category?: string) => ({
    id,
    name,
    absenceReasonCategoryId: category,
    category: category ? { id: category, name: category } : null,
  });
  const windows = [
    { absenceReasons: [reason('1', 'Sick'), reason('2', 'Jury', 'Leave')] },
    { absenceReasons: [reason('3', 'Bank')] },
  ];
  // Bank has a balance of its own, Jury takes the hours of Leave, and Sick has neither and falls
  // back to Daily.
  const balances = {
    byReasonId: { 3: { absenceReasonTrackingTypeId: ByUnits } },
    byCategoryId: { Leave: { absenceReasonTrackingTypeId: Hourly } },
  };
  // The id 'gone' is in no window, so its name comes from the saved day.
  const allocations = ['1', '2', '3', 'gone', undefined].map((id) => ({ id }));
  const saved = { '2026-03-05': { reasonUsages: [{ absenceReason: reason('gone', 'Bereavement', 'Leave') }] } };
  const rows = getReasonRows(
    { type: 'multiple', allocations },
    windows as never,
    balances as never,
    Daily,
    saved as never,
  );
  expect(rows.map(({ name, units }) => [name, units])).toEqual([
    ['Sick', 'd'],
    ['Jury (Leave)', 'h'],
    ['Bank', 'u'],
    ['Bereavement (Leave)', 'd'],
    [undefined, 'd'],
  ]);
});

test.each([
  ['0.5', 0.5],
  ['0,5', 0.5],
  ['3h', 3],
  ['.', undefined],
  ['', undefined],
])('"%s" is the amount %s', (text, amount) => expect(readAmount(text)).toBe(amount));
