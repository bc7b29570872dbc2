/*
 * Checks getAbsenceReasons by writing each row as one line of text and comparing the lines in
 * order. All cases share the same usages and differ only in the balances, so a difference in the
 * expected lines comes from the balances alone.
 */
import { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import { type Balance, getAbsenceReasons, type Usage } from './getAbsenceReasons';

const { Daily, Hourly, ByUnits } = AbsenceReasonTrackingTypeId;
const leave = { id: '3', name: 'Leave' };
const names: Record<string, Usage['absenceReason']> = {
  7: { name: 'Sick', category: leave },
  12: { name: 'Personal', category: leave },
  105: { name: 'Jury duty', category: null },
};

const use = (absenceReasonId: string, dailyAmount: number, hourlyAmount: number): Usage => ({
  absenceReasonId,
  dailyAmount,
  hourlyAmount,
  absenceReason: names[absenceReasonId] ?? null,
});
/**
 * The first argument says whether the balance belongs to a reason or to a category. It is spread
 * after the two nulls, so the id that is not given stays null.
 */
const balance = (
  of: Partial<Balance>,
  absenceReasonTrackingTypeId: Balance['absenceReasonTrackingTypeId'],
  initialBalance: number,
  usedBalance: number | null = null,
): Balance => ({
  absenceReasonId: null,
  absenceReasonCategoryId: null,
  ...of,
  absenceReasonTrackingTypeId,
  initialBalance,
  usedBalance,
});

/**
 * Reason 105 comes first here but last in the expected rows, which shows the ordering by number.
 * The two usages of reason 7 add up to 0.30000000000000004 before rounding, so "0.3 days" covers
 * the rounding too.
 */
const usages = [use('105', 0.5, 3.5), use('12', 1, 7), use('7', 0.1, 0.7), use('7', 0.2, 1.4)];

// In the last case the category takes 1 + 0.1 + 0.2 = 1.3 days; the 0.5 of jury duty is not in it,
// as that reason has no category.
test.each<[string, Balance[], string[]]>([
  [
    'reasons without a balance',
    [],
    ['Sick (Leave): Not tracked', 'Personal (Leave): Not tracked', 'Jury duty: Not tracked'],
  ],
  [
    'balances of reasons, spent and overdrawn',
    [
      balance({ absenceReasonId: '7' }, Daily, 1),
      balance({ absenceReasonId: '12' }, Hourly, 2, 3),
      balance({ absenceReasonId: '105' }, ByUnits, 4.1, 0.2),
    ],
    ['Sick (Leave): 0.3 days of 1 day', 'Personal (Leave): 7 hours of -1 hours', 'Jury duty: 3.9'],
  ],
  [
    'the balance of a category, which all of its reasons share',
    [balance({ absenceReasonCategoryId: '3' }, Daily, 10, 2.5)],
    [
      'Sick (Leave): Not tracked',
      'Personal (Leave): Not tracked',
      'Jury duty: Not tracked',
      'Leave: 1.3 days of 7.5 days',
    ],
  ],
])('%s', (_, balances, expected) => {
  const rows = getAbsenceReasons(usages, balances).map((row) => {
    const { name, remainingBalanceText, absenceReasonTrackingType: type } = row;
    // The same choice as in the Row of AbsenceDetails: a balance in units shows no usage, only
    // what remains.
    const used = type === Daily ? row.dailyUsageText : type === Hourly ? row.hourlyUsageText : undefined;
    return `${name}: ${used ? `${used} of ` : ''}${remainingBalanceText}`;
  });
  expect(rows).toEqual(expected);
});
