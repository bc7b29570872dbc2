import {
  concatAST,
  Kind,
  NoUnusedFragmentsRule,
  NoUnusedVariablesRule,
  specifiedRules,
  UniqueOperationNamesRule,
  validate,
} from 'graphql';

/** A fault without a place, such as a type that the contract names but nowhere defines, is the contract's. */
export const describeFault = ({ source, locations, message }) =>
  `${source ? `${source.name}:${locations[0].line}` : 'schema/'}: ${message}`;

/** Names that would meet in one module, or that leave open which fragment is meant. */
export function nameFaults(documents) {
  const seen = [];
  return documents
    .flatMap(({ definitions }) => definitions)
    .flatMap((definition) => {
      if (!definition.name) return `${label(definition)}: It has no name. Give it one.`;
      const twin = seen.find(
        (other) =>
          other.name.value === definition.name.value &&
          (other.loc.source === definition.loc.source || (isFragment(other) && isFragment(definition))),
      );
      seen.push(definition);
      return twin ? `${label(definition)}: ${label(twin)} has the same name. Rename one of them.` : [];
    });
}

/** What the documents ask for and the contract does not offer. */
export function contractFaults(schema, documents) {
  const all = concatAST(documents);
  // Two folders may each have a query of one name. A variable may only seem unused because of another fault.
  const later = [NoUnusedFragmentsRule, NoUnusedVariablesRule, UniqueOperationNamesRule];
  const rules = specifiedRules.filter((rule) => !later.includes(rule));
  const errors = [rules, [NoUnusedVariablesRule]].reduce(
    (found, step) => (found.length > 0 ? found : validate(schema, all, step)),
    [],
  );

  return errors.map((error) => {
    const owner = all.definitions.find(
      ({ loc }) => loc.source === error.source && loc.start <= error.positions[0] && error.positions[0] < loc.end,
    );
    return `${label(owner, error.locations[0].line)}: ${error.message} ${advice(schema, error.message)}`;
  });
}

const isFragment = ({ kind }) => kind === Kind.FRAGMENT_DEFINITION;

export const label = (definition, line = definition.loc.startToken.line) =>
  `${definition.loc.source.name}:${line} ${definition.operation ?? 'fragment'} ${definition.name?.value ?? ''}`.trim();

function advice(schema, message) {
  const [, missing, type] = message.match(/^(?:Cannot query|Unknown) (field|argument) .* on \w+ "(\w+)/) ?? [];
  if (missing) {
    const file = schema.getType(type).astNode.loc.source.name;
    return `Add the ${missing} to ${file} or take it out of the document.`;
  }
  if (message.startsWith('Unknown fragment')) return 'Define the fragment or correct its name.';
  return 'Correct the document, or the contract in schema/.';
}
