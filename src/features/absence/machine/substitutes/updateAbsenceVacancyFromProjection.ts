/*
 * Carries a vacancy's form over to a new projection: first the shifts, then the substitutes
 * arranged for them. Days without a shift lose their arrangement, and the hours chosen for the
 * rest are fitted by comparing the shifts before and after.
 */
import { getAbsenceVacancyDataArg } from '../form/AbsenceVacancyDataArg';
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { ProjectedAbsenceVacancy } from '../loading/unifyProjectedAbsence';
import type { AbsenceVacancyForm } from './AbsenceVacancyForm';
import { keepChosenHours } from './absencePrearrangeReducer';
import { groupShifts } from './absenceVacancyReducer';
import { unifyAbsenceVacancyDetails } from './unifyAbsenceVacancyDetails';
import { updateAbsencePrearrangeFromProjection } from './updateAbsencePrearrangeFromProjection';
import { updateAbsenceVacancyDetailsFromProjection } from './updateAbsenceVacancyDetailsFromProjection';

type ProjectedVacancies = Record<string, ProjectedAbsenceVacancy>;

/** Fits the edits of a vacancy to a new projection. */
export function updateAbsenceVacancyFromProjection(
  form: AbsenceVacancyForm | undefined,
  projectedVacancies: ProjectedVacancies,
  originalVacancies: Record<string, ParsedAbsenceVacancy> | undefined,
  positionId: string,
  defaultPayCodeId: string | undefined,
  isFirstProjection: boolean,
  /** The projection that the edits were made on. */
  previousVacancies?: ProjectedVacancies,
): AbsenceVacancyForm | undefined {
  if (!form) return undefined;
  const projected = projectedVacancies[positionId];
  const detailInfo = updateAbsenceVacancyDetailsFromProjection(
    form.detailInfo,
    projectedVacancies,
    originalVacancies,
    positionId,
    defaultPayCodeId,
    isFirstProjection,
    previousVacancies,
  );
  // If the position has no projected vacancy any more, the arrangements are dropped as a whole.
  const prearrange = projected && updateAbsencePrearrangeFromProjection(form.prearrange, projected);
  // Without the previous projection there are no earlier shifts to compare with, so the chosen
  // hours stay as they are.
  if (!prearrange || !previousVacancies) return { ...form, detailInfo, prearrange };

  // Edits are keyed by the ids of one projection, so each detailInfo must be read with its own:
  // the old with the previous, the updated with the new.
  const shiftsOf = (info: AbsenceVacancyForm['detailInfo'], vacancies: ProjectedVacancies) => {
    const data = getAbsenceVacancyDataArg(originalVacancies, vacancies, positionId);
    return groupShifts(unifyAbsenceVacancyDetails(info, data, defaultPayCodeId));
  };
  const before = shiftsOf(form.detailInfo, previousVacancies);
  const after = shiftsOf(detailInfo, projectedVacancies);
  return { ...form, detailInfo, prearrange: keepChosenHours(prearrange, before, after) };
}
