/*
 * Works out how a day's absence is split over its reasons. A choice made in the form wins
 * outright, even an empty one; without it the saved usages are turned into allocations, and
 * without a saved day there are none. The tracking type of each reason decides whether its daily
 * or its hourly amount counts.
 */
import { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import { getOnlyElement } from '#/core/utils/lists';
import { rememberLastOfEach } from '#/core/utils/remember';
import type { ParsedAbsenceDetail } from '../loading/parseAbsence';
import type { ParsedEffectiveAbsenceReason } from '../loading/parseEffectiveAbsenceReason';
import type { ReasonBalances } from '../loading/parseReasonBalances';
import { AllocationsById } from './AllocationsById';
import { getReasonTrackingType } from './getReasonBalance';

/**
 * One shared value for both empty cases, so that these give the same object each time.
 */
const nothingChosen: AllocationsById = AllocationsById.none();

/** The reasons that a saved day has. */
export const getOriginalReasons = rememberLastOfEach(
  (
    detail: Pick<ParsedAbsenceDetail, 'reasonUsages'>,
    effectiveAbsenceReasons: readonly ParsedEffectiveAbsenceReason[],
    balanceLookups: ReasonBalances,
    defaultTrackingType: AbsenceReasonTrackingTypeId,
  ): AllocationsById => {
    // A missing list counts as empty, and null entries are dropped before the counting below.
    const usages = (detail.reasonUsages ?? []).filter((usage) => usage !== null);
    // A lone reason goes without its amount. If it has no id, it is handled like several reasons.
    const onlyId = getOnlyElement(usages)?.absenceReasonId;
    if (onlyId) return AllocationsById.single({ id: onlyId });
    if (usages.length === 0) return nothingChosen;
    const allocations = usages.map(({ absenceReasonId, dailyAmount, hourlyAmount }) => {
      const type = getReasonTrackingType(absenceReasonId, effectiveAbsenceReasons, balanceLookups, defaultTrackingType);
      // A reason tracked by day with 1 day and 8 hours gets 1, otherwise 8.
      const amount = type === AbsenceReasonTrackingTypeId.Daily ? dailyAmount : hourlyAmount;
      return { id: absenceReasonId ?? undefined, allocation: amount ?? undefined };
    });
    return AllocationsById.multiple({ allocations });
  },
);

interface ReasonFacts {
  /** The saved day. */
  detail?: Pick<ParsedAbsenceDetail, 'reasonUsages'>;
  allReasons: readonly ParsedEffectiveAbsenceReason[];
  balanceLookups: ReasonBalances;
  defaultTrackingType: AbsenceReasonTrackingTypeId;
}

/** The reasons of a day: those that were chosen in the form, else the saved ones. */
export const unifyReasons = (
  edited: AllocationsById | undefined,
  { detail, allReasons, balanceLookups, defaultTrackingType }: ReasonFacts,
): AllocationsById =>
  edited ?? (detail ? getOriginalReasons(detail, allReasons, balanceLookups, defaultTrackingType) : nothingChosen);
