/*
 * Shows a dialog with one field for a new sign-in address and hands the address to its owner to be
 * saved. Whether the dialog is open is the owner's state; the typed text and the running save are
 * kept here. A save first checks the address, then waits for `onUpdateLoginEmail`, and closes the
 * dialog whether or not the address was changed. While the dialog is open with something typed,
 * leaving the page is guarded by `useAskToLeave`.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { emailFault } from '#/core/session/emailFault';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { renderField } from '#/ui/forms/renderField';
import { ModalContainer } from '#/ui/modals/ModalContainer';
import { notify } from '#/ui/notify';
import { useAskToLeave } from '#/ui/page/useAskToLeave';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { useIsMounted } from '#/ui/useIsMounted';

/**
 * The owner has to keep the component mounted while `isVisible` is false, or the typed text is
 * lost on closing. `setChangeEmailIsOpen` serves the backdrop, the cancel button and the end of a
 * save alike.
 */
type Props = {
  isVisible: boolean;
  setChangeEmailIsOpen: (isOpen: boolean) => void;
  /** Tells whether it was changed. */
  onUpdateLoginEmail: (loginEmail: string) => Promise<boolean>;
};

/** Asks for the address with which the person signs in from now on. Closed, it keeps what was typed and isn't saved. */
export const EditEmailModal = ({ isVisible, setChangeEmailIsOpen, onUpdateLoginEmail }: Props) => {
  const [loginEmail, setLoginEmail] = useState('');
  // Locks the field and the save button while a request runs, so what is shown stays what was
  // sent. Cancel can still be pressed.
  const [isSaving, setIsSaving] = useState(false);
  const isMounted = useIsMounted();
  // A closed dialog doesn't hold anybody back, even with text left in it. A single space counts as
  // typed, since the text isn't trimmed here.
  useAskToLeave(isVisible && loginEmail !== '');

  const save = async () => {
    const fault = emailFault(loginEmail);
    // A faulty address ends the save before anything is sent: the message is shown, the dialog
    // stays open and the text can be corrected. An empty field gives 'Email is required', for
    // example.
    if (fault) return notify({ alertType: 'error', title: fault });
    setIsSaving(true);
    const isChanged = await onUpdateLoginEmail(loginEmail);
    // The page may have gone during the wait, and then there is no dialog left to clear or close.
    if (!isMounted.current) return;
    // After a failure the text is kept, so opening the dialog again shows the same address for
    // another try.
    if (isChanged) setLoginEmail('');
    setIsSaving(false);
    setChangeEmailIsOpen(false);
  };

  return (
    <ModalContainer
      label={t('Change email')}
      visible={isVisible}
      setVisibility={setChangeEmailIsOpen}
      withBackdropPress
    >
      <View style={styles.dialog}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Change email')}
        </Text>
        {renderField({
          placeholder: 'New Email Address',
          placeholderTextColor: colors.doveGray,
          autoCapitalize: 'none',
          autoCorrect: false,
          keyboardType: 'email-address',
          textContentType: 'emailAddress',
          editable: !isSaving,
          input: { value: loginEmail, onChange: setLoginEmail },
          style: styles.field,
        })}
        <View style={styles.note}>
          <MaterialIcon set={MATERIAL_ICON_SET} name="info" color={colors.doveGray} size={20} />
          <Text style={styles.noteText}>{t('Your new email will be used as your User Id.')}</Text>
        </View>
        <View style={styles.buttons}>
          <Button
            label={t('cancel')}
            backgroundColor={colors.red}
            borderColor={colors.red}
            onPress={() => setChangeEmailIsOpen(false)}
            style={styles.button}
          />
          <Button
            label={t('save')}
            backgroundColor={colors.deepBlue}
            disabled={isSaving}
            loading={isSaving}
            onPress={save}
            style={styles.button}
          />
        </View>
      </View>
    </ModalContainer>
  );
};

/**
 * In `button`, `flex: 1` gives both buttons an equal share of the row, and the undefined width
 * keeps a fixed one from standing in its way.
 */
const styles = StyleSheet.create({
  dialog: {
    padding: getResponsiveValue(16),
    gap: getResponsiveValue(16),
    borderRadius: getResponsiveValue(12),
    backgroundColor: colors.white,
  },
  title: {
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
  field: {
    minHeight: getResponsiveValue(48),
    borderBottomWidth: 1,
    borderBottomColor: colors.grey1,
    fontSize: getResponsiveValue(17),
    color: colors.black,
  },
  note: { flexDirection: 'row', gap: getResponsiveValue(8) },
  noteText: {
    flexShrink: 1,
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    color: colors.doveGray,
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', gap: getResponsiveValue(12) },
  button: { flex: 1, width: undefined },
});
