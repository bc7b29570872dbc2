/*
 * Holds the outermost navigator and decides what a person sees first. The start screen is worked
 * out once from the store; from then on navigationRef moves people between the screens, also from
 * code outside React. The user's profile goes by context to everything inside, while failures and
 * urgent posts reach just the main route. Whenever the navigation is ready or its state changes,
 * the screen in front is reported for monitoring.
 */
import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { isAndroid } from '#/core/platform';
import { navigationRef } from '#/core/routes/navigationRef';
import {
  ADMIN_SELECT_ORG_USER_ROUTE,
  LOGIN_ROUTE,
  LOGOUT_ROUTE,
  MAIN_ROUTE,
  RESET_PASSWORD,
  SERVE_SOON,
  SSO_CHECK,
  UPGRADE_APP,
} from '#/core/routes/routeNames';
import { UserContext, type UserFailure, UserFailureContext } from '#/core/session/contexts';
import { signInStart } from '#/core/session/identity';
import type { UserProfile } from '#/core/session/person';
import { hasToChooseOrganisation } from '#/core/session/workAs';
import { type RootState, useAppSelector, useAppStore } from '#/core/store/rootState';
import { type UrgentPost, UrgentPostsContext } from '#/core/unread/contexts';
import { trackScreen } from '#/device/monitoring';
import {
  AdminSelectOrgUser,
  LoginEmailRoute,
  LogoutPage,
  NoConnection,
  NoRolePage,
  ResetPassword,
  ServeSoon,
  SsoRoute,
  UpgradeAppScreen,
} from '#/features/signIn';
import { PressShield } from '#/ui/PressShield';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { SignedIn } from './signedInPage';

/**
 * Made once, outside the component: a navigator created while rendering would be a new component
 * type each time, and its screens would lose their state.
 */
const Stack = createNativeStackNavigator<ParamListBase>();

/**
 * The profile may be undefined, and the code below treats that as "not known yet", not as a person
 * without a role.
 */
type Props = {
  user?: UserProfile;
  userFailure?: UserFailure;
  urgentPosts: UrgentPost[];
};

/** The sign-in screens, and beside them the one route in which a signed-in person works. */
export function RootStack({ user, userFailure, urgentPosts }: Props) {
  // Taken for one reading of the state at the start. Unlike a selector, it doesn't draw this
  // component again when the store changes.
  const store = useAppStore();
  // Signing in and out move people by navigation.
  const [initialRoute] = useState(() => startOf(store.getState()));
  // As long as the profile is undefined, a missing role proves nothing, so the main route shows
  // SignedIn and not NoRolePage. The selector stands first because it is a hook: behind the && it
  // would be skipped on some renders, which React forbids. The result picks both the component of
  // the main route and, on Android, the colour of its status bar.
  const isWithoutRole = useAppSelector(selectIsWithoutRole) && user !== undefined;
  return (
    <UserContext value={user}>
      <NoConnection>
        <NavigationContainer ref={navigationRef} onReady={trackCurrentScreen} onStateChange={trackCurrentScreen}>
          <Stack.Navigator
            initialRouteName={initialRoute}
            layout={({ state, children }) => (
              <>
                {children}
                <PressShield pages={state} />
              </>
            )}
            screenOptions={{
              headerShown: false,
              gestureEnabled: false,
              // Android writes its status bar over the app, in white unless told otherwise.
              ...(isAndroid && { ...ANDROID_DEFAULT_SCREENS_TRANSITIONS, statusBarStyle: 'dark' }),
            }}
          >
            <Stack.Screen
              name={MAIN_ROUTE}
              getComponent={() => (isWithoutRole ? NoRolePage : SignedIn)}
              options={isAndroid && !isWithoutRole ? { statusBarStyle: 'light' } : undefined}
              // Whoever is told of urgent posts leaves the status bar to the strip that shows them.
              layout={({ children }) => (
                <UserFailureContext value={userFailure}>
                  <UrgentPostsContext value={urgentPosts}>{children}</UrgentPostsContext>
                </UserFailureContext>
              )}
            />
            <Stack.Screen name={LOGOUT_ROUTE} getComponent={() => LogoutPage} />
            <Stack.Screen name={SSO_CHECK} getComponent={() => SsoRoute} />
            <Stack.Screen name={LOGIN_ROUTE} getComponent={() => LoginEmailRoute} />
            <Stack.Screen name={SERVE_SOON} getComponent={() => ServeSoon} />
            <Stack.Screen name={RESET_PASSWORD} getComponent={() => ResetPassword} />
            <Stack.Screen name={UPGRADE_APP} getComponent={() => UpgradeAppScreen} />
            <Stack.Screen name={ADMIN_SELECT_ORG_USER_ROUTE} getComponent={() => AdminSelectOrgUser} />
          </Stack.Navigator>
        </NavigationContainer>
      </NoConnection>
    </UserContext>
  );
}

/**
 * The order matters. Without both tokens a person has to sign in, even if isSigningOut is still
 * set. With both, an unfinished sign-out goes on at LOGOUT_ROUTE before an organisation is asked
 * for. Only someone with tokens, no sign-out under way and nothing to choose starts at MAIN_ROUTE.
 */
function startOf({ auth, user }: RootState) {
  if (!auth.credentials?.access_token || !auth.refreshToken) return signInStart();
  if (auth.isSigningOut) return LOGOUT_ROUTE;
  return hasToChooseOrganisation(user) ? ADMIN_SELECT_ORG_USER_ROUTE : MAIN_ROUTE;
}

/** System administrators act as others without having a role of their own. */
const selectIsWithoutRole = ({ user: { interfaceType, availableInterfaceTypes, userAccess } }: RootState) =>
  (!interfaceType || availableInterfaceTypes.length === 0) &&
  !userAccess?.isSysAdmin &&
  !userAccess?.me?.actualUser?.isSystemAdministrator;

/**
 * Reports the innermost focused route, such as a page inside the main route, and nothing while
 * there is none. The key goes along because two visits can share a name. A state change needn't be
 * a change of screen, so the same key can be reported several times in a row.
 */
function trackCurrentScreen() {
  const route = navigationRef.getCurrentRoute();
  if (route) trackScreen(route.key, route.name);
}
