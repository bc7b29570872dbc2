/*
 * Gathers what one position shows on one date into a single record: title, hours, location, error
 * and whether it can be edited. The date and the position id come from the scope, and together
 * they pick the selector.
 */
import { DetailAction } from '#/core/access/absenceRules';
import { PositionScheduleMode } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { displayPlannedHoursError } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { createSelector } from '../screen/createSelector';
import { absenceV2DateMolecule, absenceV2PositionIdMolecule, type Molecule, scopedSelectors } from '../screen/scopes';
import { getLocationName } from './getLocationName';

const { canTakeAction, dayErrors } = absenceV2SelectorsMolecule;

const selectorOfPosition = scopedSelectors((date: string, positionId: string) => {
  const day = absenceV2SharedDateSelectors({ date });
  return createSelector(
    [day.effectivePositionLookup, day.plannedHours, day.originalDetail, canTakeAction, dayErrors],
    (positions, { entries, removedPositionIds }, detail, canTake, errors) => {
      // An id that the lookup doesn't have still gives a record: the title is a placeholder, the
      // location is undefined, and isScheduled is true because only FlexibleHoursOnly makes it
      // false.
      const position = positions[positionId];
      const { startTime, endTime, locationId } = entries[positionId] ?? {};
      // Errors are kept by date, and within a date in one list for all positions, so the first
      // with this id is taken.
      const error = errors?.[date]?.errors.plannedHours?.find((one) => one.positionId === positionId);
      return {
        title: position?.title ?? t('<Unknown>'),
        isScheduled: position?.positionScheduleMode !== PositionScheduleMode.FlexibleHoursOnly,
        isActive: !removedPositionIds.includes(positionId),
        error: error && displayPlannedHoursError(t, error, positions),
        startTime,
        endTime,
        location: position && getLocationName(position, locationId),
        canEdit: canTake(DetailAction.EditDateTimes, 'absence', detail?.id),
      };
    },
  );
});

/** What the page of positions shows of one of them. */
export const positionEntryMolecule: Molecule<ReturnType<typeof selectorOfPosition>> = (scope) =>
  selectorOfPosition(absenceV2DateMolecule(scope), absenceV2PositionIdMolecule(scope));
