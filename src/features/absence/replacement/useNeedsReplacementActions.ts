/*
 * Ties the picker and the entry actions to the position in scope, so that components name neither
 * the position nor the date.
 */
import { useOpenPicker } from '../day/useOpenPicker';
import {
  AbsenceNeedsReplacementAction,
  type AbsenceNeedsReplacementEntryAction,
  AbsenceV2DaysAction,
} from '../machine';
import { absenceV2PositionIdMolecule, useMolecule } from '../screen/scopes';
import { useDaysDispatch } from '../screen/useDaysDispatch';

/** What can be done about the substitute of one position on one day. */
export function useNeedsReplacementActions() {
  const positionId = useMolecule(absenceV2PositionIdMolecule);
  const dispatch = useDaysDispatch();
  const openPicker = useOpenPicker();
  return {
    openPicker: () => openPicker({ type: 'needsReplacement', positionId }),
    dispatch: (entryAction: AbsenceNeedsReplacementEntryAction) => {
      // The action is wrapped twice: here with the position, then with the date that
      // useDaysDispatch hands to the callback.
      const action = AbsenceNeedsReplacementAction.entryAction({ positionId, action: entryAction });
      dispatch((date) => AbsenceV2DaysAction.needsReplacementAction({ action, date }));
    },
  };
}
