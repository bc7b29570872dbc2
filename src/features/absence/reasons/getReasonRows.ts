/*
 * Prepares the reasons of a day for display. getReasonRows gives each allocation its name,
 * tracking type and unit; getReasonTotal takes such rows and adds them up by converting to hours
 * first and from there to days. The tracking type links the two: it sets the unit of a row and how
 * its amount enters the sum.
 */
import { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { type AbsenceServerData, type AllocationsById, getReasonTrackingType, type ParsedAbsence } from '../machine';
import type { DisplayedAllocation } from './DisplayedAllocation';
import { listKnownReasons } from './listKnownReasons';

const units: Record<AbsenceReasonTrackingTypeId, string> = {
  INVALID: '???',
  DAILY: 'd',
  HOURLY: 'h',
  BY_UNITS: 'u',
};

interface ReasonRow extends DisplayedAllocation {
  trackingType: AbsenceReasonTrackingTypeId;
}

/** The reasons of a day with their names, and in what their amounts are counted. */
export function getReasonRows(
  reasons: AllocationsById,
  windows: AbsenceServerData['effectiveAbsenceReasons'],
  balances: AbsenceServerData['absenceReasonBalances'],
  defaultTrackingType: AbsenceReasonTrackingTypeId,
  saved?: ParsedAbsence['details'],
): ReasonRow[] {
  if (reasons.type === 'none') return [];
  // A single reason becomes one row with amount 1, so the mapping below handles one shape.
  const allocations = reasons.type === 'single' ? [{ id: reasons.id, allocation: 1 }] : reasons.allocations;
  const known = listKnownReasons(windows, saved);
  return allocations.map(({ id, allocation }) => {
    const reason = known.get(id ?? '');
    const trackingType = getReasonTrackingType(id, windows, balances, defaultTrackingType);
    const category = reason?.category ? ` (${reason.category.name})` : '';
    // An id that is not known leaves the name undefined, but the row stays, so indexes still match
    // the allocations.
    return { id, allocation, trackingType, units: units[trackingType], name: reason && `${reason.name}${category}` };
  });
}

const { Daily, Hourly } = AbsenceReasonTrackingTypeId;

const toHundredths = (amount: number) => Math.round(amount * 100) / 100;

/** What the reasons make together, in hours and in days, each as far as some reason is counted in it. */
export function getReasonTotal(
  rows: readonly Pick<ReasonRow, 'allocation' | 'trackingType'>[],
  hoursPerDay: number | undefined,
) {
  // Hourly amounts count as they are, others as fractions of a day. With 7.5 hours per day, half a
  // day is 3.75; together with an hourly 2 that makes 5.75. A missing amount counts as 0.
  const toHours = ({ allocation = 0, trackingType }: (typeof rows)[number]) =>
    trackingType === Hourly ? allocation : toHundredths(allocation * (hoursPerDay ?? 0));
  // Sums of fractions end in a long tail of digits.
  const h = Number(rows.reduce((sum, row) => sum + toHours(row), 0).toFixed(6));
  // Without hours per day, or with 0, there is nothing to divide by, so question marks stand in
  // for the number. Otherwise 5.75 / 7.5 = 0.7667 becomes 0.77.
  const d = hoursPerDay ? toHundredths(h / hoursPerDay) : '???';
  const has = (type: AbsenceReasonTrackingTypeId) => rows.some(({ trackingType }) => trackingType === type);
  // A part whose type no row has is false and gets filtered out. The example above gives "5.75
  // hours | 0.77 days"; with hourly rows alone just the hours remain, and with neither type the
  // text is empty.
  return [
    has(Hourly) && (h === 1 ? t('1 hour') : t('{{h}} hours', { h })),
    has(Daily) && (d === 1 ? t('1 day') : t('{{d}} days', { d })),
  ]
    .filter(Boolean)
    .join(' | ');
}
