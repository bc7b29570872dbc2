/*
 * Shows the reasons for an absence, either for the whole day or for one row of a day that several
 * reasons share. allocationIndex decides between the two: it shapes the options, the marked row
 * and, in toAction, the kind of action. Option ids are more than reason ids, so toAction has to
 * translate them before anything is dispatched.
 */
import { t } from '#/core/text';
import { OptionPickerModal } from '#/ui/redesign/OptionPickerModal';
import { AbsenceReasonAction } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { useReasonDispatch } from './pickerDispatch';
import { getChosenOptionId, getReasonOptions, multipleOptionMolecule, noneOption, reasonIdOf } from './reasonOptions';

interface Props {
  /** Which one of several reasons is chosen; without it the reason of the whole day. */
  allocationIndex?: number;
  onClose: () => void;
}

/**
 * The reasons may not be there yet, in which case the list holds just the fixed rows.
 */
export function ReasonPicker({ allocationIndex, onClose }: Props) {
  const day = useMolecule(absenceV2SharedDateSelectors);
  const reasons = useLoadedAbsenceV2Selector(day.validReasonOptions);
  const chosen = useLoadedAbsenceV2Selector(day.reasons);
  const offersMultiple = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.showMultipleReasons);
  const dispatch = useReasonDispatch();
  return (
    <OptionPickerModal
      modalVisible
      label={t('Reason')}
      afterModalHide={onClose}
      options={getReasonOptions({ reasons: reasons ?? [], chosen, allocationIndex, offersMultiple })}
      selectedId={getChosenOptionId(chosen, allocationIndex)}
      onSelect={({ id }) => dispatch(toAction(id, allocationIndex))}
    />
  );
}

/**
 * Tells the fixed rows from real reasons by id. Reasons carry the prefix "single:", so "single:a"
 * becomes reason a and no reason id can be mistaken for "none" or "multiple".
 */
function toAction(optionId: string, index: number | undefined) {
  // Compared with undefined because 0 is the first row. Choosing the empty option here deletes the
  // row, whereas for the whole day it sets no reason.
  if (index !== undefined) {
    return optionId === noneOption.id
      ? AbsenceReasonAction.deleteAllocation({ index })
      : AbsenceReasonAction.setAllocationId({ index, id: reasonIdOf(optionId) });
  }
  if (optionId === noneOption.id) return AbsenceReasonAction.setNone();
  if (optionId === multipleOptionMolecule.id) return AbsenceReasonAction.setMultiple();
  return AbsenceReasonAction.setSingle(reasonIdOf(optionId));
}
