import { useAppDispatch } from '#/core/store/rootState';
import { AbsenceV2Action, type AbsenceV2PickerData, AbsenceV2UIAction } from '../machine';
import { absenceV2DateMolecule, useMolecule } from '../screen/scopes';
import type { DayDetailsPickerRequest } from './DayDetailsPickerRequest';

type Request = DayDetailsPickerRequest | { type: 'needsReplacement'; positionId: string };

/** Opens one of the form's pickers for the day that the caller is about. */
export function useOpenPicker() {
  const dispatch = useAppDispatch();
  const date = useMolecule(absenceV2DateMolecule);
  return (request: Request) => {
    const picker: AbsenceV2PickerData = { ...request, date };
    dispatch(AbsenceV2Action.uiAction(AbsenceV2UIAction.openPicker(picker)));
  };
}
