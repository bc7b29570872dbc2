import { useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { RESET_PASSWORD } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { loginWithPasswordAction, ssoEmailAuth } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';
import { useDisableBackAndroid } from './useDisableBackAndroid';
import { useSubmission } from './useSubmission';

/** Either sign-in screen; `link` waits to be opened once somebody has signed in. */
export interface SignInParams {
  username?: string;
  link?: string;
}

export function useLogin(form: string, address?: string) {
  const params = useRoute().params as SignInParams | undefined;
  const [username, setUserName] = useState(address ?? params?.username);
  const [password, setPassword] = useState('');
  const [passwordIsVisible, togglePasswordVisibility] = useState(false);
  const submissionError = useSubmission(form);
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  useDisableBackAndroid();

  const isReady = Boolean(username) && !submissionError.isSubmitting;
  const initialLink = params?.link;
  const send = (action: Parameters<typeof dispatch>[0]) => {
    Keyboard.dismiss();
    dispatch(action);
  };
  return {
    username,
    setUserName,
    password,
    setPassword,
    passwordIsVisible,
    togglePasswordVisibility,
    submissionError,
    /** Whether the form may be sent: the keyboard's return key asks no button. */
    isReady,
    onSsoCheck: () => username && isReady && send(ssoEmailAuth({ initialLink, username })),
    onLogin: () => username && isReady && send(loginWithPasswordAction({ initialLink, username, password })),
    onResetPasswordPress: () => navigation.navigate(RESET_PASSWORD),
  };
}
