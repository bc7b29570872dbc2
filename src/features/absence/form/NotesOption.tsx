/*
 * Shows the form's row that leads to the notes, locked while a picker is open, with a message
 * under it when the notes need attention.
 */
import type { RootState } from '#/core/store/rootState';
import { t } from '#/core/text';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { messageUnderRow } from '../day/rowTexts';
import { hasFailedUploads } from '../notes/listFiles';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';

const { form, noteErrors, pickerIsOpen } = absenceV2SelectorsMolecule;

/**
 * One message fits under the row, so a missing required note goes before a failed upload. The
 * failed upload shows up once the note errors are gone.
 */
const getMessage = (state: RootState) => {
  if (noteErrors(state)) return t('Notes to administrator required.');
  return hasFailedUploads(form(state).fileTransfers) ? t('A file could not be uploaded.') : undefined;
};

export const NotesOption = ({ toNotesScreen }: { toNotesScreen: () => void }) => (
  <AbsenceFormOption
    label={t('Notes')}
    value={t('Edit')}
    disabled={useLoadedAbsenceV2Selector(pickerIsOpen)}
    error={messageUnderRow(useLoadedAbsenceV2Selector(getMessage))}
    onPress={toNotesScreen}
  />
);
