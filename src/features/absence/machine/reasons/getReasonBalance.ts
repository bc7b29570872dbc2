import type { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import { rememberEach } from '#/core/utils/remember';
import type { ParsedEffectiveAbsenceReason } from '../loading/parseEffectiveAbsenceReason';
import type { ReasonBalances } from '../loading/parseReasonBalances';

/** The balance of a reason: its own, or that of its category. */
export const getReasonBalance = (
  reasonId: string | null | undefined,
  categoryId: string | null | undefined,
  { byReasonId, byCategoryId }: ReasonBalances,
) => (reasonId ? byReasonId[reasonId] : undefined) ?? (categoryId ? byCategoryId[categoryId] : undefined);

const categoriesOf = rememberEach(
  (windows: readonly ParsedEffectiveAbsenceReason[]) =>
    new Map(windows.flatMap((window) => window.absenceReasons.map((one) => [one.id, one.absenceReasonCategoryId]))),
);

/**
 * In what a reason's amounts are counted. Saved amounts are read and typed ones are checked by the same rule: half a
 * day must not become half an hour.
 */
export const getReasonTrackingType = (
  reasonId: string | null | undefined,
  allReasons: readonly ParsedEffectiveAbsenceReason[],
  balanceLookups: ReasonBalances,
  defaultTrackingType: AbsenceReasonTrackingTypeId,
) =>
  getReasonBalance(reasonId, categoriesOf(allReasons).get(reasonId ?? ''), balanceLookups)
    ?.absenceReasonTrackingTypeId ?? defaultTrackingType;
