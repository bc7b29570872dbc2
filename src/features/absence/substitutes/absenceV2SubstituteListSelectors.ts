import { DetailAction } from '#/core/access/absenceRules';
import { selectCanDo } from '#/core/access/useCanDo';
import { PermissionEnum } from '#/core/api/schema.generated';
import { toNeedsReplacementDetailInput } from '../engine';
import type { GetAbsenceSubstituteOptionsQueryVariables } from '../operations.generated';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedAssignSubSelectors } from '../screen/absenceV2SharedAssignSubSelectors';
import { absenceV2SharedVacancySelectors } from '../screen/absenceV2SharedVacancySelectors';
import { combineSelectors } from '../screen/combineSelectors';
import { createSelector } from '../screen/createSelector';
import { type AbsenceVacancyView, findShift } from '../screen/getVacancyViews';
import {
  absenceV2MaybeVacancyDetailInfoMolecule,
  absenceV2PositionIdMolecule,
  type Molecule,
  scopedSelectors,
  type VacancyDetailInfo,
} from '../screen/scopes';
import { getOriginalDetailId } from '../vacancy/getOriginalDetailId';

const { canTakeAction, employee, isCreate, orgId, originalAbsence, ui, validatedDays } = absenceV2SelectorsMolecule;

/** What tells the search about the job. */
type VacancyVariables = Pick<
  GetAbsenceSubstituteOptionsQueryVariables,
  'vacancy' | 'vacancyId' | 'vacancyDetailIds' | 'locationIds'
>;

const selectorsOfPage = scopedSelectors((positionId: string, shift: VacancyDetailInfo | null) => {
  const scope = { positionId, date: shift?.date, detailId: shift?.id };
  const { vacancy, original, canAssignAtAll } = absenceV2SharedVacancySelectors(scope);
  const { smallTitle, bigTitle, filters } = absenceV2SharedAssignSubSelectors(scope);

  const entry = createSelector([vacancy], (view) =>
    shift && view ? findShift(view.detailLookup, shift.id) : undefined,
  );
  const originalId = createSelector([entry], (row) => row && getOriginalDetailId(row));

  /** What the server would have to take back first. */
  const currentAssignment = createSelector([entry, originalId], (row, savedId) => {
    if (!row?.assignmentId || !row.rowVersion || !row.substituteId || !savedId) return undefined;
    const { assignmentId, rowVersion, substituteId, id } = row;
    return { assignmentId, rowVersion, substituteId, detailId: id, originalId: savedId };
  });

  const newVacancyVariables = createSelector([validatedDays, vacancy, entry], (days, view, row) => {
    if (days.type !== 'success') return undefined;
    const rows = row ? [row] : listShifts(view);
    const needsReplacementDetails = days.value.flatMap(({ date, times, needsReplacement }) =>
      needsReplacement
        .filter(([id]) => id === positionId)
        .map(([, needs]) => toNeedsReplacementDetailInput({ positionId, date, needsReplacement: needs, times })),
    );
    const details = rows.map(({ date, detail: { times, locationId } }) => ({
      date,
      startTime: times.from.minutesFromMidnight * 60,
      endTime: times.to.minutesFromMidnight * 60,
      locationId,
    }));
    return { vacancy: { positionId, needsReplacementDetails, details } };
  });
  const savedVacancyVariables = createSelector([original, originalId], (saved, savedId) => {
    const detail = saved?.details.find(({ id }) => id === savedId);
    if (!saved || !detail) return undefined;
    return {
      vacancyId: saved.id,
      vacancyDetailIds: [detail.id],
      locationIds: detail.locationId ? [detail.locationId] : undefined,
    };
  });

  return combineSelectors({
    smallTitle,
    bigTitle,
    filters,
    orgId,
    employeeId: (state) => employee(state).id,
    isCreate,
    currentAssignment,
    vacancyVariables: (state): VacancyVariables | undefined =>
      isCreate(state) ? newVacancyVariables(state) : savedVacancyVariables(state),
    canExceedHoursLimit: (state) => selectCanDo(state)([PermissionEnum.AbsVacAssignExceedHoursLimit]),
    permissions: createSelector(
      [canAssignAtAll, isCreate, canTakeAction, currentAssignment, originalId],
      (canAssign, creates, canTake, current, savedId) => {
        const can = (action: DetailAction) => canAssign && canTake(action, 'vacancy', savedId);
        if (creates) return { assign: can(DetailAction.Prearrange), remove: false };
        return current
          ? { assign: can(DetailAction.ReassignSub), remove: can(DetailAction.RemoveSub) }
          : { assign: can(DetailAction.AssignSub), remove: false };
      },
    ),
    absenceId: (state) => originalAbsence(state)?.id,
    vacancyId: (state) => original(state)?.id,
    /** Missing for a whole vacancy. */
    vacancyDetail: createSelector(
      [entry, originalId],
      (row, savedId) => row && { date: row.date, detailId: row.id, originalId: savedId },
    ),
    /** Why the substitute loses the shift, as it was given before this page. */
    cancelData: (state) => ui(state).assignCancelData,
  });
});

const listShifts = (view: AbsenceVacancyView | undefined) =>
  view
    ? [...Object.values(view.detailLookup.fromServer), ...Object.values(view.detailLookup.localOnly)].filter(
        (row) => row !== undefined,
      )
    : [];

/** The choice of a substitute, for one shift or for a whole vacancy. */
export const absenceV2SubstituteListSelectors: Molecule<ReturnType<typeof selectorsOfPage>> = (scope) =>
  selectorsOfPage(absenceV2PositionIdMolecule(scope), absenceV2MaybeVacancyDetailInfoMolecule(scope) ?? null);
