/*
 * Builds what the tests of this feature run on: a store with the real reducers and sagas, a
 * GraphQL client that reads its tokens from that store, and a navigator with the sign-in pages.
 * startSignIn makes the store and client without any page. openSignIn puts a new backend behind
 * the global fetch first, then renders the pages around them. The navigator shares navigationRef
 * with the sagas, so their navigation shows up here.
 */
import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import { useContext } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { type Action, applyMiddleware, combineReducers, legacy_createStore, type Reducer } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { configureGraphqlClient } from '#/core/api/client';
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
import { authReducer } from '#/core/session/auth';
import { UserContext } from '#/core/session/contexts';
import { getAccessToken } from '#/core/session/getAccessToken';
import { useGetUser } from '#/core/session/useGetUser';
import { userReducer } from '#/core/session/user';
import {
  LOGIN_WITH_PASSWORD_ACTON,
  LOGOUT_ACTION,
  ON_AUTH_ACTION,
  RESET_PASSWORD as RESET_PASSWORD_ACTION,
  SSO_EMAIL_AUTH_ACTION,
} from '#/core/store/actions';
import { makeRootSaga } from '#/core/store/makeRootSaga';
import type { RootState } from '#/core/store/rootState';
import { calendarReducer } from '#/features/jobs';
import { createBackend } from '../../../backend/createBackend';
import {
  AdminSelectOrgUser,
  LoginEmailRoute,
  LogoutPage,
  loginWithPasswordSaga,
  onAuthSaga,
  ResetPassword,
  resetPasswordSaga,
  ServeSoon,
  SsoRoute,
  signInFormsReducer,
  ssoEmailAuthSaga,
} from './index';

const slices = {
  auth: authReducer,
  user: userReducer,
  calendar: calendarReducer,
  form: signInFormsReducer,
};
/**
 * Just the slices built here, so a test can't preset any other part of RootState.
 */
type State = Pick<RootState, keyof typeof slices>;
const reducer = combineReducers(slices) as unknown as Reducer<State, Action>;

/** For tests: a store in which the workflows of this feature run. */
export function startSignIn(before?: { [Slice in keyof State]?: Partial<State[Slice]> }) {
  const workflows = createSagaMiddleware();
  // Reducing undefined yields every slice's initial state, which is kept for the logout below.
  const initial = reducer(undefined, { type: '' });
  const actions: string[] = [];
  // Notes the type of each action that reaches the reducer, in order, beginning with Redux's own
  // initial one. A logout puts back the initial state of all slices at once, not the state that
  // the test passed in.
  const noting: Reducer<State, Action> = (state, action) => {
    actions.push(action.type);
    return action.type === LOGOUT_ACTION ? initial : reducer(state, action);
  };
  // A slice in before replaces the initial one whole, but user is merged field by field. With {
  // interfaceType: 'ADMIN_TYPE' }, for instance, user keeps its initial impersonation, which
  // getActingUserId reads below.
  const state = { ...initial, ...before, user: { ...initial.user, ...before?.user } } as State;
  const store = legacy_createStore(noting, state, applyMiddleware(workflows));
  // Both callbacks look into the store when they are called, so the client follows a sign-in, a
  // logout or a change of the acting user without being rebuilt.
  const client = configureGraphqlClient({
    getAccessToken: () => getAccessToken(store.getState, store.dispatch),
    getActingUserId: () => store.getState().user.impersonation.actingUserId,
  });
  // Set before the sagas run, because onAuthSaga takes the client from this context.
  workflows.setContext({ client });
  // Must come after the store is created: redux-saga refuses to run a saga before its middleware
  // is applied.
  workflows.run(
    makeRootSaga([
      [ON_AUTH_ACTION, onAuthSaga],
      [SSO_EMAIL_AUTH_ACTION, ssoEmailAuthSaga],
      [LOGIN_WITH_PASSWORD_ACTON, loginWithPasswordSaga],
      [RESET_PASSWORD_ACTION, resetPasswordSaga],
    ]),
  );
  return { store, actions, client };
}

const Root = createNativeStackNavigator();

/**
 * Reads "Hello undefined" while the context has no user, so a test can tell a missing person from
 * the wrong one.
 */
const MainPage = () => <Text>{`Hello ${useContext(UserContext)?.firstName}`}</Text>;

/** As the routers do, it stays while people come and go. */
const Router = ({ firstRoute }: { firstRoute: string }) => (
  <UserContext.Provider value={useGetUser().userForContext}>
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
  </UserContext.Provider>
);

/** For tests: the pages of this feature around an empty main page, against a stand-in server of their own. */
export function openSignIn(firstRoute: string = SSO_CHECK, before?: Parameters<typeof startSignIn>[0]) {
  // Each call gets its own backend, and replaces the global fetch that an earlier call or test has
  // set.
  const backend = createBackend();
  global.fetch = backend.fetch as typeof fetch;
  const { store, actions, client } = startSignIn(before);
  render(
    <ApolloProvider client={client}>
      <Provider store={store}>
        <Router firstRoute={firstRoute} />
      </Provider>
    </ApolloProvider>,
  );
  // route looks at the navigator anew on every call, and gives undefined while there is no current
  // route.
  return { backend, store, actions, client, route: () => navigationRef.getCurrentRoute()?.name };
}
