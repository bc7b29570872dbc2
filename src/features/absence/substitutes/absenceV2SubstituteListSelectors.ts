/*
 * Works out what the page for choosing a substitute shows, what it asks the server, and what the
 * user may do there. The job is described in one of two ways: an absence still being created sends
 * its days and shifts in full, a saved one sends the ids the server knows. If neither description
 * can be made, the variables are undefined and useSubstituteOptions sends no query. The
 * permissions depend on the same split and on whether somebody has the shift already.
 */
import { DetailAction } from '#/core/access/absenceRules';
import { selectCanDo } from '#/core/access/useCanDo';
import { PermissionEnum } from '#/core/api/schema.generated';
import type { RootState } from '#/core/store/rootState';
import { assignmentFiltersToServerFilters, toNeedsReplacementDetailInput } from '../machine';
import type { GetAbsenceSubstituteOptionsQueryVariables } from '../operations.generated';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedAssignSubSelectors } from '../screen/absenceV2SharedAssignSubSelectors';
import { absenceV2SharedVacancyDetailSelectors } from '../screen/absenceV2SharedVacancyDetailSelectors';
import { absenceV2SharedVacancySelectors } from '../screen/absenceV2SharedVacancySelectors';
import { combineSelectors } from '../screen/combineSelectors';
import { createSelector } from '../screen/createSelector';
import type { AbsenceVacancyView } from '../screen/getVacancyViews';
import {
  absenceV2MaybeVacancyDetailInfoMolecule,
  absenceV2PositionIdMolecule,
  type Molecule,
  scopedSelectors,
  type VacancyDetailInfo,
} from '../screen/scopes';
import { absenceV2CurrentAssignmentSelector } from './absenceV2CurrentAssignmentSelector';

const { canTakeAction, employee, isCreate, orgId, validatedDays } = absenceV2SelectorsMolecule;

/** What tells the search about the job. */
type VacancyVariables = Pick<
  GetAbsenceSubstituteOptionsQueryVariables,
  'vacancy' | 'vacancyId' | 'vacancyDetailIds' | 'locationIds'
>;

const selectorsOfPage = scopedSelectors((positionId: string, shift: VacancyDetailInfo | null) => {
  // For a whole vacancy the date and detail id are undefined, and the three selectors of the
  // chosen shift below give undefined too.
  const scope = { positionId, date: shift?.date, detailId: shift?.id };
  const { vacancy, original, canAssignAtAll } = absenceV2SharedVacancySelectors(scope);
  const { smallTitle, bigTitle, filters } = absenceV2SharedAssignSubSelectors(scope);
  const currentAssignment = absenceV2CurrentAssignmentSelector(scope);
  const chosen = shift && absenceV2SharedVacancyDetailSelectors(scope);
  const chosenShift = (state: RootState) => chosen?.entry(state);
  const originalId = (state: RootState) => chosen?.originalVacancyDetailId(state);

  // Describes a job that the server hasn't stored yet, from the validated days and the shifts in
  // the form.
  const newVacancyVariables = createSelector([validatedDays, vacancy, chosenShift], (days, view, row) => {
    // The server can't judge who is free on days that have a fault.
    if (days.type !== 'success') return undefined;
    // Takes in all validated days of this position, even when a single shift was chosen; entries
    // of other positions on the same day are dropped.
    const needsReplacementDetails = days.value.flatMap(({ date, times, needsReplacement }) =>
      needsReplacement
        .filter(([id]) => id === positionId)
        .map(([, needs]) => toNeedsReplacementDetailInput({ positionId, date, needsReplacement: needs, times })),
    );
    // One chosen shift is sent alone, otherwise all shifts of the vacancy. Times are kept in
    // minutes and sent in seconds: a start at 7:30 is 450 minutes and goes out as 27000.
    const details = (row ? [row] : listShifts(view)).map(({ date, detail: { times, locationId } }) => ({
      date,
      startTime: times.from.minutesFromMidnight * 60,
      endTime: times.to.minutesFromMidnight * 60,
      locationId,
    }));
    return { vacancy: { positionId, needsReplacementDetails, details } };
  });
  // Names a stored job by its ids. Both the vacancy and the shift must be found in the saved
  // absence, so a whole vacancy, or a shift that was added but not saved, gives undefined. A shift
  // without a location sends an empty list of locations.
  const savedVacancyVariables = createSelector([original, originalId], (saved, detailId) => {
    const detail = saved?.details.find(({ id }) => id === detailId);
    return (
      saved &&
      detail && {
        vacancyId: saved.id,
        vacancyDetailIds: [detail.id],
        locationIds: detail.locationId ? [detail.locationId] : [],
      }
    );
  });

  return combineSelectors({
    smallTitle,
    bigTitle,
    // Follows the store at once, so the search field keeps up with typing while the query waits
    // for a pause.
    name: (state) => filters(state).name,
    orgId,
    employeeId: (state) => employee(state).id,
    currentAssignment,
    /** Missing as long as nobody can be found. */
    vacancyVariables: (state): VacancyVariables | undefined =>
      isCreate(state) ? newVacancyVariables(state) : savedVacancyVariables(state),
    filterVariables: createSelector(
      [filters, (state: RootState) => selectCanDo(state)([PermissionEnum.AbsVacAssignExceedHoursLimit])],
      assignmentFiltersToServerFilters,
    ),
    permissions: createSelector(
      [canAssignAtAll, isCreate, canTakeAction, currentAssignment, originalId],
      (canAssign, creates, canTake, assignment, detailId) => {
        // Needs both the general right to assign on this vacancy and the right to this action on
        // the saved shift.
        const can = (action: DetailAction) => canAssign && canTake(action, 'vacancy', detailId);
        // Before the absence exists a substitute can just be noted in advance, and there is no
        // server assignment to remove.
        if (creates) return { assign: can(DetailAction.Prearrange), remove: false };
        // A shift that somebody has needs the right to reassign, and removal has a right of its
        // own. A free shift needs the right to assign, and offers nothing to remove.
        return assignment
          ? { assign: can(DetailAction.ReassignSub), remove: can(DetailAction.RemoveSub) }
          : { assign: can(DetailAction.AssignSub), remove: false };
      },
    ),
  });
});

/**
 * Shifts from the server come first, then those that exist just in the form. Lookup entries may be
 * undefined and are filtered out; without a view the list is empty.
 */
const listShifts = (view: AbsenceVacancyView | undefined) =>
  view
    ? [...Object.values(view.detailLookup.fromServer), ...Object.values(view.detailLookup.localOnly)].filter(
        (row) => row !== undefined,
      )
    : [];

/** The page on which a substitute is chosen, for one shift or for a whole vacancy. */
export const absenceV2SubstituteListSelectors: Molecule<ReturnType<typeof selectorsOfPage>> = (scope) =>
  selectorsOfPage(absenceV2PositionIdMolecule(scope), absenceV2MaybeVacancyDetailInfoMolecule(scope) ?? null);
