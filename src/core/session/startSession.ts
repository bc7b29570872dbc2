import { type Action, applyMiddleware, legacy_createStore as createStore } from 'redux';
import { configureGraphqlClient } from '#/core/api/client';
import { schoolYearReducer } from '#/core/organisation/schoolYears';
import { createCommandLoop } from '#/core/store/commandLoop/commandLoop';
import { graphqlCommandHandler } from '#/core/store/commandLoop/graphqlCommandHandler';
import { nativeCommandHandler } from '#/core/store/commandLoop/nativeCommandHandler';
import { timeoutHandler } from '#/core/store/commandLoop/timeoutHandler';
import { makeRootReducer, type SliceReducers } from '#/core/store/makeRootReducer';
import { modalReducer } from '#/core/store/modal';
import type { RootState } from '#/core/store/rootState';
import { createBackend } from '../../../backend/createBackend';
import { authReducer } from './auth';
import { uiReducer } from './ui';
import { userReducer } from './user';

const sessionSlices = {
  auth: authReducer,
  user: userReducer,
  ui: uiReducer,
  schoolYears: schoolYearReducer,
  modal: modalReducer,
};

export interface SessionOptions {
  /** The reducers that are needed beside the session's. Their commands are carried out. */
  slices?: Partial<SliceReducers>;
  backend?: ReturnType<typeof createBackend>;
  schoolYears?: RootState['schoolYears'];
  user?: Partial<RootState['user']>;
}

/** For tests: the store and the client of one of the stand-in server's people, or of nobody. */
export function startSession(
  email: string | undefined,
  { slices, backend = createBackend(), schoolYears, user }: SessionOptions = {},
) {
  // Replaces the global fetch and doesn't put it back; the next session sets its own.
  global.fetch = backend.fetch as typeof fetch;
  const client = configureGraphqlClient({
    // The store is declared further down, so this must not be called before the function has got
    // there. Reading it each time means that a renewed token is used at once.
    getAccessToken: async () => store.getState().auth.credentials?.access_token,
    getActingUserId: () => undefined,
  });
  const commandLoop = createCommandLoop({
    graphql: graphqlCommandHandler(client).handler,
    timeout: timeoutHandler,
    native: nativeCommandHandler,
  });
  // A slice given by the test replaces the session's slice of the same name.
  const reduce = commandLoop.lift(makeRootReducer({ ...sessionSlices, ...slices } as SliceReducers));
  const initial = reduce(undefined, { type: '' });
  // Signs in at the same backend that answers fetch, so the token is one it gave out itself.
  // Without an email nobody is signed in and auth starts empty.
  const credentials = email ? backend.signIn(email) : undefined;
  const actions: Action[] = [];
  const store = createStore<RootState, Action>(
    (state, action) => {
      // Noted in the reducer, behind the middleware, so the list also holds the action that Redux
      // sends on creation.
      actions.push(action);
      return reduce(state, action);
    },
    {
      ...initial,
      auth: credentials ? { credentials, refreshToken: credentials.refresh_token } : {},
      schoolYears: schoolYears ?? initial.schoolYears,
      user: { ...initial.user, ...user },
    },
    applyMiddleware(commandLoop.middleware),
  );
  return { backend, client, store, actions };
}
