/*
 * Shows two notes of a vacancy, one for the substitute and one for administrators, each editable
 * by its own right. The hook supplies the texts, the rights and the handlers, and the page only
 * draws them. With no right to edit, both fields are read-only and the footer button just goes
 * back.
 */
import { StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { TextArea } from '#/ui/forms/TextArea';
import { PageFrame } from '#/ui/page/PageFrame';
import { colors } from '#/ui/theme/colors';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useEditVacancyNotes } from './useEditVacancyNotes';

/** What the substitute is told of a vacancy, and what only administrators read. */
export const VacancyNotes = () => {
  const { notes, editSubNotesPermitted, editAdminNotesPermitted, ...page } = useEditVacancyNotes();
  // One right is enough for the button to save. The field without its right stays locked and shows
  // no placeholder, so nobody is invited to type there.
  const canEdit = editSubNotesPermitted || editAdminNotesPermitted;
  return (
    <PageFrame
      title={t(isIos ? 'editNotes' : 'Edit notes')}
      footer={
        <Button
          label={t(canEdit ? 'next' : 'back')}
          onPress={canEdit ? page.onSaveNotes : goBack}
          width="100%"
          backgroundColor={colors.deepBlue}
        />
      }
    >
      <View style={styles.notes}>
        <TextArea
          label={t('notesToSub')}
          placeholder={editSubNotesPermitted ? t('addNotes') : undefined}
          value={notes.notesToReplacement}
          editable={editSubNotesPermitted}
          onChange={page.onUpdateNotesToReplacement}
        />
        <TextArea
          label={t('adminNotes')}
          placeholder={editAdminNotesPermitted ? t('addNotes') : undefined}
          value={notes.adminOnlyNotes}
          editable={editAdminNotesPermitted}
          onChange={page.onUpdateAdminOnlyNotes}
        />
      </View>
    </PageFrame>
  );
};

const styles = StyleSheet.create({ notes: { paddingHorizontal: SIDE_PADDING_IOS } });
