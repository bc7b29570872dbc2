import { t } from '#/core/text';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';

const { noteErrors, pickerIsOpen } = absenceV2SelectorsMolecule;

export const NotesOption = ({ toNotesScreen }: { toNotesScreen: () => void }) => (
  <AbsenceFormOption
    label={t('Notes')}
    value={t('Edit')}
    disabled={useLoadedAbsenceV2Selector(pickerIsOpen)}
    error={
      useLoadedAbsenceV2Selector(noteErrors)
        ? { type: 'message', message: t('Notes to administrator required.') }
        : undefined
    }
    onPress={toNotesScreen}
  />
);
