/*
 * Sends changes to the store with the ids of the page already filled in. A shift's action is first
 * wrapped with its detailId, then goes through the vacancy's dispatcher, which adds the positionId
 * and the form's layer. Both ids come from the scope, so the hooks belong beneath a page that
 * provides them.
 */
import { useAppDispatch } from '#/core/store/rootState';
import {
  AbsenceV2Action,
  AbsenceV2FormAction,
  AbsenceVacancyAction,
  AbsenceVacancyDetailAction,
  type AbsenceVacancyDetailEntryAction,
} from '../machine';
import { absenceV2PositionIdMolecule, absenceV2VacancyDetailIdMolecule, useMolecule } from '../screen/scopes';

/** Changes the vacancy of the position that the page is about. */
export function useDispatchVacancyAction() {
  const dispatch = useAppDispatch();
  const positionId = useMolecule(absenceV2PositionIdMolecule);
  return (action: AbsenceVacancyAction) =>
    dispatch(AbsenceV2Action.formAction(AbsenceV2FormAction.vacancyAction({ action, positionId })));
}

/** Changes the shift that the page is about. */
export function useDetailDispatch() {
  const dispatch = useDispatchVacancyAction();
  const detailId = useMolecule(absenceV2VacancyDetailIdMolecule);
  return (action: AbsenceVacancyDetailEntryAction) =>
    dispatch(AbsenceVacancyAction.detailAction(AbsenceVacancyDetailAction.updateEntry({ detailId, action })));
}
