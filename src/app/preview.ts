import type { ApolloClient } from '@apollo/client';
import type { Store } from 'redux';

/** The browser preview can tell the app what to do; a phone is told nothing. */
export const listenToPreview = (_store: Store, _client: ApolloClient) => {};
