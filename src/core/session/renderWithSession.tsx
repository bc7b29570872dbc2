/*
 * Gives hook tests a small session: a store with three slices, the real GraphQL client and a
 * wrapper that provides both. Actions are noted inside the reducer, so a test can read in their
 * order what reached the store. answerTo serves the other side, filling up a sparse answer to the
 * shape that the query asks for.
 */
import { ApolloProvider } from '@apollo/client/react';
import { renderHook } from '@testing-library/react-native';
import { type FieldNode, type OperationDefinitionNode, parse, type SelectionSetNode } from 'graphql';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { type Action, legacy_createStore, type Reducer } from 'redux';
import { configureGraphqlClient } from '#/core/api/client';
import { schoolYearReducer } from '#/core/organisation/schoolYears';
import { makeRootReducer, type SliceReducers } from '#/core/store/makeRootReducer';
import type { RootState } from '#/core/store/rootState';
import { authReducer } from './auth';
import { userReducer } from './user';

const slices = { auth: authReducer, user: userReducer, schoolYears: schoolYearReducer };
type Session = Pick<RootState, keyof typeof slices>;
const reducer = makeRootReducer(slices as unknown as SliceReducers) as unknown as Reducer<Session, Action>;

/** For tests: runs a hook within the real client and a store of the session's slices, and notes what is dispatched. */
export function renderWithSession<Result, Props>(
  hook: (props: Props) => Result,
  { initialProps, ...session }: { [Slice in keyof Session]?: Partial<Session[Slice]> } & { initialProps?: Props } = {},
) {
  const actions: Action[] = [];
  // An action that no slice knows yields the initial state. It bypasses the store, so it isn't
  // noted.
  const initial = reducer(undefined, { type: '' });
  // A given auth or schoolYears replaces the whole slice, but user is laid over its initial state:
  // with only a userId given, impersonation keeps its initial value. That merge is one level deep.
  const store = legacy_createStore<Session, Action>(
    (state, action) => {
      actions.push(action);
      return reducer(state, action);
    },
    {
      ...initial,
      ...session,
      user: { ...initial.user, ...session.user },
    } as Session,
  );
  const client = configureGraphqlClient({
    getAccessToken: async () => 'token',
    // Read at each call, so an acting user who is set during the test counts from then on.
    getActingUserId: () => store.getState().user.impersonation.actingUserId,
  });
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>
      <ApolloProvider client={client}>{children}</ApolloProvider>
    </Provider>
  );
  // Redux sends an action of its own when the store is created, which would otherwise head the
  // list.
  const types = () => actions.map(({ type }) => type).filter((type) => !type.startsWith('@@redux'));
  return { store, client, types, ...renderHook(hook, { wrapper, initialProps }) };
}

/** A whole answer to a request, of which a test gives only what matters to it: everything else is null. */
export function answerTo({ query }: { query: string }, data: { [group: string]: object }) {
  // The operation has to be the first definition in the query.
  const [operation] = parse(query).definitions;
  // Follows the query, not the data: a selected field that the test left out becomes null, and a
  // given field that isn't selected is dropped. Rows of a list share one selection.
  const complete = (value: unknown, selectionSet?: SelectionSetNode): unknown => {
    if (Array.isArray(value)) return value.map((row) => complete(row, selectionSet));
    if (typeof value !== 'object' || !value || !selectionSet) return value ?? null;
    // Counts on plain fields: fragments aren't resolved, and an alias is not looked at.
    const fields = selectionSet.selections as FieldNode[];
    return Object.fromEntries(
      fields.map((field) => [field.name.value, complete(Reflect.get(value, field.name.value), field.selectionSet)]),
    );
  };
  // A group named "userAccess" gets the type name "userAccessQueries", which shows in the answer
  // if the query selects it. Objects further down get null there unless the test names their type.
  const groups = Object.entries(data).map(([name, group]) => [name, { ...group, __typename: `${name}Queries` }]);
  return { data: complete(Object.fromEntries(groups), (operation as OperationDefinitionNode).selectionSet) };
}
