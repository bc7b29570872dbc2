import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { AbsenceVacancyDetailId, AbsenceVacancyDetailTimes } from './AbsenceVacancyDetailInfo';

export interface PrearrangedSubstitute {
  id: string;
  firstName: string;
  lastName: string;
  avatarUrl?: string;
}

/** The substitute of one shift, which is known by its times. */
export interface PrearrangedPart extends AbsenceVacancyDetailTimes {
  substituteId: string;
  /** Tells it from another shift at the same time. */
  id?: AbsenceVacancyDetailId;
}

export const AbsencePrearrangeAssignment = variant({
  whole: fields<{ substituteId: string }>(),
  parts: fields<{ parts: PrearrangedPart[] }>(),
});
export type AbsencePrearrangeAssignment = VariantOf<typeof AbsencePrearrangeAssignment>;

/** The substitutes chosen before the absence exists. */
export interface AbsencePrearrangeState {
  substitutes: Record<string, PrearrangedSubstitute>;
  /** By date. */
  assignments: Record<string, AbsencePrearrangeAssignment>;
}

export const AbsencePrearrangeAction = variant({
  prearrangeAll: fields<{ substitute: PrearrangedSubstitute }>(),
  prearrangeOne: fields<{ substitute: PrearrangedSubstitute; date: string; id: AbsenceVacancyDetailId }>(),
  removeAll: {},
  removeOne: fields<{ date: string; index: number }>(),
});
export type AbsencePrearrangeAction = VariantOf<typeof AbsencePrearrangeAction>;
