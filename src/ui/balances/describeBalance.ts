import { AbsenceReasonTrackingTypeId, type DurationFormat } from '#/core/api/schema.generated';
import type { useTimeOffBalances } from '#/core/organisation/useTimeOffBalances';
import { t } from '#/core/text';
import { formatTimeDuration } from '#/core/time/durations';
import { roundToHundredths } from '#/core/utils/roundToHundredths';

/** What somebody has of one kind of leave, as the server sends it. */
export type Balance = ReturnType<typeof useTimeOffBalances>['absenceReasonBalances'][number];

type Given = Pick<
  Balance,
  'absenceReasonTrackingTypeId' | 'initialBalance' | 'usedBalance' | 'plannedBalance' | 'netBalance'
> & { absenceReason: { name: string } | null; absenceReasonCategory: { name: string } | null };

/** The texts of a balance's row. Days are written as a number, hours as the organisation writes durations. */
export function describeBalance(balance: Given, format?: DurationFormat | null) {
  const { absenceReason, absenceReasonCategory, absenceReasonTrackingTypeId: trackingType } = balance;
  const isDaily = !trackingType || trackingType === AbsenceReasonTrackingTypeId.Daily;
  const initial = balance.initialBalance ?? 0;
  const planned = balance.plannedBalance ?? 0;
  const units = t(isDaily ? 'Days' : 'Hours');
  const write = (amount: number) =>
    isDaily ? String(roundToHundredths(amount)) : formatTimeDuration(amount * 60, format);
  return {
    name: absenceReason?.name || `${t('Category')}: ${absenceReasonCategory?.name ?? ''}`,
    initial: `(${initial} ${initial === 0 ? units.slice(0, -1) : units})`,
    used: write((balance.usedBalance ?? 0) - planned),
    planned: write(planned),
    remaining: write(balance.netBalance ?? 0),
  };
}
