/*
 * Derives what the page of a single shift shows and which of its controls are offered. The
 * position and the shift come from the scope, the shared selectors turn them into the entry, its
 * vacancy and their errors, and the selectors here combine these with the user's rights. A right
 * to edit is asked for the saved shift behind the entry, while the assignment's texts and rights
 * also depend on whether the absence is still being created. The selectors only read state;
 * changes take another way.
 */
import { DetailAction } from '#/core/access/absenceRules';
import { NeedsReplacement } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import type { AbsenceVacancyDetailId } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedVacancyDetailSelectors } from '../screen/absenceV2SharedVacancyDetailSelectors';
import { absenceV2SharedVacancySelectors } from '../screen/absenceV2SharedVacancySelectors';
import { combineSelectors } from '../screen/combineSelectors';
import { createSelector } from '../screen/createSelector';
import {
  absenceV2PositionIdMolecule,
  absenceV2VacancyDetailIdMolecule,
  type Molecule,
  scopedSelectors,
} from '../screen/scopes';
import { getFill } from './FillChip';

const { allowedActions, canTakeAction, createNoSubVacancyDetails, isCreate, isDirty, orgId, role } =
  absenceV2SelectorsMolecule;

/** Whoever may change one of these may also say that nobody is needed. */
const editingActions: readonly DetailAction[] = [
  DetailAction.EditDateTimes,
  DetailAction.EditLocation,
  DetailAction.EditAccountingCode,
  DetailAction.EditPayCode,
];

const selectorsOfPage = scopedSelectors((positionId: string, detailId: AbsenceVacancyDetailId) => {
  const { vacancy, position, locations, title, canAssignAtAll } = absenceV2SharedVacancySelectors({ positionId });
  const { entry, payCodeId, accountingCode, locationId, conflictError, detailError, originalVacancyDetailId } =
    absenceV2SharedVacancyDetailSelectors({ positionId, detailId });

  // Makes one selector for each action. It passes on the id of the saved shift and not the page's
  // own detailId, so an edited shift is still judged by the one it came from.
  const canEdit = (action: DetailAction) =>
    createSelector([canTakeAction, originalVacancyDetailId], (canTake, id) => canTake(action, 'absenceVacancy', id));
  const canEditTimes = canEdit(DetailAction.EditDateTimes);

  // Only a plain true counts: null, undefined and a missing entry all mean that no substitute is
  // needed.
  const needsSub = createSelector([entry], (row) => row?.detail.needsReplacement === true);
  // Undefined without a substituteId, and also when subLookup doesn't know that person. A person
  // without an assignmentId is still returned, so the page can name somebody for whom no
  // assignment exists yet.
  const assignment = createSelector([entry, vacancy], (row, view) => {
    const sub = row?.substituteId ? view?.subLookup[row.substituteId] : undefined;
    return sub && { sub, assignmentId: row?.assignmentId };
  });

  return combineSelectors({
    /** Missing once the shift is gone, as when the server made the day anew. */
    times: (state) => entry(state)?.detail.times,
    orgId,
    title,
    isCreate,
    locationId,
    locationName: createSelector([locationId, locations], (id, lookup) =>
      id ? lookup[id]?.name || t('Unknown location') : undefined,
    ),
    payCodeId,
    accountingCode,
    needsSub,
    assignment,
    chip: createSelector([isCreate, needsSub, assignment], (creates, needs, taken) =>
      creates ? undefined : getFill(needs, taken !== undefined),
    ),
    assignedSubTitle: createSelector([isCreate, assignment], (creates, taken) => {
      if (creates) return taken ? t('Prearranged sub') : t('Prearrange sub for this shift');
      return taken ? t('Assigned sub') : t('Assign sub for this shift');
    }),
    conflictError,
    accountingCodeError: createSelector([detailError], (error) => error?.type),
    disableAssignmentActions: createSelector([isCreate, isDirty], (creates, dirty) => !creates && dirty),
    canAssign: createSelector(
      [canAssignAtAll, needsSub, isCreate, assignment, canTakeAction, originalVacancyDetailId],
      (canAssignVacancy, needs, creates, taken, canTake, id) => {
        // The cases narrow down in this order: a vacancy that can't be assigned or a shift without
        // need ends it, then creating asks for Prearrange alone.
        if (!canAssignVacancy || !needs) return false;
        if (creates) return canTake(DetailAction.Prearrange, 'vacancy', id);
        // Tests the assignmentId and not the person: a substitute who is named but has no
        // assignment falls under AssignSub, as an empty shift does.
        if (!taken?.assignmentId) return canTake(DetailAction.AssignSub, 'vacancy', id);
        // Either right opens the page of an existing assignment, so somebody who may remove but
        // not reassign still gets in.
        return canTake(DetailAction.ReassignSub, 'vacancy', id) || canTake(DetailAction.RemoveSub, 'vacancy', id);
      },
    ),
    canEditTimes,
    canEditLocation: canEdit(DetailAction.EditLocation),
    canEditPayCode: canEdit(DetailAction.EditPayCode),
    canEditAccountingCode: canEdit(DetailAction.EditAccountingCode),
    canEditNeedsSub: createSelector([isCreate, allowedActions], (creates, { vacancyDetailActions }) => {
      // Holds the lists of actions without their keys, so a right in one list is enough, whichever
      // shift it belongs to. With [[], [EditPayCode]] the switch may be changed; with [[]] it may
      // not, whereas no lists at all permit it.
      const allowed = Object.values(vacancyDetailActions);
      return (
        creates ||
        allowed.length === 0 ||
        allowed.some((actions) => actions.some((action) => editingActions.includes(action)))
      );
    }),
    showRemoveButton: createSelector(
      [canEditTimes, entry, vacancy],
      (canEditDay, row, view) => canEditDay && ((row && view?.detailStructure[row.date])?.length ?? 0) > 1,
    ),
    showNeedsSub: createSelector(
      [createNoSubVacancyDetails, role, position],
      (isOffered, ownRole, ownPosition) =>
        isOffered && (ownRole === 'admin' || ownPosition?.needsReplacement === NeedsReplacement.Sometimes),
    ),
  });
});

/** The page of one shift of a position's vacancy. */
export const absenceVacancyDetailPageMolecule: Molecule<ReturnType<typeof selectorsOfPage>> = (scope) =>
  selectorsOfPage(absenceV2PositionIdMolecule(scope), absenceV2VacancyDetailIdMolecule(scope));
