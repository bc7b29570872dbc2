/*
 * Shows the form for signing in with an address and a password. Everything typed, the visibility
 * of the password and the state of the submission live in useLogin; this page only hands them to
 * the fields and the button. While a submission runs, both fields are locked.
 */
import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { EmailField } from './EmailField';
import { EntryPage } from './EntryPage';
import { PasswordField } from './PasswordField';
import { SubmitButton } from './SubmitButton';
import { LOGIN_EMAIL_FORM_NAME } from './signInForms';
import { useLogin } from './useLogin';

export const LoginEmailRoute = renderOnlyWhenFocused(() => {
  const login = useLogin(LOGIN_EMAIL_FORM_NAME);
  const { submissionError } = login;
  const passwordField = useRef<TextInput>(null);
  // Submitting the address moves the focus to the password without closing the keyboard in
  // between, and submitting the password logs in just as the button does. If an address is already
  // known on opening, the password field takes the focus at once.
  return (
    <EntryPage
      title={t('welcomeBack')}
      description={t('enterEmailPass')}
      footer={{ label: t('cantRememberLoginDetails'), onPress: login.onResetPasswordPress }}
      footerFollows={isIos}
    >
      <EmailField
        autoComplete="username"
        isBusy={submissionError.isSubmitting}
        onChange={login.setUserName}
        onSubmitEditing={() => passwordField.current?.focus()}
        returnKeyType="next"
        submitBehavior="submit"
        value={login.username}
      />
      <PasswordField
        autoFocus={Boolean(login.username)}
        inputRef={passwordField}
        isBusy={submissionError.isSubmitting}
        isVisible={login.passwordIsVisible}
        onChange={login.setPassword}
        onSubmitEditing={login.onLogin}
        onToggle={login.togglePasswordVisibility}
        returnKeyType="go"
        value={login.password}
      />
      <SubmitButton label={t('login')} disabled={!login.isReady} onPress={login.onLogin} submission={submissionError} />
    </EntryPage>
  );
});
