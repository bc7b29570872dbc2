/*
 * Turns the usages of an absence and the balances of an employee into rows of text. The usages are
 * grouped twice, by reason and by category, and sharedInfo adds up each group and sets it beside
 * the balance with the same id. A usage can therefore count in two rows, once for its reason and
 * once for its category.
 */
import { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import { t } from '#/core/text';

const { Daily, Hourly, Invalid } = AbsenceReasonTrackingTypeId;

/** How much a day of an absence takes for one reason. */
export interface Usage {
  absenceReasonId: string | null;
  hourlyAmount: number | null;
  dailyAmount: number | null;
  absenceReason: { name: string | null; category?: { id: string; name: string | null } | null } | null;
}

export interface Balance {
  absenceReasonId: string | null;
  absenceReasonCategoryId: string | null;
  absenceReasonTrackingTypeId: AbsenceReasonTrackingTypeId | null;
  initialBalance: number | null;
  usedBalance: number | null;
}

/**
 * A tracking type without an entry here has no unit, and its amounts are written as bare numbers,
 * such as "3.9".
 */
const units: Partial<Record<AbsenceReasonTrackingTypeId, [one: string, more: string]>> = {
  [Daily]: ['day', 'days'],
  [Hourly]: ['hour', 'hours'],
};

/**
 * Only exactly 1 takes the singular: 0, 0.5 and -1 are all written with the plural.
 */
export const getUnitText = (trackingType: AbsenceReasonTrackingTypeId, amount: number) =>
  units[trackingType]?.[amount === 1 ? 0 : 1];

/**
 * Rounds to two decimals, and turning the text back into a number drops the zeros at its end:
 * 0.30000000000000004 becomes "0.30" and then 0.3.
 */
const round = (amount: number) => Number(amount.toFixed(2));
/**
 * Number(null) is 0, so a missing amount adds nothing.
 */
const sum = (amounts: (number | null)[]) => round(amounts.reduce<number>((total, amount) => total + Number(amount), 0));
const write = (amount: number, trackingType: AbsenceReasonTrackingTypeId) =>
  [amount, getUnitText(trackingType, amount)].filter((part) => part !== undefined).join(' ');

function sharedInfo(usages: readonly Usage[], balance?: Balance) {
  if (!balance) return { remainingBalanceText: t('Not tracked') };
  const trackingType = balance.absenceReasonTrackingTypeId;
  // Worked out from the balance alone; the usages of this absence are not taken off here. It may
  // fall below zero: 2 at the start and 3 used leave -1.
  const remaining = round((balance.initialBalance ?? 0) - (balance.usedBalance ?? 0));
  // Usage is written in both units whatever the tracking type, and whoever shows the row picks one
  // by absenceReasonTrackingType.
  return {
    remainingBalanceText: write(remaining, trackingType ?? Invalid),
    absenceReasonTrackingType: trackingType,
    hourlyUsageText: write(sum(usages.map(({ hourlyAmount }) => hourlyAmount)), Hourly),
    dailyUsageText: write(sum(usages.map(({ dailyAmount }) => dailyAmount)), Daily),
  };
}

/** The groups by their ids, in the order of an object's keys: numbers first, the smallest at the top. */
function groupBy(usages: readonly Usage[], idOf: (usage: Usage) => string | null | undefined) {
  // A Map would keep the order of arrival instead, and the rows would change places.
  const groups: Record<string, [Usage, ...Usage[]]> = {};
  for (const usage of usages) {
    const id = idOf(usage);
    // A usage without an id belongs to no group, as happens with a reason that has no category.
    if (!id) continue;
    const group = groups[id];
    if (group) group.push(usage);
    else groups[id] = [usage];
  }
  return Object.entries(groups);
}

/** A row for each reason of an absence, then one for each category that has a balance of its own. */
export function getAbsenceReasons(usages: readonly Usage[], balances: readonly Balance[]) {
  const reasons = groupBy(usages, ({ absenceReasonId }) => absenceReasonId).map(([id, group]) => {
    const { name, category } = group[0].absenceReason ?? {};
    // The letter keeps the ids apart, since a reason and a category may have the same number and
    // AbsenceDetails uses these ids as keys of one list.
    return {
      id: `R${id}`,
      name: category ? `${name} (${category.name})` : name,
      ...sharedInfo(
        group,
        balances.find((balance) => balance.absenceReasonId === id),
      ),
    };
  });
  // A category without a balance gets no row, unlike a reason, which is then shown as not tracked.
  const categories = groupBy(usages, ({ absenceReason }) => absenceReason?.category?.id).flatMap(([id, group]) => {
    const balance = balances.find(({ absenceReasonCategoryId }) => absenceReasonCategoryId === id);
    const name = group[0].absenceReason?.category?.name;
    return balance ? [{ id: `C${id}`, name, ...sharedInfo(group, balance) }] : [];
  });
  return [...reasons, ...categories];
}
