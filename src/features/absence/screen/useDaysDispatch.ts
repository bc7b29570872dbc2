import { useAppStore } from '#/core/store/rootState';
import { AbsenceV2Action, type AbsenceV2DaysAction, AbsenceV2FormAction } from '../machine';
import { absenceV2SelectorsMolecule } from './absenceV2Selectors';
import { absenceV2DateMolecule, useMolecule } from './scopes';

/**
 * Sends an edit of the day that a part of a page is about. While one entry stands for all days, the edit is for that one:
 * it gets no date then.
 */
export function useDaysDispatch() {
  const store = useAppStore();
  const scopedDate = useMolecule(absenceV2DateMolecule);
  return (makeAction: (date: string | undefined) => AbsenceV2DaysAction) => {
    const isForAllDays = absenceV2SelectorsMolecule.hasSameAbsenceDetails(store.getState());
    const action = makeAction(isForAllDays ? undefined : scopedDate);
    store.dispatch(AbsenceV2Action.formAction(AbsenceV2FormAction.daysAction(action)));
  };
}
