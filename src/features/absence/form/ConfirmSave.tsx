/*
 * Asks before changes to an absence are saved and lists what substitutes would lose by them. The
 * list compares the shifts of the saved absence with those in the payload about to be sent.
 */
import { describeLosses } from '#/core/access/assignmentTexts';
import { type RootState, useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { AbsenceV2Action, listShifts } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { Confirm } from './Confirm';

const { form, originalAbsence } = absenceV2SelectorsMolecule;

/** What substitutes lose with the changes as they are. */
export const selectLosses = createSelector(
  [originalAbsence, (state: RootState) => form(state).mutationPayload],
  (absence, payload) => {
    // No saved absence, a payload that isn't valid or one that isn't an edit means there is
    // nothing to compare, so no loss is listed.
    if (!absence || payload?.type !== 'success' || payload.value.type !== 'edit') return [];
    // A shift is kept if its id turns up in any vacancy of the payload. With saved shifts 1, 2 and
    // 3 and payload details 1 and 3, the loss of 2 is described.
    const kept = new Set(payload.value.payload.vacancies.flatMap(({ details }) => details.map(({ id }) => id)));
    return describeLosses(listShifts(absence).filter(({ id }) => !kept.has(id)));
  },
);

export function ConfirmSave({ onClose }: { onClose: () => void }) {
  const dispatch = useAppDispatch();
  return (
    <Confirm
      label={t('Save changes')}
      question={t('Are you sure you would like\nto save these changes?')}
      lines={useLoadedAbsenceV2Selector(selectLosses)}
      answers={[{ title: t('Yes'), onPress: () => dispatch(AbsenceV2Action.userPressedSave()) }]}
      onClose={onClose}
    />
  );
}
