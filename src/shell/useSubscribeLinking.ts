import { DrawerActions } from '@react-navigation/native';
import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { dispatch, navigate } from '#/core/routes/navigationRef';
import { signInStart } from '#/core/session/identity';
import { triggerNavigationAction } from '#/core/session/triggerNavigationAction';
import { settings } from '#/core/settings';
import type { RootState } from '#/core/store/rootState';
import { onLink } from '#/device/links';

/** Opens the links that the phone hands to the running app. Before somebody has signed in, a link waits with the sign-in. */
export function useSubscribeLinking() {
  const store = useStore<RootState>();
  useEffect(
    () =>
      onLink((link) => {
        // Android also hands on the link by which the browser returns from single sign-on. It opens nothing.
        if (link.startsWith(settings.FUSIONAUTH_REDIRECT_URI)) return;
        const { credentials, refreshToken } = store.getState().auth;
        if (credentials?.access_token && refreshToken) {
          dispatch(DrawerActions.closeDrawer());
          triggerNavigationAction(link);
        } else {
          navigate(signInStart(), { link });
        }
      }),
    [store],
  );
}
