import { ApolloProvider } from '@apollo/client/react';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { HeaderContextProvider } from '#/ui/page/headerValue';
import type { Phone } from './startPhone';

/** What stands around the app's router. */
export const Providers = ({ phone: { client, store }, children }: PropsWithChildren<{ phone: Phone }>) => (
  <ApolloProvider client={client}>
    <Provider store={store}>
      <HeaderContextProvider>{children}</HeaderContextProvider>
    </Provider>
  </ApolloProvider>
);
