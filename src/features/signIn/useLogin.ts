/*
 * Holds the state and the actions that the address screen and the password screen share. What is
 * typed lives here, while the state of the request is kept in the store under the form's name and
 * read back through `useSubmission`. Sending puts the keyboard away and dispatches an action that
 * carries the route's link along.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { LOGIN_ROUTE, RESET_PASSWORD, SSO_CHECK } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch } from '#/core/store/rootState';
import { loginWithPasswordAction, ssoEmailAuth } from './actions';
import { useDisableBackAndroid } from './useDisableBackAndroid';
import { useSubmission } from './useSubmission';

/** `link` waits to be opened once somebody has signed in. */
interface SignInParams {
  username?: string;
  link?: string;
}

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [SSO_CHECK]: SignInParams;
    [LOGIN_ROUTE]: SignInParams;
  }
}

export function useLogin(form: string, address?: string) {
  const { username: knownAddress, link: initialLink } = useRouteParams(SSO_CHECK, LOGIN_ROUTE);
  // Read once, when the screen mounts: a later change of `address` or of the route's params
  // doesn't reach the field.
  const [username, setUserName] = useState(address ?? knownAddress);
  const [password, setPassword] = useState('');
  const [passwordIsVisible, togglePasswordVisibility] = useState(false);
  const submissionError = useSubmission(form);
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  useDisableBackAndroid();

  const isReady = Boolean(username) && !submissionError.isSubmitting;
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
    // `isReady` is a plain boolean and doesn't tell the type checker that `username` is set, so
    // the check is repeated to rule out undefined.
    onSsoCheck: () => username && isReady && send(ssoEmailAuth({ initialLink, username })),
    onLogin: () => username && isReady && send(loginWithPasswordAction({ initialLink, username, password })),
    onResetPasswordPress: () => navigation.navigate(RESET_PASSWORD),
  };
}
