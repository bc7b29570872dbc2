import type { AbsenceReasonBalanceReturn } from '../../operations.generated';

/** An employee's balances of a school year. Those of a category are found only under it. */
export interface ReasonBalances {
  byReasonId: Readonly<Record<string, AbsenceReasonBalanceReturn>>;
  byCategoryId: Readonly<Record<string, AbsenceReasonBalanceReturn>>;
}

export function parseReasonBalances(balances: readonly AbsenceReasonBalanceReturn[]): ReasonBalances {
  const byReasonId: Record<string, AbsenceReasonBalanceReturn> = {};
  const byCategoryId: Record<string, AbsenceReasonBalanceReturn> = {};
  for (const balance of balances) {
    if (balance.absenceReasonCategoryId) byCategoryId[balance.absenceReasonCategoryId] = balance;
    else if (balance.absenceReasonId) byReasonId[balance.absenceReasonId] = balance;
  }
  return { byReasonId, byCategoryId };
}
