import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import type { PropsWithChildren, ReactElement } from 'react';
import { Provider } from 'react-redux';
import { type Action, combineReducers, legacy_createStore, type Reducer } from 'redux';
import { configureGraphqlClient } from '#/core/api/client';
import { schoolYearReducer } from '#/core/organisation/schoolYears';
import { navigationRef } from '#/core/routes/navigationRef';
import { authReducer } from '#/core/session/auth';
import { UserContext } from '#/core/session/contexts';
import { uiReducer } from '#/core/session/ui';
import { useGetUser } from '#/core/session/useGetUser';
import { userReducer } from '#/core/session/user';
import type { RootState } from '#/core/store/rootState';
import { createBackend } from '../../../backend/createBackend';
import { calendarReducer } from './calendar/calendar';
import { availJobFiltersReducer } from './list/availJobFilters';

const slices = {
  auth: authReducer,
  user: userReducer,
  ui: uiReducer,
  schoolYears: schoolYearReducer,
  calendar: calendarReducer,
  availJobFilters: availJobFiltersReducer,
};
type State = Pick<RootState, keyof typeof slices>;
const reducer = combineReducers(slices) as unknown as Reducer<State, Action>;

interface Asked {
  operationName: string;
  variables: Record<string, unknown>;
}

interface Options extends Partial<Pick<State, 'schoolYears'>> {
  backend?: ReturnType<typeof createBackend>;
  /** Trouble from the start. */
  control?: Parameters<ReturnType<typeof createBackend>['control']>[0];
  /** The pages that lie open, the lowest first. */
  routes?: { name: string; params?: object }[];
  user?: Partial<State['user']>;
}

export const now = new Date('2026-03-04T05:40:00');
export const loginEmail = 'sara.lindgren@cedarvalley.test';

const Session = ({ children }: PropsWithChildren) => (
  <UserContext value={useGetUser().userForContext}>{children}</UserContext>
);

/** For tests: a substitute looks at pages on Wednesday, March 4, 2026, against a stand-in server. */
export function openPages(
  pages: ReactElement,
  { backend = createBackend({ now: () => now }), control = {}, routes, schoolYears, user }: Options = {},
) {
  backend.control(control);
  const asked: Asked[] = [];
  global.fetch = ((address, init) => {
    asked.push(JSON.parse(String(init?.body)));
    return backend.fetch(address as string, init);
  }) as typeof fetch;

  const credentials = backend.signIn(loginEmail);
  const initial = reducer(undefined, { type: '' });
  const actions: Action[] = [];
  const store = legacy_createStore<State, Action>(
    (state, action) => {
      actions.push(action);
      return reducer(state, action);
    },
    {
      ...initial,
      auth: { credentials, refreshToken: credentials.refresh_token },
      schoolYears: schoolYears ?? initial.schoolYears,
      user: { ...initial.user, ...user },
    },
  );
  const client = configureGraphqlClient({
    getAccessToken: async () => credentials.access_token,
    getActingUserId: () => undefined,
  });
  render(
    <ApolloProvider client={client}>
      <Provider store={store}>
        <Session>
          <NavigationContainer ref={navigationRef} initialState={routes && { routes }}>
            {pages}
          </NavigationContainer>
        </Session>
      </Provider>
    </ApolloProvider>,
  );
  return {
    backend,
    store,
    actions,
    route: () => navigationRef.getCurrentRoute()?.name,
    /** With which variables an operation was sent, each time. */
    askedFor: (operation: string) =>
      asked.filter(({ operationName }) => operationName === operation).map(({ variables }) => variables),
  };
}
