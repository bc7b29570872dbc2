import { CommonActions, DrawerActions } from '@react-navigation/native';
import type { Action, Store } from 'redux';
import { dispatch, navigate, navigationRef } from '#/core/routes/navigationRef';
import { LOGIN_ROUTE, UPGRADE_APP } from '#/core/routes/routeNames';
import { signInStart } from '#/core/session/identity';
import { isSigningIn } from '#/core/session/openSignInPage';
import { settings } from '#/core/settings';
import type { RootState } from '#/core/store/rootState';
import { openLink } from '#/features/links';
import { goOnSigningIn } from '#/features/signIn';

/** Opens a link that reached the running app. Before somebody has signed in, it waits with the sign-in. */
export function takeLink(store: Store<RootState, Action>, link: string) {
  // Whoever has to upgrade the app first can't go round it by a link.
  if (navigationRef.getCurrentRoute()?.name === UPGRADE_APP) return;
  // Android also hands on the link by which the browser returns from single sign-on. It opens nothing.
  if (link.startsWith(settings.FUSIONAUTH_REDIRECT_URI)) {
    if (isSigningIn()) void goOnSigningIn(store.dispatch, link);
    return;
  }
  const { credentials, refreshToken } = store.getState().auth;
  // A session that has run out is still stored, but has the sign-in in front.
  if (credentials?.access_token && refreshToken && !isSigningIn()) {
    dispatch(DrawerActions.closeDrawer());
    openLink(store, link);
  } else if (navigationRef.getCurrentRoute()?.name === LOGIN_ROUTE) {
    // The first step would take the place of the password that is being typed.
    dispatch(CommonActions.setParams({ link }));
  } else {
    navigate(signInStart(), { link });
  }
}
