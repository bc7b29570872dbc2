/*
 * Builds, for one date, the selectors that the day's rows read. They join the shared selectors of
 * the date with its errors and the user's rights, and shape the result for display: names instead
 * of ids, texts instead of error records. onlyPlannedHoursEntry serves twice, for rows of its own
 * and to keep the positions row from repeating their error.
 */
import { DetailAction, ObjectAction } from '#/core/access/absenceRules';
import type { RootState } from '#/core/store/rootState';
import { t } from '#/core/text';
import { displayPlannedHoursError } from '../machine';
import { listKnownReasons } from '../reasons/listKnownReasons';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { createSelector } from '../screen/createSelector';
import { absenceV2DateMolecule, type Molecule, scopedSelectors } from '../screen/scopes';
import { getPositionMessage, getReasonMessage, getTimeMessages } from './dayMessages';
import { getLocationName } from './getLocationName';
import { getRequiresSubstitute } from './RequiresSubstituteDisplay';

const { canTakeAction, dayErrors, effectiveAbsenceReasons, originalAbsence } = absenceV2SelectorsMolecule;

/**
 * Stands outside the selectors of a date because its inputs don't depend on one.
 */
const knownReasons = createSelector(
  [effectiveAbsenceReasons, (state: RootState) => originalAbsence(state)?.details],
  listKnownReasons,
);

const selectorsOfDate = scopedSelectors((date: string) => {
  const day = absenceV2SharedDateSelectors({ date });
  const errors = (state: RootState) => dayErrors(state)?.[date]?.errors;
  const detailId = (state: RootState) => day.originalDetail(state)?.id;
  // The right is asked for the detail that the absence already had on this date. A newly added day
  // has none, and its id is undefined.
  const canEdit = (action: DetailAction) => (state: RootState) =>
    canTakeAction(state)(action, 'absence', detailId(state));

  /** The hours of a day that is worked in one position and has no bell schedule: they stand among the day's rows. */
  const onlyPlannedHoursEntry = createSelector(
    [day.isPlannedHoursOnly, day.activePositionIds, day.effectivePositionLookup, day.plannedHours, errors],
    (isPlannedHoursOnly, [positionId, ...others], positions, { entries }, found) => {
      const position = positionId === undefined ? undefined : positions[positionId];
      // All three must hold: the day has planned hours only, its first active id is found in the
      // lookup, and no second id follows.
      if (!isPlannedHoursOnly || !position || others.length > 0) return undefined;
      // A position without planned hours yet falls back to an empty record, so its rows still
      // appear, with both times open to be chosen.
      const { startTime, endTime, locationId } = entries[position.id] ?? {};
      const error = found?.plannedHours?.find((one) => one.positionId === position.id);
      return {
        positionId: position.id,
        startTime,
        endTime,
        location: getLocationName(position, locationId),
        error: error && displayPlannedHoursError(t, error, positions),
      };
    },
  );

  return {
    day: () => date,
    isPlannedHoursOnly: day.isPlannedHoursOnly,
    onlyPlannedHoursEntry,
    times: createSelector([day.times, day.relevantPositionPeriods, errors], (times, periods, found) => {
      const error = getTimeMessages(found?.times);
      if (times.type === 'hourly') return { type: times.type, start: times.startTime, end: times.endTime, error };
      // The spread keeps the dayPart that describeTimes reads.
      if (times.type !== 'periodByPeriod') return { ...times, error };
      // The day stores period ids, while the rows need names and times. The start takes its
      // period's startTime and the end its period's endTime: from a period of 8:00 to 9:00 through
      // one of 9:00 to 10:00 gives 8:00 and 10:00. An id that isn't among the relevant periods
      // gives undefined.
      const start = periods.find(({ id }) => id === times.startPeriod);
      const end = periods.find(({ id }) => id === times.endPeriod);
      return {
        type: times.type,
        start: start && { time: start.startTime, name: start.name },
        end: end && { time: end.endTime, name: end.name },
        error,
      };
    }),
    reasons: createSelector([day.reasons, knownReasons, errors], (reasons, known, found) => {
      const error = getReasonMessage(found?.reasons);
      // Only a single reason has a name to look up. For the other types the row gets just the type
      // and the error.
      if (reasons.type !== 'single') return { type: reasons.type, error };
      return { type: reasons.type, name: known.get(reasons.id)?.name, error };
    }),
    positions: createSelector(
      [day.activePositionIds, day.effectivePositionLookup, onlyPlannedHoursEntry, errors],
      (activeIds, positions, hoursRow, found) => {
        const [onlyId] = activeIds;
        // No position, several, or one whose title isn't found all fall back to the count, such as
        // '3 positions'.
        const title = activeIds.length === 1 && onlyId !== undefined ? positions[onlyId]?.title : undefined;
        return {
          value: title ?? t('{{count}} positions', { count: activeIds.length }),
          error: getPositionMessage(found, hoursRow !== undefined),
        };
      },
    ),
    needsReplacement: createSelector(
      [day.needsReplacement, day.effectivePositionLookup, canTakeAction, detailId, errors],
      (entries, positions, canTake, id, found) =>
        getRequiresSubstitute({
          entries,
          positions,
          canChange: canTake(ObjectAction.ChangeSubNeeded, 'absence', id),
          hasError: found?.needsReplacement !== undefined,
        }),
    ),
    canEditTimes: canEdit(DetailAction.EditDateTimes),
    canEditReason: canEdit(DetailAction.EditReason),
  };
});

/** What the rows of a day show. */
export const absenceDayDetailsMolecule: Molecule<ReturnType<typeof selectorsOfDate>> = (scope) =>
  selectorsOfDate(absenceV2DateMolecule(scope));
