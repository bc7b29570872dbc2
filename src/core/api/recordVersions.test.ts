/*
 * Checks which `rowVersion` each cached query shows when several queries and writes touch the same
 * record. The first test makes up answers for the app's own operations from the schema, writes
 * them all into one cache and reads them back; the other two send a mutation to a faked server and
 * see which cached queries take its version. The schema and operations are read once, as the
 * module loads, from folders relative to the working directory. `fragments` and `owners` must be
 * filled before `draw` runs.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gql } from '@apollo/client';
import {
  buildASTSchema,
  concatAST,
  type DocumentNode,
  type FieldNode,
  type FragmentDefinitionNode,
  type GraphQLOutputType,
  getNamedType,
  getNullableType,
  isCompositeType,
  isListType,
  isObjectType,
  Kind,
  parse,
  type SelectionNode,
  visit,
} from 'graphql';
import { fakeServer } from '#testing/fakeServer';
import { configureGraphqlClient } from './client';

const startClient = () =>
  configureGraphqlClient({ getAccessToken: async () => 'token', getActingUserId: () => 0, getSender: () => '' });

const readAll = (folder: string, ending: string) =>
  concatAST(
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => file.endsWith(ending))
      .map((file) => parse(readFileSync(join(folder, file), 'utf8'))),
  );
const schema = buildASTSchema(readAll('schema', '.graphql'));
const { definitions } = readAll('src', 'operations.graphql');
const fragments = definitions.filter((one): one is FragmentDefinitionNode => one.kind === Kind.FRAGMENT_DEFINITION);

/** The fields of a selection by name, each with all that is selected of it. */
function listFields(selections: readonly SelectionNode[], found = new Map<string, FieldNode[]>()) {
  for (const selection of selections) {
    if (selection.kind === Kind.FIELD) {
      // A field may be selected directly and again through fragments. All its nodes are kept, so
      // that `draw` can join what they select beneath it.
      found.set(selection.name.value, [...(found.get(selection.name.value) ?? []), selection]);
    } else {
      const isOwn = (one: FragmentDefinitionNode) => 'name' in selection && one.name.value === selection.name.value;
      // An inline fragment carries its own selections, while a spread is looked up by name among
      // the fragments of all files. A name that isn't found adds no fields.
      const source = selection.kind === Kind.INLINE_FRAGMENT ? selection : fragments.find(isOwn);
      listFields(source?.selectionSet?.selections ?? [], found);
    }
  }
  return found;
}

/** The operation or fragment in which a field is selected. */
const owners = new Map<FieldNode, string | undefined>();
// The map is keyed by the parsed nodes themselves, so `listFields` has to pass on those nodes and
// not copies.
for (const definition of definitions) {
  const owner = 'name' in definition ? definition.name?.value : undefined;
  visit(definition, { Field: (field) => void owners.set(field, owner) });
}

/** An answer in which each type has one record. Its version names where it was asked for. */
function draw(type: GraphQLOutputType, selections: readonly SelectionNode[]): unknown {
  const nullable = getNullableType(type);
  if (isListType(nullable)) return [draw(nullable.ofType, selections)];
  const named = getNamedType(type);
  // Scalars and enums become null, even where the schema forbids it, because the cache doesn't
  // check an answer against the schema.
  if (!isCompositeType(named)) return null;
  // For an interface or union the first possible type stands in.
  const own = isObjectType(named) ? named : schema.getPossibleTypes(named)[0];
  const fields = [...listFields(selections)].map(([name, nodes]) => {
    // With the same id everywhere, all answers that hold a type compete for one record of it.
    if (name === 'id') return [name, '1'];
    // If several selections ask for the version, the owner of the last one names it.
    if (name === 'rowVersion') return [name, nodes.map((node) => owners.get(node)).at(-1)];
    const field = own?.getFields()[name];
    return [
      name,
      field &&
        draw(
          field.type,
          nodes.flatMap((node) => node.selectionSet?.selections ?? []),
        ),
    ];
  });
  return { __typename: own?.name, ...Object.fromEntries(fields) };
}

/**
 * Each version once, in the order found. Without a match the set is made from null and the list is
 * empty.
 */
const versionsIn = (data: unknown) => [...new Set(JSON.stringify(data).match(/(?<="rowVersion":")[^"]*/g))];

