import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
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
  const chosenShift = absenceV2CurrentAssignmentSelector(scope);
  return combineSelectors({
    isCreate,
    orgId,
    absenceId: (state) => originalAbsence(state)?.id,
    vacancyId: (state) => original(state)?.id,
    currentAssignment: (state) => chosenShift(state).currentAssignment,
    /** Why the substitute loses the shift, as it was given before this page. */
    cancelData: (state) => ui(state).assignCancelData,
    /** Missing for a whole vacancy. */
    vacancyDetail: createSelector(
      [chosenShift],
      ({ originalId }) => shift && { date: shift.date, detailId: shift.id, originalId },
    ),
  });
});

/** What a press on a substitute needs to know. */
export const absenceV2AssignmentPressSelectors: Molecule<ReturnType<typeof selectorsOfPress>> = (scope) =>
  selectorsOfPress(absenceV2PositionIdMolecule(scope), absenceV2MaybeVacancyDetailInfoMolecule(scope) ?? null);
