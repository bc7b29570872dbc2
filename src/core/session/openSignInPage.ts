import { CommonActions } from '@react-navigation/native';
import { dispatch, navigate, navigationRef } from '#/core/routes/navigationRef';
import { LOGIN_ROUTE, RESET_PASSWORD, SSO_CHECK, UPGRADE_APP } from '#/core/routes/routeNames';
import { stopWaiting } from '#/core/routes/whenPageIsThere';
import { signInStart } from './identity';
import { leaveUnasked } from './unsavedWork';

const pages: readonly string[] = [SSO_CHECK, LOGIN_ROUTE, RESET_PASSWORD, UPGRADE_APP];

/** Whether the person signs in already, or has to upgrade the app first. */
export const isSigningIn = () => navigationRef.isReady() && pages.includes(navigationRef.getCurrentRoute()?.name ?? '');

/** Asks the person to sign in, above the page that is open. */
export function openSignInPage() {
  if (!isSigningIn()) navigate(signInStart(), {});
}

/** After a sign-out nothing else stays open. A link may wait for the next sign-in. */
export function leaveForSignIn(link?: string | null) {
  stopWaiting();
  const page = { name: signInStart(), params: link ? { link } : undefined };
  leaveUnasked(() => dispatch(CommonActions.reset({ index: 0, routes: [page] })));
}
