/*
 * Renders the jobs screen for a test with a real store and Apollo client, whose requests end in a
 * backend created for the call. The order matters: fetch is replaced and the substitute signed in
 * first, then the store and the client are built from the same credentials, and only then does the
 * tree render and begin to ask. Each request is noted on its way to the backend, so the returned
 * object lets a test compare what was asked with what the store and the route became.
 */
import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { type Action, combineReducers, legacy_createStore, type Reducer } from 'redux';
import { configureGraphqlClient } from '#/core/api/client';
import { navigationRef } from '#/core/routes/navigationRef';
import { authReducer } from '#/core/session/auth';
import { UserContext } from '#/core/session/contexts';
import { uiReducer } from '#/core/session/ui';
import { useGetUser } from '#/core/session/useGetUser';
import { userReducer } from '#/core/session/user';
import type { RootState } from '#/core/store/rootState';
import { createBackend } from '../../../../backend/createBackend';
import { calendarReducer } from '../calendar/calendar';
import { availJobFiltersReducer } from './availJobFilters';
import { JobsScreen } from './JobsScreen';

const slices = {
  auth: authReducer,
  user: userReducer,
  ui: uiReducer,
  calendar: calendarReducer,
  availJobFilters: availJobFiltersReducer,
};
/**
 * Picking from RootState ties the slices to the app's own store: a key that RootState lacks
 * doesn't compile.
 */
type State = Pick<RootState, keyof typeof slices>;
const reducer = combineReducers(slices) as unknown as Reducer<State, Action>;

/**
 * A component of its own, because useGetUser is a hook and has to run below the Apollo and Redux
 * providers that openList puts around it.
 */
const Pages = () => (
  <UserContext value={useGetUser().userForContext}>
    <NavigationContainer ref={navigationRef}>
      <JobsScreen />
    </NavigationContainer>
  </UserContext>
);

interface Asked {
  operationName: string;
  variables: Record<string, unknown>;
}

/** For tests: a substitute looks for jobs, against a stand-in server of its own. */
export function openList(control: Parameters<ReturnType<typeof createBackend>['control']>[0] = {}) {
  const backend = createBackend({ now: () => new Date('2026-03-04T05:40:00') });
  backend.control(control);
  const asked: Asked[] = [];
  global.fetch = ((address, init) => {
    // The body is parsed before the request goes on, so a request without a JSON body throws here
    // and never reaches the backend.
    asked.push(JSON.parse(String(init?.body)));
    return backend.fetch(address as string, init);
  }) as typeof fetch;
  const credentials = backend.signIn('sara.lindgren@cedarvalley.test');
  // Running the reducer on undefined gives every slice its initial state; auth is then
  // overwritten, so the first render already finds someone signed in.
  const store = legacy_createStore<State, Action>(reducer, {
    ...reducer(undefined, { type: '' }),
    auth: { credentials, refreshToken: credentials.refresh_token },
  });
  const client = configureGraphqlClient({
    getAccessToken: async () => credentials.access_token,
    getActingUserId: () => undefined,
  });
  render(
    <ApolloProvider client={client}>
      <Provider store={store}>
        <Pages />
      </Provider>
    </ApolloProvider>,
  );
  return {
    backend,
    store,
    route: () => navigationRef.getCurrentRoute(),
    // Filters at the time of the call and keeps the order of sending: after two SubJobSearch
    // requests it gives two sets of variables, the older one first.
    askedFor: (operation: string) =>
      asked.filter(({ operationName }) => operationName === operation).map(({ variables }) => variables),
  };
}
