import type { RootState } from '#/core/store/rootState';
import { absenceV2SharedVacancyDetailSelectors } from '../screen/absenceV2SharedVacancyDetailSelectors';
import { createSelector } from '../screen/createSelector';
import {
  absenceV2MaybeVacancyDetailInfoMolecule,
  absenceV2PositionIdMolecule,
  type Molecule,
  scopedSelectors,
  type VacancyDetailInfo,
} from '../screen/scopes';

const selectorOfShift = scopedSelectors((positionId: string, shift: VacancyDetailInfo | null) => {
  const selectors = shift && absenceV2SharedVacancyDetailSelectors({ positionId, detailId: shift.id });
  return createSelector(
    [(state: RootState) => selectors?.entry(state), (state: RootState) => selectors?.originalVacancyDetailId(state)],
    (row, originalId) => {
      if (!row?.assignmentId || !row.rowVersion || !row.substituteId || !originalId) return undefined;
      const { assignmentId, rowVersion, substituteId, id: detailId } = row;
      return { assignmentId, rowVersion, detailId, originalId, substituteId };
    },
  );
});

/**
 * Who has the shift that a substitute is chosen for: what the server would have to take back first. Before an absence exists
 * there is nothing, nor for a whole vacancy.
 */
export const absenceV2CurrentAssignmentSelector: Molecule<ReturnType<typeof selectorOfShift>> = (scope) =>
  selectorOfShift(absenceV2PositionIdMolecule(scope), absenceV2MaybeVacancyDetailInfoMolecule(scope) ?? null);
