import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, type ReactNode, useState } from 'react';
import { UserInterfaceType } from '#/core/constants/interface';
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
import { RetryUserContext, UrgentPostsContext, UserContext } from '#/core/session/contexts';
import { signInStart } from '#/core/session/identity';
import { type RootState, useAppStore } from '#/core/store/rootState';
import { trackScreen } from '#/device/monitoring';
import { UrgentPostsBanner } from '#/features/bulletin';
import {
  AdminSelectOrgUser,
  LoginEmailRoute,
  LogoutPage,
  NoConnection,
  ResetPassword,
  ServeSoon,
  SsoRoute,
  UpgradeAppScreen,
} from '#/features/signIn';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import type { useStartUp } from './useStartUp';

const Stack = createNativeStackNavigator<ParamListBase>();

export interface RouterProps {
  /** Where the app begins when it must not be the usual place. */
  firstRoute?: string;
  /** Drawn above every screen. */
  modals?: ReactNode;
}

type Props = RouterProps & ReturnType<typeof useStartUp> & { getMainRoute: () => ComponentType };

/** The sign-in screens, and beside them the one route in which a signed-in person works. */
export function RootStack({ firstRoute, modals, user, retryUser, urgentPosts, getMainRoute }: Props) {
  const store = useAppStore();
  // Signing in and out move people by navigation.
  const [initialRoute] = useState(() => firstRoute ?? startOf(store.getState()));
  return (
    <UserContext value={user}>
      <NavigationContainer ref={navigationRef} onReady={trackCurrentScreen} onStateChange={trackCurrentScreen}>
        {modals}
        <Stack.Navigator
          initialRouteName={initialRoute}
          screenOptions={{
            headerShown: false,
            gestureEnabled: false,
            // Android writes its status bar over the app, in white unless told otherwise.
            ...(isAndroid && { ...ANDROID_DEFAULT_SCREENS_TRANSITIONS, statusBarStyle: 'dark' }),
          }}
        >
          <Stack.Screen
            name={MAIN_ROUTE}
            getComponent={getMainRoute}
            options={isAndroid ? { statusBarStyle: 'light' } : undefined}
            // Whoever is told of urgent posts leaves the status bar to the strip that shows them.
            layout={({ children }) => (
              <RetryUserContext value={retryUser}>
                <UrgentPostsContext value={urgentPosts}>
                  <UrgentPostsBanner />
                  {children}
                </UrgentPostsContext>
              </RetryUserContext>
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
      <NoConnection />
    </UserContext>
  );
}

function startOf({ auth, user }: RootState) {
  if (!auth.credentials?.access_token || !auth.refreshToken) return signInStart();
  // An administrator works in one organisation at a time. Whoever closed the app before choosing one goes on choosing.
  const hasToChoose =
    user.interfaceType === UserInterfaceType.ADMIN_TYPE &&
    !user.selectedOrgUser &&
    user.availableAdminOrgUsers.length > 1;
  return hasToChoose ? ADMIN_SELECT_ORG_USER_ROUTE : MAIN_ROUTE;
}

function trackCurrentScreen() {
  const route = navigationRef.getCurrentRoute();
  if (route) trackScreen(route.key, route.name);
}
