import type { AbsenceDetailInput } from '#/core/api/schema.generated';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import type { AbsenceNeedsReplacementPositionEntry } from '../substitutes/AbsenceNeedsReplacement';
import type { AbsenceValidatedTimes } from '../times/AbsenceFormTimes';

export const AbsenceValidatedReasons = variant({
  single: fields<{ id: string }>(),
  /** An amount that the reason doesn't count in is missing. */
  multiple: fields<{ allocations: { id: string; hourly?: number; daily?: number }[] }>(),
});
export type AbsenceValidatedReasons = VariantOf<typeof AbsenceValidatedReasons>;

/** A day without a fault, and what the server is sent of it. */
export interface AbsenceValidatedDay {
  date: string;
  times: AbsenceValidatedTimes;
  reasons: AbsenceValidatedReasons;
  /** By position. */
  plannedHours: [
    positionId: string,
    hours: { startTime: MinutesFromMidnight; endTime: MinutesFromMidnight; locationId?: string },
  ][];
  needsReplacement: [positionId: string, entry: AbsenceNeedsReplacementPositionEntry][];
  absenceDetail: AbsenceDetailInput;
}
