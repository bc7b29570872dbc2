import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';

export interface AbsencePlannedHoursEntry {
  startTime?: MinutesFromMidnight;
  endTime?: MinutesFromMidnight;
  locationId?: string;
}

/** The hours of a day for positions without a bell schedule. */
export interface AbsencePlannedHours {
  /** A position without an entry hides what the saved day held for it. */
  entries: Record<string, AbsencePlannedHoursEntry | undefined>;
  removedPositionIds: string[];
}

export const AbsencePlannedHoursEntryAction = variant({
  setStartTime: (payload: MinutesFromMidnight) => ({ payload }),
  setEndTime: (payload: MinutesFromMidnight) => ({ payload }),
  setLocationId: (payload: string) => ({ payload }),
});
export type AbsencePlannedHoursEntryAction = VariantOf<typeof AbsencePlannedHoursEntryAction>;

export const AbsencePlannedHoursAction = variant({
  togglePosition: fields<{ positionId: string }>(),
  entryAction: fields<{ positionId: string; action: AbsencePlannedHoursEntryAction }>(),
});
export type AbsencePlannedHoursAction = VariantOf<typeof AbsencePlannedHoursAction>;
