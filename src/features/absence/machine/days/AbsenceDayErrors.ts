import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';

type MissingEnd = 'missingStart' | 'missingEnd' | 'missingStartAndEnd';

export const AbsenceTimeError = variant({
  missingPositionDate: {},
  invalidDayPart: {},
  hourly: (payload: MissingEnd) => ({ payload }),
  periodByPeriod: (payload: MissingEnd) => ({ payload }),
  sameStartEndTimes: {},
  missingPeriod: {},
  onlyOnClosedDays: {},
  overlapsAbsence: fields<{ start: number; end: number }>(),
});
export type AbsenceTimeError = VariantOf<typeof AbsenceTimeError>;

export const AbsenceReasonError = variant({
  missingReasons: {},
  incompleteReasons: {},
  hoursMismatch: fields<{ hoursInDay: number; actualHours: number }>(),
});
export type AbsenceReasonError = VariantOf<typeof AbsenceReasonError>;

export const AbsencePlannedHoursError = variant({
  missingSchedule: fields<{ positionId: string }>(),
  overlapsOtherPlannedHoursPosition: fields<{ positionId: string; otherPositionId: string }>(),
  onClosedDay: fields<{ positionId: string }>(),
  overlapsOtherAbsence: fields<{ positionId: string; interval: { start: number; end: number } }>(),
});
export type AbsencePlannedHoursError = VariantOf<typeof AbsencePlannedHoursError>;

export const AbsenceNeedsReplacementError = variant({ missingEntry: {}, emptyPeriods: {} });
export type AbsenceNeedsReplacementError = VariantOf<typeof AbsenceNeedsReplacementError>;

/** What is wrong with one day, by field. */
export interface AbsenceDayErrors {
  date: string;
  errors: {
    times?: AbsenceTimeError;
    position?: 'required';
    reasons?: AbsenceReasonError;
    plannedHours?: AbsencePlannedHoursError[];
    needsReplacement?: AbsenceNeedsReplacementError[];
  };
}
