/*
 * Builds the redux store from the reducer, the command loop and the sagas, and ties it to storage.
 * `createAppStore` gives a store that works without anything stored; `configureStore` adds
 * restoring and writing. Commands reach the client through the handler made for it, while sagas
 * find client and store in their context.
 */
import type { ApolloClient } from '@apollo/client';
import { AppState } from 'react-native';
import { applyMiddleware, compose, legacy_createStore as createStore, type StoreEnhancer } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { takeEvery } from 'redux-saga/effects';
import { guardWork } from '#/core/session/unsavedWork';
import { LOGOUT_ACTION } from '#/core/store/actions';
import { createCommandLoop } from '#/core/store/commandLoop/commandLoop';
import { graphqlCommandHandler } from '#/core/store/commandLoop/graphqlCommandHandler';
import { nativeCommandHandler } from '#/core/store/commandLoop/nativeCommandHandler';
import { timeoutHandler } from '#/core/store/commandLoop/timeoutHandler';
import { persist, restorable } from '#/core/store/persist';
import { hasUnsavedAbsence } from '#/features/absence';
import { rootReducer } from './rootReducer';
import { sagas } from './sagas';
import { storedRecords } from './storedRecords';

declare global {
  /** Put there by the browser's developer tools. */
  var __REDUX_DEVTOOLS_EXTENSION_COMPOSE__: typeof compose | undefined;
}

/** A store of the whole state around the client, with its commands and workflows, that knows nothing stored. */
export function createAppStore(
  client: ApolloClient,
  withTools: (enhancer: StoreEnhancer) => StoreEnhancer = (__DEV__ &&
    globalThis.__REDUX_DEVTOOLS_EXTENSION_COMPOSE__) ||
    compose,
) {
  // Kept whole because the sign-out below needs the `cleanup` that belongs to this very handler.
  const graphql = graphqlCommandHandler(client);
  const commandLoop = createCommandLoop({
    graphql: graphql.handler,
    timeout: timeoutHandler,
    native: nativeCommandHandler,
  });
  const workflows = createSagaMiddleware();

  const store = createStore(
    restorable(commandLoop.lift(rootReducer)),
    withTools(applyMiddleware(commandLoop.middleware, workflows)),
  );
  guardWork(hasUnsavedAbsence);
  // The order matters: redux-saga can run a saga only once `createStore` has mounted the
  // middleware, and a saga starts at once, so its context must be there before.
  workflows.setContext({ store, client });
  workflows.run(sagas);
  // It can't stand in the table of `sagas`, which is made without a client.
  workflows.run(function* () {
    yield takeEvery(LOGOUT_ACTION, graphql.cleanup);
  });
  return store;
}

/** Builds the app's one store and starts restoring what was stored. */
export function configureStore(client: ApolloClient) {
  const store = createAppStore(client);
  const persistor = persist(store, storedRecords);
  // Every state but `active` counts, so on iOS a passing `inactive` writes as well as
  // `background`. The system may end the app after that without another word.
  AppState.addEventListener('change', (state) => {
    if (state !== 'active') void persistor.flush();
  });
  return { store, persistor };
}
