import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import { rememberEach, rememberLastOfEach } from '#/core/utils/remember';
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { ProjectedAbsenceVacancy } from '../loading/unifyProjectedAbsence';

/** Where the vacancy of a position comes from. */
export const AbsenceVacancyDataArg = variant({
  create: fields<{ projected: ProjectedAbsenceVacancy }>(),
  cleanEdit: fields<{ original: ParsedAbsenceVacancy }>(),
  projectedEdit: fields<{ original: ParsedAbsenceVacancy; projected: ProjectedAbsenceVacancy }>(),
  none: {},
});
export type AbsenceVacancyDataArg = VariantOf<typeof AbsenceVacancyDataArg>;

// The same vacancies always give the same record: what is made of it needs not be made again.
const fromProjection = rememberLastOfEach((projected: ProjectedAbsenceVacancy, original?: ParsedAbsenceVacancy) =>
  original ? AbsenceVacancyDataArg.projectedEdit({ original, projected }) : AbsenceVacancyDataArg.create({ projected }),
);
const fromAbsence = rememberEach((original: ParsedAbsenceVacancy) => AbsenceVacancyDataArg.cleanEdit({ original }));

/** A projection that lacks a saved vacancy says that there will be none. */
export function getAbsenceVacancyDataArg(
  originalVacancies: Record<string, ParsedAbsenceVacancy> | undefined,
  projectedVacancies: Record<string, ProjectedAbsenceVacancy> | undefined,
  positionId: string,
): AbsenceVacancyDataArg {
  const original = originalVacancies?.[positionId];
  const projected = projectedVacancies?.[positionId];
  if (projected) return fromProjection(projected, original);
  return original && !projectedVacancies ? fromAbsence(original) : AbsenceVacancyDataArg.none();
}
