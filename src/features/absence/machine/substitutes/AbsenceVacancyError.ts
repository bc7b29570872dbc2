import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import type { AbsenceVacancyDetailId } from './AbsenceVacancyDetailInfo';

export const AbsenceVacancyDetailError = variant({
  incompleteAccountingCodes: fields<{ detailId: AbsenceVacancyDetailId }>(),
  wrongAccountingCodeAllocationSum: fields<{ detailId: AbsenceVacancyDetailId }>(),
});
export type AbsenceVacancyDetailError = VariantOf<typeof AbsenceVacancyDetailError>;

interface ConflictingDetail {
  date: string;
  detailId: AbsenceVacancyDetailId;
  from: MinutesFromMidnight;
  to: MinutesFromMidnight;
}

export const AbsenceVacancyError = variant({
  formErrors: (
    payload:
      | { notesToReplacement?: 'tooLong'; details?: AbsenceVacancyDetailError[] }
      | { timeConflict: { detail1: ConflictingDetail; detail2: ConflictingDetail } },
  ) => ({ payload }),
});
export type AbsenceVacancyError = VariantOf<typeof AbsenceVacancyError>;
