import { plugin as selectionTypes } from '@graphql-codegen/typescript-operations';
import { Kind, print, visit } from 'graphql';

const layout = {
  namespacedImportName: 'Types',
  printFieldsOnNewLines: true,
  arrayInputCoercion: false,
  // An answer holds null where the server has nothing; a request may leave such a variable out.
  avoidOptionals: { field: true },
};

/**
 * The TypeScript module of one document: for each operation and fragment its types, its parsed
 * document, and for operations also the text, the accessors and the record that holds them.
 *
 * @param {import('graphql').GraphQLSchema} schema
 * @param {import('graphql').DocumentNode} document
 * @param {Map<string, { definition: import('graphql').FragmentDefinitionNode, module: string }>} fragments
 *   every fragment of the app by its name, with the module that defines it
 * @param {object} typeOptions
 */
export async function operationUnits(schema, document, fragments, typeOptions) {
  const isFragment = ({ kind }) => kind === Kind.FRAGMENT_DEFINITION;
  const own = document.definitions.filter(isFragment);
  const operations = document.definitions.filter((definition) => !isFragment(definition));
  const spread = new Set(document.definitions.flatMap((definition) => [...spreadNames(definition, fragments)]));
  const foreign = [...spread].map((name) => fragments.get(name)).filter(({ definition }) => !own.includes(definition));

  const typesOf = async (definitions, options) => {
    const others = [...own, ...foreign.map(({ definition }) => definition)].filter((one) => !definitions.includes(one));
    const documents = [
      { document: { kind: Kind.DOCUMENT, definitions } },
      { document: { kind: Kind.DOCUMENT, definitions: others }, type: 'external' },
    ];
    return (await selectionTypes(schema, documents, { ...typeOptions, ...layout, ...options })).content;
  };

  // What a fragment spreads must stand before it, and always spreads less than it does.
  const spreadCount = (definition) => spreadNames(definition, fragments).size;
  const inOrder = own.toSorted((a, b) => spreadCount(a) - spreadCount(b));

  return [
    [
      "import type { TypedDocumentNode } from '@apollo/client';",
      "import * as queryLayer from '#/core/api/queryLayer';",
      "import type * as Types from '#/core/api/schema.generated';",
      ...foreign.map(({ definition, module }) => `import { ${definition.name.value}FragmentDoc } from '${module}';`),
    ].join('\n'),
    await typesOf(own, { omitOperationSuffix: true }),
    await typesOf(operations),
    ...inOrder.map((definition) => fragmentUnit(definition, fragments)),
    ...operations.map((definition) => operationUnit(definition, fragments)),
  ]
    .filter(Boolean)
    .join('\n\n');
}

function fragmentUnit(definition, fragments) {
  const name = definition.name.value;
  return `export const ${name}FragmentDoc = ${documentLiteral(definition, fragments)} as unknown as TypedDocumentNode<${name}>;`;
}

function operationUnit(definition, fragments) {
  const name = definition.name.value;
  const kind = definition.operation === 'query' ? 'Query' : 'Mutation';
  const types = `${name}${kind}, ${name}${kind}Variables`;
  const spread = [...spreadNames(definition, fragments)].map((fragment) => fragments.get(fragment).definition);
  const text = `${print({ kind: Kind.DOCUMENT, definitions: [definition, ...spread] })}\n`;

  const accessor = (hook, mark) =>
    `export const use${name}${hook} = (options${mark}: queryLayer.${hook}Options<${types}>) =>
  queryLayer.use${hook}(${name}Document, options);`;
  const needsVariables = definition.variableDefinitions.some(
    ({ type, defaultValue }) => type.kind === Kind.NON_NULL_TYPE && !defaultValue,
  );
  const accessors =
    kind === 'Query'
      ? [accessor('Query', needsVariables ? '' : '?'), accessor('LazyQuery', '?')]
      : [accessor('Mutation', '?')];

  return `export const ${name}Text = \`${text.replace(/[\\`]|\$\{/g, '\\$&')}\`;
export const ${name}Document = ${documentLiteral(definition, fragments)} as unknown as TypedDocumentNode<${types}>;
${accessors.join('\n')}
export const ${name} = {
  Document: ${name}Document,
  use: use${name}${kind},
  _variables: null as ${name}${kind}Variables | null,
  _result: null as ${name}${kind} | null,
};`;
}

/** The names of the fragments that a definition spreads, directly or through others, each once. */
function spreadNames(definition, fragments, found = new Set()) {
  visit(definition, {
    FragmentSpread({ name }) {
      if (!found.has(name.value)) spreadNames(fragments.get(name.value).definition, fragments, found.add(name.value));
    },
  });
  return found;
}

/** The parsed document as source text, so that the app parses nothing when it starts. */
function documentLiteral(definition, fragments) {
  const lists = ['arguments', 'directives', 'variableDefinitions'];
  const own = JSON.stringify(definition, (key, value) =>
    key === 'loc' || (lists.includes(key) && value.length === 0) ? undefined : value,
  );
  const spread = [...spreadNames(definition, fragments)].map((name) => `${name}FragmentDoc.definitions[0]`);
  return `{ kind: 'Document', definitions: [${[own, ...spread].join(', ')}] }`;
}
