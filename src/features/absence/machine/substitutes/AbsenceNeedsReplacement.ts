import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceScheduleDate } from '../calendar/AbsenceV2UIState';
import type { ParsedPosition } from '../loading/parseEmployee';
import type { AbsenceFormTimes } from '../times/AbsenceFormTimes';

/** Whether one position needs a substitute on one day. */
export const AbsenceNeedsReplacementPositionEntry = variant({
  entireAbsence: {},
  periodByPeriod: fields<{ periodIds: string[] }>(),
  no: {},
  needsSpecification: {},
});
export type AbsenceNeedsReplacementPositionEntry = VariantOf<typeof AbsenceNeedsReplacementPositionEntry>;

/** The same for each position of a day, by position id. */
export type AbsenceNeedsReplacementRecord = Record<string, AbsenceNeedsReplacementPositionEntry>;

export const AbsenceNeedsReplacementEntryAction = variant({
  specifyAmbiguiousEntry: fields<{ value: boolean }>(),
  toggle: {},
  toggleEntireAbsence: {},
  setStatus: fields<{ status: 'no' | 'periodByPeriod' | 'entireAbsence' }>(),
  togglePeriod: fields<{ periodId: string }>(),
});
export type AbsenceNeedsReplacementEntryAction = VariantOf<typeof AbsenceNeedsReplacementEntryAction>;

export const AbsenceNeedsReplacementAction = variant({
  entryAction: fields<{ positionId: string; action: AbsenceNeedsReplacementEntryAction }>(),
});
export type AbsenceNeedsReplacementAction = VariantOf<typeof AbsenceNeedsReplacementAction>;

/** What is known of one day. */
export interface AbsenceNeedsReplacementContext {
  date: string;
  /** The positions in effect, by id. */
  effectivePositionLookup: Readonly<Record<string, ParsedPosition>>;
  scheduleDate?: AbsenceScheduleDate;
  times: AbsenceFormTimes;
  role: AbsenceFormContext['role'];
  /** The positions from which the employee is away. */
  activePositionIds: readonly string[];
}
