/*
 * Shows the page for editing an absence's notes and attached files. Values and access levels are
 * read from the loaded absence through the selectors of absenceNotesMolecule, and each change is
 * dispatched as a form action, so the page keeps no state of its own. A changed text comes back
 * through the same selectors.
 */
import { StyleSheet } from 'react-native';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { TextArea } from '#/ui/forms/TextArea';
import { KeyboardScrollView } from '#/ui/page/KeyboardScrollView';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { AbsenceV2Action, AbsenceV2FormAction } from '../machine';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { absenceNotesMolecule } from './absenceNotesMolecule';
import { FormFileList } from './FormFileList';

/**
 * The wrapping in formAction happens here once, so the sections below can speak in form actions
 * alone. The result of the dispatch is dropped.
 */
function useFormDispatch() {
  const dispatch = useAppDispatch();
  return (action: AbsenceV2FormAction) => void dispatch(AbsenceV2Action.formAction(action));
}

/** What people write about an absence, and the files that belong to it. */
export const AbsenceNotesScreenV2Ios = renderOnlyWhenFocused(({ goBack }: { goBack: () => void }) => (
  <AbsenceScreenWrapper title={AbsenceTitleArg.simple({ goBack, title: t('editNotes') })}>
    <KeyboardScrollView extraScrollHeight={20} contentContainerStyle={[styles.page, { paddingBottom: usePageEnd() }]}>
      <NotesToAdmin />
      {useLoadedAbsenceV2Selector(absenceNotesMolecule.hasAdminNotes) && <AdminNotes />}
      <Files />
    </KeyboardScrollView>
  </AbsenceScreenWrapper>
));

/**
 * Without the right to edit, the text is still shown but can't be changed.
 */
const NotesToAdmin = () => {
  const dispatch = useFormDispatch();
  return (
    <Notes
      label={t('notesToAdmin')}
      value={useLoadedAbsenceV2Selector(absenceNotesMolecule.notesToAdmin)}
      editable={useLoadedAbsenceV2Selector(absenceNotesMolecule.notesToAdminAccess) === 'readWrite'}
      onChange={(text) => dispatch(AbsenceV2FormAction.setNotesToApprover(text))}
    />
  );
};

/**
 * A component of its own, so that its selectors run only while the page shows it, which it does
 * for administrators.
 */
const AdminNotes = () => {
  const dispatch = useFormDispatch();
  return (
    <Notes
      label={t('adminNotes')}
      value={useLoadedAbsenceV2Selector(absenceNotesMolecule.adminNotes)}
      editable={useLoadedAbsenceV2Selector(absenceNotesMolecule.adminNotesAccess) === 'readWrite'}
      onChange={(text) => dispatch(AbsenceV2FormAction.setAdminNotes(text))}
    />
  );
};

type NotesProps = { label: string; value?: string | null; editable: boolean; onChange: (text: string) => void };

/**
 * The placeholder invites to write, so it is left out where writing isn't possible.
 */
const Notes = (props: NotesProps) => <TextArea {...props} placeholder={props.editable ? t('addNotes') : undefined} />;

/**
 * File changes are wrapped twice, as a file action within a form action, before they reach the
 * store.
 */
const Files = () => {
  const dispatch = useFormDispatch();
  return (
    <FormFileList
      fileAttachments={useLoadedAbsenceV2Selector(absenceNotesMolecule.fileAttachments)}
      transfers={useLoadedAbsenceV2Selector(absenceNotesMolecule.fileTransfers)}
      editDisabled={useLoadedAbsenceV2Selector(absenceNotesMolecule.attachmentsAccess) === 'read'}
      dispatch={(action) => dispatch(AbsenceV2FormAction.fileAttachmentAction(action))}
    />
  );
};

const styles = StyleSheet.create({ page: { paddingHorizontal: SIDE_PADDING_IOS } });
