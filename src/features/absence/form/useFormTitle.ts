/*
 * Picks the title of the form from the loaded state: a created absence shows its confirmation
 * number, else an administrator sees the employee's name below the title, and others the title
 * alone.
 */
import { t } from '#/core/text';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';

const { employeeName, isCreate, loadedState, role } = absenceV2SelectorsMolecule;

export function useFormTitle(): AbsenceTitleArg {
  const createdAbsenceId = useLoadedAbsenceV2Selector((state) => loadedState(state).mutation.createdAbsenceId);
  const title = useLoadedAbsenceV2Selector(isCreate) ? t('Create Absence') : t('Edit Absence');
  const isAdmin = useLoadedAbsenceV2Selector(role) === 'admin';
  const bottomTitle = useLoadedAbsenceV2Selector(employeeName);
  // Returns after the last selector, as hooks must run in the same order on each render.
  if (createdAbsenceId) {
    return AbsenceTitleArg.confirmation({ confirmationNumber: createdAbsenceId, title: t('Edit absence') });
  }
  return isAdmin ? AbsenceTitleArg.compound({ topTitle: title, bottomTitle }) : AbsenceTitleArg.simple({ title });
}
