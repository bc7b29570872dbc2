/*
 * Gathers what the filters' page shows for the job in its scope. Titles and filters come from the
 * selectors shared with the other assignment pages, and the stored filter values are turned into
 * labels here, so the page itself needs no lookup except for the organization's name.
 */
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedAssignSubSelectors } from '../screen/absenceV2SharedAssignSubSelectors';
import { combineSelectors } from '../screen/combineSelectors';
import { createSelector } from '../screen/createSelector';
import {
  absenceV2MaybeVacancyDetailInfoMolecule,
  absenceV2PositionIdMolecule,
  type Molecule,
  scopedSelectors,
  type VacancyDetailInfo,
} from '../screen/scopes';
import { assignmentFilterLabels } from './assignmentFilterLabels';

const { orgId, role } = absenceV2SelectorsMolecule;

/**
 * A null shift stands for a whole vacancy; its date and detail id are then undefined in the scope
 * below.
 */
const selectorsOfPage = scopedSelectors((positionId: string, shift: VacancyDetailInfo | null) => {
  const scope = { positionId, date: shift?.date, detailId: shift?.id };
  const { smallTitle, bigTitle, filters } = absenceV2SharedAssignSubSelectors(scope);
  return combineSelectors({
    smallTitle,
    bigTitle,
    orgId,
    /** What the rows say of the choices. The organisation has a name only once it is loaded. */
    filters: createSelector([filters], ({ qualified, available, show, sourceOrgId }) => ({
      qualified: assignmentFilterLabels.qualified[qualified],
      available: assignmentFilterLabels.available[available],
      show: assignmentFilterLabels.show[show],
      sourceOrgId,
    })),
    // The page hides the rows for qualification, availability and source organization from other
    // roles.
    isAdmin: (state) => role(state) === 'admin',
  });
});

/** The page that narrows the search for a substitute. */
export const absenceV2SubstituteFiltersSelectors: Molecule<ReturnType<typeof selectorsOfPage>> = (scope) =>
  selectorsOfPage(absenceV2PositionIdMolecule(scope), absenceV2MaybeVacancyDetailInfoMolecule(scope) ?? null);