test('each query of the app keeps the versions that it was answered, whatever the others learn', () => {
  const { cache } = startClient();
  const operations = definitions.filter((one) => one.kind === Kind.OPERATION_DEFINITION);
  const answered = operations.flatMap((operation) => {
    const data = draw(schema.getQueryType() as GraphQLOutputType, operation.selectionSet.selections);
    // Mutations are left out, and so are queries that ask for no version, as they have nothing to
    // compare.
    if (operation.operation !== 'query' || versionsIn(data).length === 0) return [];
    const query: DocumentNode = { kind: Kind.DOCUMENT, definitions: [operation, ...fragments] };
    cache.writeQuery({ query, data });
    return [{ query, name: operation.name?.value, versions: versionsIn(data) }];
  });
  // If the folders yielded no operations, the loop below would pass without checking anything.
  expect(answered.length).toBeGreaterThan(10);
  // Reading starts after all the writes, so each later query has had its chance to disturb an
  // earlier one.
  for (const { query, name, versions } of answered) {
    // A partial read returns what is left instead of nothing, and the name in the compared object
    // tells which query failed.
    expect({ name, versions: versionsIn(cache.readQuery({ query, returnPartialData: true })) }).toEqual({
      name,
      versions,
    });
  }
});

test('a write brings its version to the queries that had the one it named, and to no other', async () => {
  const user = { __typename: 'User', id: '7' };
  const group = (fields: object) => ({ user: { __typename: 'UserQueries', ...fields } });
  const Seen = gql`query Seen { user { byId(id: 7) { id rowVersion name } } }`;
  const Old = gql`query Old { user { byId(id: 7) { id rowVersion phone } } }`;
  const Rename = gql`mutation Rename($user: UserUpdateInput!) { user { update(user: $user) { id rowVersion name } } }`;
  const requests = fakeServer(() => ({ data: group({ update: { ...user, rowVersion: '3', name: 'New' } }) }));
  const client = startClient();
  // Both queries hold user 7, this one at version 2 and the next at version 1. The mutation names
  // version 2, so only `Seen` may move on to 3.
  client.writeQuery({ query: Seen, data: group({ byId: { ...user, rowVersion: '2', name: 'Old' } }) });
  client.writeQuery({ query: Old, data: group({ byId: { ...user, rowVersion: '1', phone: '555' } }) });

  await client.mutate({ mutation: Rename, variables: { user: { id: '7', rowVersion: '2', name: 'New' } } });
  expect(client.readQuery({ query: Seen })).toMatchObject(group({ byId: { rowVersion: '3', name: 'New' } }));
  expect(client.readQuery({ query: Old })).toMatchObject(group({ byId: { rowVersion: '1' } }));
  // An `@` would mean that a directive went to the server with the mutation's text.
  expect(requests[0]?.query).not.toContain('@');
});

test('what a write shows whole of other records brings their versions, too', async () => {
  const Absence = gql`
    fragment Whole on Absence { id rowVersion assignment { id rowVersion substitute } }
    query Absence { absence { byId(id: 7) { ...Whole } } }
  `;
  const Shorten = gql`
    fragment Whole on Absence { id rowVersion assignment { id rowVersion substitute } }
    mutation Shorten($absence: AbsenceUpdateInput!) { absence { update(absence: $absence) { ...Whole } } }
  `;
  // The absence and its assignment share one version, so a single value in the final list shows
  // that both moved. Had the assignment stayed behind, the list would hold "2" and "1".
  const absence = (rowVersion: string) => {
    const assignment = { __typename: 'Assignment', id: '8', rowVersion, substitute: 'Sara' };
    return { __typename: 'Absence', id: '7', rowVersion, assignment };
  };
  const group = (fields: object) => ({ absence: { __typename: 'AbsenceQueries', ...fields } });
  fakeServer(() => ({ data: group({ update: absence('2') }) }));
  const client = startClient();
  client.writeQuery({ query: Absence, data: group({ byId: absence('1') }) });
  // The variables name the absence alone; the assignment's new version comes from the answer.
  await client.mutate({ mutation: Shorten, variables: { absence: { id: '7', rowVersion: '1' } } });
  expect(versionsIn(client.readQuery({ query: Absence }))).toEqual(['2']);
});
