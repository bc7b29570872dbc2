import { absenceV2SharedVacancySelectors } from '../screen/absenceV2SharedVacancySelectors';
import { combineSelectors } from '../screen/combineSelectors';
import { createSelector } from '../screen/createSelector';
import { findShift } from '../screen/getVacancyViews';
import {
  absenceV2MaybeVacancyDetailInfoMolecule,
  absenceV2PositionIdMolecule,
  type Molecule,
  scopedSelectors,
  type VacancyDetailInfo,
} from '../screen/scopes';
import { getOriginalDetailId } from '../vacancy/getOriginalDetailId';

const selectorOfShift = scopedSelectors((positionId: string, shift: VacancyDetailInfo | null) => {
  const { vacancy } = absenceV2SharedVacancySelectors({ positionId });
  const row = createSelector([vacancy], (view) => (shift && view ? findShift(view.detailLookup, shift.id) : undefined));
  const originalId = createSelector([row], (found) => found && getOriginalDetailId(found));
  return combineSelectors({
    row,
    originalId,
    /** What the server would have to take back first. Before an absence exists there is none. */
    currentAssignment: createSelector([row, originalId], (found, savedId) => {
      if (!found?.assignmentId || !found.rowVersion || !found.substituteId || !savedId) return undefined;
      const { assignmentId, rowVersion, substituteId, id } = found;
      return { assignmentId, rowVersion, substituteId, detailId: id, originalId: savedId };
    }),
  });
});

/** The shift that a substitute is chosen for, and who has it. All is missing when it is for a whole vacancy. */
export const absenceV2CurrentAssignmentSelector: Molecule<ReturnType<typeof selectorOfShift>> = (scope) =>
  selectorOfShift(absenceV2PositionIdMolecule(scope), absenceV2MaybeVacancyDetailInfoMolecule(scope) ?? null);
