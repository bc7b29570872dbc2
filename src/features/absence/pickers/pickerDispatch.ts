/*
 * Gives each picker a function that takes a plain choice and wraps it into an action on the days
 * of the absence. The wrapping goes from the inside out: the choice, then the position where there
 * is one, then the date. useDaysDispatch supplies the date, so what is passed to it is a function
 * from a date to an action. These are hooks and must be called while rendering; the functions they
 * return are for the event handlers.
 */
import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import {
  AbsenceFormTimeAction,
  AbsenceNeedsReplacementAction,
  AbsenceNeedsReplacementEntryAction,
  AbsencePlannedHoursAction,
  AbsencePlannedHoursEntryAction,
  type AbsenceReasonAction,
  AbsenceV2DaysAction,
} from '../machine';
import { absenceV2PositionIdMolecule, useMolecule } from '../screen/scopes';
import { useDaysDispatch } from '../screen/useDaysDispatch';

/** Which end of a time a picker sets. */
export type End = 'start' | 'end';

export function useDayPartDispatch() {
  const dispatch = useDaysDispatch();
  return (action: AbsenceFormTimeAction) => dispatch((date) => AbsenceV2DaysAction.timeAction({ action, date }));
}

export function useTimeDispatch(type: End) {
  // Start and end times are the same kind of action as a day part, so the date is added in one
  // place.
  const dispatch = useDayPartDispatch();
  const { setStartTime, setEndTime } = AbsenceFormTimeAction;
  return (time: MinutesFromMidnight) => dispatch(type === 'start' ? setStartTime(time) : setEndTime(time));
}

export function usePeriodDispatch(type: End) {
  const dispatch = useDayPartDispatch();
  const { setStartPeriod, setEndPeriod } = AbsenceFormTimeAction;
  return (periodId: string) => dispatch(type === 'start' ? setStartPeriod(periodId) : setEndPeriod(periodId));
}

export function useReasonDispatch() {
  const dispatch = useDaysDispatch();
  return (action: AbsenceReasonAction) => dispatch((date) => AbsenceV2DaysAction.reasonAction({ action, date }));
}

export function usePlannedHoursDispatch() {
  // The position is read at render, since useMolecule is a hook and can't be called inside the
  // returned function.
  const dispatch = useDaysDispatch();
  const positionId = useMolecule(absenceV2PositionIdMolecule);
  return (entryAction: AbsencePlannedHoursEntryAction) => {
    // Built once outside the callback, because it doesn't depend on the date.
    const action = AbsencePlannedHoursAction.entryAction({ positionId, action: entryAction });
    dispatch((date) => AbsenceV2DaysAction.plannedHoursAction({ action, date }));
  };
}

export function usePlannedTimeDispatch(type: End) {
  const dispatch = usePlannedHoursDispatch();
  // These share their names with the creators in AbsenceFormTimeAction but change a position's
  // planned hours, so the two sets must not be swapped.
  const { setStartTime, setEndTime } = AbsencePlannedHoursEntryAction;
  return (time: MinutesFromMidnight) => dispatch(type === 'start' ? setStartTime(time) : setEndTime(time));
}

export function useNeedsReplacementDispatch() {
  const dispatch = useDaysDispatch();
  const positionId = useMolecule(absenceV2PositionIdMolecule);
  // Three layers: the answer, the position it is for, and the date.
  return (value: boolean) => {
    const answer = AbsenceNeedsReplacementEntryAction.specifyAmbiguiousEntry({ value });
    const action = AbsenceNeedsReplacementAction.entryAction({ positionId, action: answer });
    dispatch((date) => AbsenceV2DaysAction.needsReplacementAction({ action, date }));
  };
}
