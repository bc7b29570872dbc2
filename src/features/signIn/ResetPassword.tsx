/*
 * Takes an address and dispatches it as a reset request, while the submission read under
 * RESET_PASSWORD_FORM tells the field, the button and the error text how that request fares. The
 * address lives only in this component; the outcome comes back through the submission, not from
 * the dispatch.
 */
import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { signInStart } from '#/core/session/identity';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { resetPassword } from './actions';
import { EmailField } from './EmailField';
import { EntryPage } from './EntryPage';
import { SubmitButton } from './SubmitButton';
import { RESET_PASSWORD_FORM } from './signInForms';
import { useSubmission } from './useSubmission';

export const ResetPassword = () => {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const submission = useSubmission(RESET_PASSWORD_FORM);
  const { isSubmitting, error } = submission;

  const [username, setUsername] = useState('');
  const [wasSubmitting, setWasSubmitting] = useState(isSubmitting);
  // Compared while rendering, without an effect. Storing the new value first makes the next pass
  // equal, which ends the repetition. Going from true to false without an error empties the field;
  // with an error the address stays for another try.
  if (isSubmitting !== wasSubmitting) {
    setWasSubmitting(isSubmitting);
    // The mail is sent: the address has done its work.
    if (!isSubmitting && !error) setUsername('');
  }

  const submit = () => {
    // The keyboard's send key calls this too and knows nothing of the disabled button.
    if (!isSubmitting) dispatch(resetPassword({ email: username }));
  };
  // A link that waits for sign-in stays with the screen below.
  const goToStart = () => navigation.dispatch(StackActions.popTo(signInStart(), undefined, { merge: true }));
  return (
    <EntryPage
      title={t('resetPassword')}
      description={t('resetPasswordDescription')}
      footer={{ label: t('backToLogin'), onPress: goToStart }}
    >
      <EmailField
        autoComplete="email"
        isBusy={isSubmitting}
        onChange={setUsername}
        onSubmitEditing={submit}
        returnKeyType="send"
        value={username}
      />
      <SubmitButton label={t('resetPassword')} disabled={isSubmitting} onPress={submit} submission={submission} />
    </EntryPage>
  );
};
