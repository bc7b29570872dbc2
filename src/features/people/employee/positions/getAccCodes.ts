import { t } from '#/core/text';

type Allocation = { allocation: number; accountingCode: { name: string } | null } | null;

/** What pays for a position; of several codes, each with its share. */
export function getAccCodes(allocations?: readonly Allocation[] | null) {
  const codes = (allocations ?? []).filter((one) => one !== null);
  if (codes.length > 1) {
    return codes
      .map(({ accountingCode, allocation }) =>
        `${accountingCode?.name ?? ''} (${(allocation * 100).toFixed(2)}%)`.trim(),
      )
      .join(', ');
  }
  return codes[0]?.accountingCode?.name || t('None defined');
}
