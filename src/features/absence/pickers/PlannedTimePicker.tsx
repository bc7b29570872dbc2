/*
 * Picks the start or end of the planned hours of one position. It differs from TimePicker in where
 * the time lives: in the entry of the scope's position, not in the times of the day.
 */
import { AbsenceTimePicker } from '#/ui/redesign/AbsenceTimePicker';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { absenceV2PositionIdMolecule, useMolecule } from '../screen/scopes';
import { type End, usePlannedTimeDispatch } from './pickerDispatch';
import { getTimeTitle, midnight } from './TimePicker';

export function PlannedTimePicker({ type, onClose }: { type: End; onClose: () => void }) {
  const positionId = useMolecule(absenceV2PositionIdMolecule);
  const { entries } = useLoadedAbsenceV2Selector(useMolecule(absenceV2SharedDateSelectors).plannedHours);
  const dispatch = usePlannedTimeDispatch(type);
  // Undefined when the position has no entry or the entry lacks this end; the picker is then given
  // midnight as its value without that being stored here.
  const chosen = entries[positionId]?.[type === 'start' ? 'startTime' : 'endTime'];
  return (
    <AbsenceTimePicker title={getTimeTitle(type)} value={chosen ?? midnight} setValue={dispatch} onClose={onClose} />
  );
}
