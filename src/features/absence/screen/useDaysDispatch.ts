import { useAppStore } from '#/core/store/rootState';
import { AbsenceV2Action, type AbsenceV2DaysAction, AbsenceV2FormAction, isShared } from '../machine';
import { absenceV2SelectorsMolecule } from './absenceV2Selectors';
import { absenceV2DateMolecule, useMolecule } from './scopes';

/**
 * Sends an edit of the day that a part of a page is about. While it shares its entry with others, the edit is for all of
 * them: it gets no date then.
 */
export function useDaysDispatch() {
  const store = useAppStore();
  const scopedDate = useMolecule(absenceV2DateMolecule);
  return (makeAction: (date: string | undefined) => AbsenceV2DaysAction) => {
    const days = absenceV2SelectorsMolecule.absenceDays(store.getState());
    const action = makeAction(isShared(days, scopedDate) ? undefined : scopedDate);
    store.dispatch(AbsenceV2Action.formAction(AbsenceV2FormAction.daysAction(action)));
  };
}
