/*
 * Prepares the page of one vacancy: its shifts grouped by day, its settings, and whether one
 * substitute may be chosen for the whole. The ids of wrong shifts are gathered first, then each
 * day's ids are turned into rows that carry their own error flag and the id by which rights are
 * judged. The offer for the whole vacancy is worked out from those finished rows, so it follows
 * what the list shows.
 */
import { DetailAction } from '#/core/access/absenceRules';
import { type AbsenceVacancyDetailId, absenceVacancyDetailIdsAreEqual } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedVacancySelectors } from '../screen/absenceV2SharedVacancySelectors';
import { combineSelectors } from '../screen/combineSelectors';
import { createSelector } from '../screen/createSelector';
import { findShift } from '../screen/getVacancyViews';
import { absenceV2PositionIdMolecule, type Molecule, scopedSelectors } from '../screen/scopes';
import { getOriginalDetailId } from './getOriginalDetailId';

const { canTakeAction, isCreate, orgId, showAllowSubToAcceptPart } = absenceV2SelectorsMolecule;

const selectorsOfPage = scopedSelectors((positionId: string) => {
  const { vacancy, locations, title, canAssignAtAll, conflictError, notesError, detailErrors } =
    absenceV2SharedVacancySelectors({ positionId });

  // A conflict is between two shifts, so both are marked. An id may occur twice, once from each
  // source, which does no harm because the list is only searched for a match.
  const wrongDetailIds = createSelector([detailErrors, conflictError], (errors, conflict) => [
    ...(errors ?? []).map(({ detailId }) => detailId),
    ...(conflict ? [conflict.detail1.detailId, conflict.detail2.detailId] : []),
  ]);

  const entriesByDay = createSelector(
    [vacancy, locations, wrongDetailIds, canTakeAction],
    (view, locationLookup, wrongIds, canTake) => {
      if (!view) return [];
      const { detailLookup, detailStructure, subLookup } = view;
      // Gives an empty array for an id without a shift, which flatMap below drops; an object
      // passes through flatMap as one entry.
      const toEntry = (id: AbsenceVacancyDetailId) => {
        const row = findShift(detailLookup, id);
        if (!row) return [];
        const { times, needsReplacement, locationId } = row.detail;
        return {
          id,
          start: times.from,
          end: times.to,
          needsSub: needsReplacement === true,
          substitute: row.substituteId ? subLookup[row.substituteId] : undefined,
          location: locationId ? locationLookup[locationId] : undefined,
          hasError: wrongIds.some((wrong) => absenceVacancyDetailIdsAreEqual(wrong, id)),
          originalId: getOriginalDetailId(row),
        };
      };
      // The days are sorted as text, so they come in order of time as long as their keys begin
      // with the year.
      return Object.keys(detailStructure)
        .sort()
        .map((date) => {
          const entries = (detailStructure[date] ?? []).flatMap(toEntry);
          // The right to add is judged by the day's last shift. On an empty day, or after a shift
          // that was never saved, the id is undefined and canTake is asked without one.
          return {
            date,
            canAddShift: canTake(DetailAction.EditDateTimes, 'absenceVacancy', entries.at(-1)?.originalId),
            entries,
          };
        });
    },
  );

  // The offer for the whole vacancy uses every, which is true of an empty list: days without
  // shifts don't hide it, but one shift that is taken or needs nobody does.
  return combineSelectors({
    orgId,
    isCreate,
    title,
    noteError: notesError,
    hideFromSubs: (state) => vacancy(state)?.hideFromSubs ?? false,
    allowSubToAcceptPart: (state) => vacancy(state)?.allowSubToAcceptPart ?? false,
    showAllowSubToAcceptPart,
    entriesByDay,
    /** One substitute for all shifts: only as long as none has one. */
    showAssignToWholeVacancy: createSelector(
      [isCreate, canAssignAtAll, canTakeAction, entriesByDay],
      (creates, canAssign, canTake, days) =>
        creates &&
        canAssign &&
        canTake(DetailAction.Prearrange, 'vacancy') &&
        days.every(({ entries }) => entries.every(({ substitute, needsSub }) => !substitute && needsSub)),
    ),
  });
});

/** The page of one position's vacancy. */
export const absenceVacancyPageMolecule: Molecule<ReturnType<typeof selectorsOfPage>> = (scope) =>
  selectorsOfPage(absenceV2PositionIdMolecule(scope));
