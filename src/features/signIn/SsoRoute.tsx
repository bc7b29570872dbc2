/*
 * Collects an address and leaves the rest to useLogin: the keyboard's next key and the button both
 * run its onSsoCheck, and the footer runs its reset handler. This component holds no state, so
 * what is typed and how the check fares both come from that hook.
 */
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { EmailField } from './EmailField';
import { EntryPage } from './EntryPage';
import { SubmitButton } from './SubmitButton';
import { SSO_CHECK_FORM_NAME } from './signInForms';
import { useLogin } from './useLogin';

/** The first step of signing in: the address tells whether a password is needed at all. */
export const SsoRoute = renderOnlyWhenFocused(() => {
  // Despite its name, submissionError is the whole submission, with isSubmitting as well as the
  // error.
  const { username, setUserName, submissionError, isReady, onSsoCheck, onResetPasswordPress } =
    useLogin(SSO_CHECK_FORM_NAME);
  return (
    <EntryPage
      title={t('welcomeBack')}
      description={t('enterEmailPass')}
      footer={{ label: t('cantRememberLoginDetails'), onPress: onResetPasswordPress }}
      footerFollows={isIos}
    >
      <EmailField
        autoComplete="username"
        isBusy={submissionError.isSubmitting}
        onChange={setUserName}
        onSubmitEditing={onSsoCheck}
        returnKeyType="next"
        value={username}
      />
      <SubmitButton label={t('next')} disabled={!isReady} onPress={onSsoCheck} submission={submissionError} />
    </EntryPage>
  );
});
