import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedVacancyDetailSelectors } from '../screen/absenceV2SharedVacancyDetailSelectors';
import { absenceV2SharedVacancySelectors } from '../screen/absenceV2SharedVacancySelectors';
import { combineSelectors } from '../screen/combineSelectors';
import { createSelector } from '../screen/createSelector';
import {
  absenceV2MaybeVacancyDetailInfoMolecule,
  absenceV2PositionIdMolecule,
  type Molecule,
  scopedSelectors,
  type VacancyDetailInfo,
} from '../screen/scopes';
import { absenceV2CurrentAssignmentSelector } from './absenceV2CurrentAssignmentSelector';

const { isCreate, orgId, originalAbsence, ui } = absenceV2SelectorsMolecule;

const selectorsOfPress = scopedSelectors((positionId: string, shift: VacancyDetailInfo | null) => {
  const scope = { positionId, date: shift?.date, detailId: shift?.id };
  const { original } = absenceV2SharedVacancySelectors(scope);
  const originalId = shift && absenceV2SharedVacancyDetailSelectors(scope).originalVacancyDetailId;
  return combineSelectors({
    isCreate,
    orgId,
    absenceId: (state) => originalAbsence(state)?.id,
    vacancyId: (state) => original(state)?.id,
    currentAssignment: absenceV2CurrentAssignmentSelector(scope),
    /** Why the substitute loses the shift, as it was given before this page. */
    cancelData: (state) => ui(state).assignCancelData,
    /** Missing for a whole vacancy, and for a shift that a saved absence doesn't have yet. */
    vacancyDetail: createSelector([isCreate, (state) => originalId?.(state)], (creates, savedId) =>
      shift && (savedId || creates) ? { date: shift.date, detailId: shift.id, originalId: savedId } : undefined,
    ),
  });
});

/** What a press on a substitute needs to know. */
export const absenceV2AssignmentPressSelectors: Molecule<ReturnType<typeof selectorsOfPress>> = (scope) =>
  selectorsOfPress(absenceV2PositionIdMolecule(scope), absenceV2MaybeVacancyDetailInfoMolecule(scope) ?? null);
