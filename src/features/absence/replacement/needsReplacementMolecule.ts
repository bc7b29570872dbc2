/*
 * Gathers for one position on one day what its entry in the form shows and whether it may be
 * changed. The permission is a selector of its own, which the last selector combines with the
 * entry, the periods and the position into one object. Date and position id come from the scope,
 * so a component passes neither.
 */
import { DetailAction, ObjectAction } from '#/core/access/absenceRules';
import { CalendarDayType, NeedsReplacement } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { absenceV2SharedNeedsReplacementSelectors } from '../screen/absenceV2SharedNeedsReplacementSelectors';
import { createSelector } from '../screen/createSelector';
import { absenceV2DateMolecule, absenceV2PositionIdMolecule, type Molecule, scopedSelectors } from '../screen/scopes';
import { getPeriodValue } from './getPeriodValue';

const { canTakeAction, role } = absenceV2SelectorsMolecule;

const selectorOfPosition = scopedSelectors((date: string, positionId: string) => {
  const day = absenceV2SharedDateSelectors({ date });
  const { entry, periods, position } = absenceV2SharedNeedsReplacementSelectors({ date, positionId });

  const canEdit = createSelector(
    [role, day.scheduleDate, canTakeAction, day.originalDetail, position],
    (ownRole, schedule, canTake, detail, one) => {
      // One contract with a teacher work day is enough. Without a schedule this is undefined,
      // which counts as no.
      const isTeacherWorkDay = schedule?.contracts.some(
        ({ calendarDayTypeId }) => calendarDayTypeId === CalendarDayType.TeacherWorkDay,
      );
      // The right to edit dates is needed in any case. Beyond it, a position set to Sometimes
      // leaves the choice open, while one set to Yes also takes the right to change whether a
      // substitute is needed.
      return (
        !(ownRole === 'employee' && isTeacherWorkDay) &&
        canTake(DetailAction.EditDateTimes, 'absence', detail?.id) &&
        (one?.needsReplacement === NeedsReplacement.Sometimes ||
          canTake(ObjectAction.ChangeSubNeeded, 'absence', detail?.id))
      );
    },
  );

  // The switch for the entire absence needs one period, the text for periods needs two, so a
  // position with a single period can show only the switch.
  return createSelector([entry, periods, position, role, canEdit], (current, ownPeriods, one, ownRole, editable) => ({
    title: one?.title ?? t('<Unknown>'),
    entry: current,
    canEdit: editable,
    showEntireAbsence: Boolean(one?.positionType?.newVacancyDetailPerPeriod) && ownPeriods.length > 0,
    periodValue: getPeriodValue(current, ownPeriods, ownRole, one?.needsReplacement),
  }));
});

/** Whether one position needs a substitute on one day, and what the person may change about it. */
export const needsReplacementMolecule: Molecule<ReturnType<typeof selectorOfPosition>> = (scope) =>
  selectorOfPosition(absenceV2DateMolecule(scope), absenceV2PositionIdMolecule(scope));
