import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { AbsenceDayErrors } from '../days/AbsenceDayErrors';
import type { AbsenceVacancyError } from '../substitutes/AbsenceVacancyError';

/** Why a form can't be saved. Without a field it only waits: for its projection or for its files. */
export const AbsenceFormError = variant({
  noDaysSelected: {},
  fullForm: fields<{
    /** By date. */
    details?: Record<string, AbsenceDayErrors>;
    notesToApprover?: 'missing';
    /** By position. */
    vacancies?: Partial<Record<string, AbsenceVacancyError>>;
  }>(),
});
export type AbsenceFormError = VariantOf<typeof AbsenceFormError>;
