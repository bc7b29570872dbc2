import { ApolloProvider } from '@apollo/client/react';
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { type Action, combineReducers, legacy_createStore, type Reducer } from 'redux';
import { configureGraphqlClient } from '#/core/api/client';
import { schoolYearReducer } from '#/core/organisation/schoolYears';
import { navigationRef } from '#/core/routes/navigationRef';
import { authReducer } from '#/core/session/auth';
import { uiReducer } from '#/core/session/ui';
import { userReducer } from '#/core/session/user';
import type { RootState } from '#/core/store/rootState';
import { availJobFiltersReducer, calendarReducer } from '#/features/jobs';
import { signInFormsReducer } from '#/features/signIn';
import { headerHeightReducer } from '#/ui/android/headerHeight';
import { createBackend } from '../../backend/createBackend';
import { AppRouter } from './AppRouter';

const slices = {
  auth: authReducer,
  user: userReducer,
  schoolYears: schoolYearReducer,
  headerHeight: headerHeightReducer,
  form: signInFormsReducer,
  calendar: calendarReducer,
  availJobFilters: availJobFiltersReducer,
  ui: uiReducer,
};
type State = Pick<RootState, keyof typeof slices>;
const reducer = combineReducers(slices) as unknown as Reducer<State, Action>;

/** For tests: the whole shell against a stand-in server of its own, with somebody signed in, or nobody. */
export function openApp(email?: string, user?: Partial<RootState['user']>) {
  const backend = createBackend();
  global.fetch = backend.fetch as typeof fetch;
  const initial = reducer(undefined, { type: '' });
  const credentials = email ? backend.signIn(email) : undefined;
  const actions: Action[] = [];
  const store = legacy_createStore<State, Action>(
    (state, action) => {
      actions.push(action);
      return reducer(state, action);
    },
    {
      ...initial,
      auth: credentials ? { credentials, refreshToken: credentials.refresh_token } : {},
      user: { ...initial.user, ...user },
    },
  );
  const client = configureGraphqlClient({
    getAccessToken: async () => store.getState().auth.credentials?.access_token,
    getActingUserId: () => undefined,
  });
  render(
    <ApolloProvider client={client}>
      <Provider store={store}>
        <AppRouter />
      </Provider>
    </ApolloProvider>,
  );
  return { backend, store, actions, route: () => navigationRef.getCurrentRoute() };
}
