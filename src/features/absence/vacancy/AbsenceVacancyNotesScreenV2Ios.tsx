/*
 * Edits the notes that substitutes get for one position, along with the attached files. Selectors
 * scoped to the position bring together the vacancy's notes, the files of the original and of the
 * form, the file transfers and one permission. Each change to text or files is dispatched at once
 * as a vacancy action, so the page keeps no draft of its own.
 */
import { StyleSheet } from 'react-native';
import { ObjectAction } from '#/core/access/absenceRules';
import type { RootState } from '#/core/store/rootState';
import { t } from '#/core/text';
import { TextArea } from '#/ui/forms/TextArea';
import { KeyboardScrollView } from '#/ui/page/KeyboardScrollView';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { AbsenceVacancyAction } from '../machine';
import { accessBy } from '../notes/absenceNotesMolecule';
import { FormFileList } from '../notes/FormFileList';
import { listFiles } from '../notes/listFiles';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { absenceV2SharedVacancySelectors } from '../screen/absenceV2SharedVacancySelectors';
import { combineSelectors } from '../screen/combineSelectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { absenceV2PositionIdMolecule, type Molecule, scopedSelectors, useMolecule } from '../screen/scopes';
import { useDispatchVacancyAction } from './useVacancyActions';

const selectorsOfPage = scopedSelectors((positionId: string) => {
  const { form, original, vacancy } = absenceV2SharedVacancySelectors({ positionId });
  // Has a name of its own because it is used twice: as an input of listFiles and as a value for
  // the file list. It gives undefined while there is no form.
  const fileTransfers = (state: RootState) => form(state)?.fileTransfers;
  // One permission covers text and files alike, which is why the component takes it from the notes
  // group alone.
  const permissions = accessBy(ObjectAction.EditNotesToSub);
  // listFiles receives its inputs by position: the original's files, the form's files, then the
  // transfers. The order of the selectors has to match its parameters.
  return combineSelectors({
    notesToSubstitute: combineSelectors({ notes: (state) => vacancy(state)?.notesToSub, permissions }),
    fileAttachments: combineSelectors({
      fileAttachments: createSelector(
        [
          (state: RootState) => original(state)?.fileAttachments,
          (state: RootState) => form(state)?.fileAttachments,
          fileTransfers,
        ],
        listFiles,
      ),
      permissions,
    }),
    fileTransfers,
  });
});

const absenceVacancyNotesMolecule: Molecule<ReturnType<typeof selectorsOfPage>> = (scope) =>
  selectorsOfPage(absenceV2PositionIdMolecule(scope));

/** What substitutes are told of the work, and the files that go with it. */
export const AbsenceVacancyNotesScreenV2Ios = renderOnlyWhenFocused(({ goBack }: { goBack: () => void }) => {
  const {
    notesToSubstitute: { notes, permissions },
    fileAttachments: { fileAttachments },
    fileTransfers,
  } = useLoadedAbsenceV2Selector(useMolecule(absenceVacancyNotesMolecule));
  // Any other permission leaves the page readable: the text can't be edited, the placeholder goes,
  // and the file list is told that editing is disabled.
  const canEdit = permissions === 'readWrite';
  const dispatch = useDispatchVacancyAction();
  // usePageEnd is a hook called inside the JSX, so this return must stay unconditional.
  return (
    <AbsenceScreenWrapper title={AbsenceTitleArg.simple({ goBack, title: t('editNotes') })}>
      <KeyboardScrollView extraScrollHeight={20} contentContainerStyle={[styles.page, { paddingBottom: usePageEnd() }]}>
        <TextArea
          label={t('notesToSub')}
          placeholder={canEdit ? t('addNotes') : undefined}
          value={notes}
          editable={canEdit}
          onChange={(text) => dispatch(AbsenceVacancyAction.setNotesToSubstitute(text))}
        />
        <FormFileList
          fileAttachments={fileAttachments}
          transfers={fileTransfers}
          editDisabled={!canEdit}
          dispatch={(action) => dispatch(AbsenceVacancyAction.fileAttachmentAction(action))}
        />
      </KeyboardScrollView>
    </AbsenceScreenWrapper>
  );
});

const styles = StyleSheet.create({ page: { paddingHorizontal: SIDE_PADDING_IOS } });
