import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { OneOrMany } from '../foundations/OneOrMany';
import type { AllocationsAction, AllocationsById } from '../reasons/AllocationsById';
import type {
  AbsenceNeedsReplacementAction,
  AbsenceNeedsReplacementRecord,
} from '../substitutes/AbsenceNeedsReplacement';
import type { AbsenceFormTimeAction, AbsenceFormTimes } from '../times/AbsenceFormTimes';
import type { AbsencePlannedHours, AbsencePlannedHoursAction } from '../times/AbsencePlannedHours';

/** What the person changed on one day, or on every day when they share it. The rest follows the saved day. */
export interface AbsenceDayEntry {
  times?: AbsenceFormTimes;
  reasons?: AllocationsById;
  plannedHours?: AbsencePlannedHours;
  needsReplacement?: AbsenceNeedsReplacementRecord;
}

export type AbsenceDays = OneOrMany<AbsenceDayEntry>;

/** Edits of a day. They name it only while each day has an entry of its own. */
export const AbsenceV2DaysAction = variant({
  toggleSameAbsenceDetails: {},
  timeAction: fields<{ action: AbsenceFormTimeAction; date?: string }>(),
  reasonAction: fields<{ action: AllocationsAction; date?: string }>(),
  plannedHoursAction: fields<{ action: AbsencePlannedHoursAction; date?: string }>(),
  needsReplacementAction: fields<{ action: AbsenceNeedsReplacementAction; date?: string }>(),
});
export type AbsenceV2DaysAction = VariantOf<typeof AbsenceV2DaysAction>;
