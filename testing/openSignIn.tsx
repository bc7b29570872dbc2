/*
 * Renders the pages of signing in and out under a real navigator, on a phone where nobody has been
 * signed in beforehand. The router takes the user from `useGetUser` and hands it down through
 * `UserContext`, where the main page reads it. The caller gets the phone's parts together with a
 * way to ask for the current route.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import { useContext } from 'react';
import { Text } from 'react-native';
import { navigationRef } from '#/core/routes/navigationRef';
import {
  ADMIN_SELECT_ORG_USER_ROUTE,
  LOGIN_ROUTE,
  LOGOUT_ROUTE,
  MAIN_ROUTE,
  RESET_PASSWORD,
  SERVE_SOON,
  SSO_CHECK,
} from '#/core/routes/routeNames';
import { UserContext } from '#/core/session/contexts';
import { useGetUser } from '#/core/session/useGetUser';
import { AdminSelectOrgUser, LoginEmailRoute, LogoutPage, ResetPassword, ServeSoon, SsoRoute } from '#/features/signIn';
import { Providers } from './Providers';
import { type PhoneOptions, startPhone } from './startPhone';

/**
 * Created once for the module: a navigator made during a render would be a new component type each
 * time, and its screens would lose their state.
 */
const Root = createNativeStackNavigator();

/**
 * Shows whose session has arrived; without a user in the context it reads "Hello undefined".
 */
const MainPage = () => <Text>{`Hello ${useContext(UserContext)?.firstName}`}</Text>;

/** As the app's routers do, it stays while people come and go. */
const Router = ({ firstRoute }: { firstRoute: string }) => (
  <UserContext value={useGetUser().userForContext}>
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator initialRouteName={firstRoute} screenOptions={{ headerShown: false }}>
        <Root.Screen name={SSO_CHECK} component={SsoRoute} />
        <Root.Screen name={LOGIN_ROUTE} component={LoginEmailRoute} />
        <Root.Screen name={RESET_PASSWORD} component={ResetPassword} />
        <Root.Screen name={ADMIN_SELECT_ORG_USER_ROUTE} component={AdminSelectOrgUser} />
        <Root.Screen name={MAIN_ROUTE} component={MainPage} />
        <Root.Screen name={LOGOUT_ROUTE} component={LogoutPage} />
        <Root.Screen name={SERVE_SOON} component={ServeSoon} />
      </Root.Navigator>
    </NavigationContainer>
  </UserContext>
);

/** The pages of signing in and out around an empty main page. */
export function openSignIn(firstRoute: string = SSO_CHECK, stored?: PhoneOptions['stored']) {
  const phone = startPhone({ stored });
  render(
    <Providers phone={phone}>
      <Router firstRoute={firstRoute} />
    </Providers>,
  );
  // A function, since the route changes as the test goes on: each call reads it afresh.
  return { ...phone, route: () => navigationRef.getCurrentRoute()?.name };
}
