import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedAssignSubSelectors } from '../screen/absenceV2SharedAssignSubSelectors';
import { combineSelectors } from '../screen/combineSelectors';
import {
  absenceV2MaybeVacancyDetailInfoMolecule,
  absenceV2PositionIdMolecule,
  type Molecule,
  scopedSelectors,
  type VacancyDetailInfo,
} from '../screen/scopes';

const { orgId, role } = absenceV2SelectorsMolecule;

const selectorsOfPage = scopedSelectors((positionId: string, shift: VacancyDetailInfo | null) =>
  combineSelectors({
    ...absenceV2SharedAssignSubSelectors({ positionId, date: shift?.date, detailId: shift?.id }),
    orgId,
    isAdmin: (state) => role(state) === 'admin',
  }),
);

/** The page that narrows the search for a substitute. */
export const absenceV2SubstituteFiltersSelectors: Molecule<ReturnType<typeof selectorsOfPage>> = (scope) =>
  selectorsOfPage(absenceV2PositionIdMolecule(scope), absenceV2MaybeVacancyDetailInfoMolecule(scope) ?? null);
