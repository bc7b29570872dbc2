import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import type { PropsWithChildren, ReactElement } from 'react';
import { Provider } from 'react-redux';
import { navigationRef } from '#/core/routes/navigationRef';
import { createBackend } from '../../../backend/createBackend';
import { UserContext } from './contexts';
import { type SessionOptions, startSession } from './startSession';
import { useGetUser } from './useGetUser';

interface Asked {
  operationName: string;
  variables: Record<string, unknown>;
}

interface Options extends SessionOptions {
  /** Trouble from the start. */
  control?: Parameters<ReturnType<typeof createBackend>['control']>[0];
  /** The pages that lie open, the lowest first. */
  routes?: { name: string; params?: object }[];
}

/**
 * A component of its own, so that useGetUser runs beneath both providers.
 */
const Session = ({ children }: PropsWithChildren) => (
  <UserContext value={useGetUser().userForContext}>{children}</UserContext>
);

/** For tests of a feature's pages: one of the stand-in server's people looks at them. */
export function openPagesAs(
  email: string,
  pages: ReactElement,
  { backend = createBackend(), control = {}, routes, ...options }: Options = {},
) {
  backend.control(control);
  const { client, store, actions } = startSession(email, { backend, ...options });
  const asked: Asked[] = [];
  // This has to follow startSession, which sets fetch to the bare backend and would undo the
  // noting. Each body is parsed, so it must be JSON.
  global.fetch = ((address, init) => {
    asked.push(JSON.parse(String(init?.body)));
    return backend.fetch(address as string, init);
  }) as typeof fetch;
  // Without routes the initial state is undefined, and the navigator opens its own first page.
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
