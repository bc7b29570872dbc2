/*
 * Draws the rows of a day's details as disabled placeholders.
 */
import { t } from '#/core/text';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';

/** What will be asked of a day, while there is none. */
export const DisabledDayDetails = () => {
  // This label comes from the store, unlike the other three. Labels serve as keys too, so no two
  // may read the same.
  const needsReplacementLabel = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.needsReplacementLabel);
  return [t('Position'), t('Time'), t('Reason'), needsReplacementLabel].map((label) => (
    <AbsenceFormOption key={label} label={label} value={t('Select...')} disabled />
  ));
};
