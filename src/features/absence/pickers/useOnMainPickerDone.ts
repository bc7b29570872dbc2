import { type RootState, useAppStore } from '#/core/store/rootState';
import { AbsenceV2Action, AbsenceV2UIAction, getOomEntry } from '../machine';
import { absenceV2SelectorsMolecule, isAbsenceV2LoadedRoot } from '../screen/absenceV2Selectors';

const { absenceDays, originalAbsenceDates, picker } = absenceV2SelectorsMolecule;

/** The day whose reasons are to be shared out next, if several were chosen for it. */
function getDayOfSeveralReasons(state: RootState) {
  const open = picker(state);
  if (open.type !== 'reason') return undefined;
  const { date } = open;
  const chosen = getOomEntry(absenceDays(state), date)?.reasons;
  const saved = originalAbsenceDates(state)[date]?.reasonUsages ?? [];
  const hasSeveral = chosen ? chosen.type === 'multiple' : saved.filter((usage) => usage !== null).length > 1;
  return hasSeveral ? date : undefined;
}

/** What follows when a picker has gone. */
export function useOnMainPickerDone(toReasonScreen?: (date: string) => void) {
  const store = useAppStore();
  return () => {
    const state = store.getState();
    // The absence may have been left while the picker closed.
    if (!isAbsenceV2LoadedRoot(state)) return;
    const date = getDayOfSeveralReasons(state);
    if (date) toReasonScreen?.(date);
    store.dispatch(AbsenceV2Action.uiAction(AbsenceV2UIAction.closePicker()));
  };
}
