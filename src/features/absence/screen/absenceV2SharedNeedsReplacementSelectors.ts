/*
 * Narrows the values of one day to one position, reading from the selectors that all parts about
 * that day share. The scope must hold both a date and a position id, otherwise the molecules
 * throw.
 */
import type { RootState } from '#/core/store/rootState';
import { absenceV2SharedDateSelectors } from './absenceV2SharedDateSelectors';
import { createSelector } from './createSelector';
import { absenceV2DateMolecule, absenceV2PositionIdMolecule, type Molecule, scopedSelectors } from './scopes';

const selectorsOfPosition = scopedSelectors((date: string, positionId: string) => {
  const day = absenceV2SharedDateSelectors({ date });
  return {
    periods: createSelector([day.relevantPositionPeriods], (periods) =>
      periods.filter((period) => period.positionId === positionId),
    ),
    // Missing when no position with this id is in effect on the day.
    position: (state: RootState) => day.effectivePositionLookup(state)[positionId],
    entry: (state: RootState) => day.needsReplacement(state)[positionId],
  };
});

/** Of the substitute that one position needs on one day. */
export const absenceV2SharedNeedsReplacementSelectors: Molecule<ReturnType<typeof selectorsOfPosition>> = (scope) =>
  selectorsOfPosition(absenceV2DateMolecule(scope), absenceV2PositionIdMolecule(scope));
