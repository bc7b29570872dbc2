/*
 * Reads one shift of a vacancy: its row, its location and codes, its errors and the saved shift
 * behind it. It finds the shift by id in what the vacancy selectors of the position give. The
 * scope must hold a position id and a shift id, otherwise the molecules throw.
 */
import type { RootState } from '#/core/store/rootState';
import { type AbsenceVacancyDetailId, absenceVacancyDetailIdsAreEqual } from '../machine';
import { absenceV2SharedVacancySelectors } from './absenceV2SharedVacancySelectors';
import { createSelector } from './createSelector';
import { findShift } from './getVacancyViews';
import {
  absenceV2PositionIdMolecule,
  absenceV2VacancyDetailIdMolecule,
  type Molecule,
  scopedSelectors,
} from './scopes';

const selectorsOfShift = scopedSelectors((positionId: string, id: AbsenceVacancyDetailId) => {
  const vacancySelectors = absenceV2SharedVacancySelectors({ positionId });
  // `id` was read back from a JSON key, so it is never the same object as the id in a row or an
  // error; `===` would not match.
  const isThis = ({ detailId }: { detailId: AbsenceVacancyDetailId }) => absenceVacancyDetailIdsAreEqual(detailId, id);
  const entry = (state: RootState) => {
    const vacancy = vacancySelectors.vacancy(state);
    return vacancy && findShift(vacancy.detailLookup, id);
  };
  return {
    /** Missing once the shift was removed. */
    entry,
    locationId: (state: RootState) => entry(state)?.detail.locationId,
    payCodeId: (state: RootState) => entry(state)?.detail.payCodeId,
    accountingCode: (state: RootState) => entry(state)?.detail.accountingCode,
    /** The other shift at the same time. */
    conflictError: createSelector([vacancySelectors.conflictError], (conflict) => {
      // With a conflict between shifts A and B, A gets B, B gets A, and a third shift C gets
      // undefined.
      if (conflict && isThis(conflict.detail1)) return { conflictsWith: conflict.detail2 };
      if (conflict && isThis(conflict.detail2)) return { conflictsWith: conflict.detail1 };
      return undefined;
    }),
    detailError: (state: RootState) => vacancySelectors.detailErrors(state)?.find(isThis),
    /** The saved shift that this one was made from. */
    originalVacancyDetailId: (state: RootState) =>
      entry(state)?.form?.originalDetailId ?? (id.type === 'fromServer' ? id.serverId : undefined),
  };
});

/** Of one shift of a vacancy. */
export const absenceV2SharedVacancyDetailSelectors: Molecule<ReturnType<typeof selectorsOfShift>> = (scope) =>
  selectorsOfShift(absenceV2PositionIdMolecule(scope), absenceV2VacancyDetailIdMolecule(scope));
