import { ApolloProvider } from '@apollo/client/react';
import { act, fireEvent, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { navigationRef } from '#/core/routes/navigationRef';
import { startSession } from '#/core/session/startSession';
import type { RootState } from '#/core/store/rootState';
import { availJobFiltersReducer, calendarReducer } from '#/features/jobs';
import { signInFormsReducer } from '#/features/signIn';
import { headerHeightReducer } from '#/ui/android/headerHeight';
import { AppRouter } from './AppRouter';
import { nextPicture } from './nextPicture';

const slices = {
  headerHeight: headerHeightReducer,
  form: signInFormsReducer,
  calendar: calendarReducer,
  availJobFilters: availJobFiltersReducer,
};

/** For tests: the whole shell against a stand-in server of its own, with somebody signed in, or nobody. */
export function openApp(email?: string, user?: Partial<RootState['user']>) {
  const { backend, client, store, actions } = startSession(email, { slices, user });
  render(
    <ApolloProvider client={client}>
      <Provider store={store}>
        <AppRouter />
      </Provider>
    </ApolloProvider>,
  );
  return { backend, client, store, actions, route: () => navigationRef.getCurrentRoute() };
}

/** For tests: presses something of the shell, and waits for the page or role that comes after its answer. */
export async function press(element: Parameters<typeof fireEvent.press>[0]) {
  fireEvent.press(element);
  await act(nextPicture);
}
