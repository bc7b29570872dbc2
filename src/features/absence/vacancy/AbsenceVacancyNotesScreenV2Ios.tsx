import { StyleSheet } from 'react-native';
import { ObjectAction } from '#/core/access/absenceRules';
import { t } from '#/core/text';
import { TextArea } from '#/ui/forms/TextArea';
import { KeyboardScrollView } from '#/ui/page/KeyboardScrollView';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { AbsenceVacancyAction } from '../engine';
import { FormFileList } from '../notes/FormFileList';
import type { FormFiles } from '../notes/listFiles';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedVacancySelectors } from '../screen/absenceV2SharedVacancySelectors';
import { combineSelectors } from '../screen/combineSelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { absenceV2PositionIdMolecule, type Molecule, scopedSelectors, useMolecule } from '../screen/scopes';
import { useDispatchVacancyAction } from './useVacancyActions';

const noFiles: FormFiles = {};

const selectorsOfPage = scopedSelectors((positionId: string) => {
  const { form, original, vacancy } = absenceV2SharedVacancySelectors({ positionId });
  return combineSelectors({
    notes: (state) => vacancy(state)?.notesToSub,
    savedFiles: (state) => original(state)?.fileAttachments,
    form: (state): FormFiles => form(state) ?? noFiles,
    /** Of the notes and the files alike. */
    canEdit: (state) =>
      absenceV2SelectorsMolecule.allowedActions(state).objectActions.includes(ObjectAction.EditNotesToSub),
  });
});

const absenceVacancyNotesMolecule: Molecule<ReturnType<typeof selectorsOfPage>> = (scope) =>
  selectorsOfPage(absenceV2PositionIdMolecule(scope));

/** What substitutes are told of the work, and the files that go with it. */
export const AbsenceVacancyNotesScreenV2Ios = renderOnlyWhenFocused(({ goBack }: { goBack: () => void }) => {
  const { notes, savedFiles, form, canEdit } = useLoadedAbsenceV2Selector(useMolecule(absenceVacancyNotesMolecule));
  const dispatch = useDispatchVacancyAction();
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
          saved={savedFiles}
          form={form}
          editDisabled={!canEdit}
          dispatch={(action) => dispatch(AbsenceVacancyAction.fileAttachmentAction(action))}
        />
      </KeyboardScrollView>
    </AbsenceScreenWrapper>
  );
});

const styles = StyleSheet.create({ page: { paddingHorizontal: SIDE_PADDING_IOS } });
